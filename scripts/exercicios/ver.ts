// Checks the built-in exercises and lays their drawings on contact sheets, in `.folhas/`.
//
//   npm run exercicios -- 3                  what the rules have against series 3
//   npm run exercicios -- tc-23 agc --folhas the sheets of one exercise and of a family
//   npm run exercicios -- gr --folhas        those of the goalkeepers, which have tests of their own
//   … --pares                                the thirty closest pairs of texts and of drawings
//   … --cegas                                drawings without names and notes, to be matched to shuffled descriptions
import { montarCatalogo } from '@/catalogue/catalogo';
import { conferir, emTexto } from '@/catalogue/field/conferir.apoio';
import { paresDeDesenhos, podemParecer } from '@/catalogue/field/desenhos.apoio';
import { EXERCICIOS_DE_CAMPO } from '@/catalogue/field/exerciciosDeCampo';
import { serieDe } from '@/catalogue/field/forma.apoio';
import { type Par, paresDeTextos } from '@/catalogue/field/textos.apoio';
import { DESENHOS_GR } from '@/catalogue/gr/desenhosGr';
import type { Desenhado } from './folhas';

const QUANTOS_PARES = 30;
/** Comparing only likely pairs is quicker; what they must have in common goes down until there are enough. */
const PARECENCAS = [0.7, 0.5, 0.3];

const catalogo = montarCatalogo([]);
const DO_GUARDA_REDES: Desenhado[] = catalogo.flatMap((e) => {
  const desenho = DESENHOS_GR[e.id];
  return desenho ? [{ ...e, desenho }] : [];
});

const argumentos = process.argv.slice(2);
const nomes = argumentos.filter((a) => !a.startsWith('-'));
const pedido = (opcao: string) => argumentos.includes(opcao);

/** A name is a series' number, `gr`, or an id or a family with or without `base-`. */
function escolher(nome: string): Desenhado[] {
  if (nome === 'gr') return DO_GUARDA_REDES;
  const inicio = `base-${nome.replace(/^base-/, '')}`;
  const escolhidos = /^\d+$/.test(nome)
    ? EXERCICIOS_DE_CAMPO.filter(({ id }) => serieDe(id) === Number(nome))
    : [...EXERCICIOS_DE_CAMPO, ...DO_GUARDA_REDES].filter(({ id }) => id === inicio || id.startsWith(`${inicio}-`));
  if (escolhidos.length === 0)
    console.error(`There are no exercises of “${nome}”. Is the series in catalogue/field/series.ts?`);
  return escolhidos;
}

const escolhidos = nomes.length ? [...new Set(nomes.flatMap(escolher))] : EXERCICIOS_DE_CAMPO;
const ids = new Set(escolhidos.map(({ id }) => id));

const falhas = conferir(
  EXERCICIOS_DE_CAMPO,
  catalogo.map(({ nome }) => nome),
).filter((falha) => falha.ids.some((id) => ids.has(id)));
for (const falha of falhas) console.log(emTexto(falha));
console.log(`${escolhidos.length} exercises, ${falhas.length} faults`);
if (falhas.length) process.exitCode = 1;

const destes = (par: Par) => par.ids.some((id) => ids.has(id));

function mostrarPares(titulo: string, pares: readonly Par[]): void {
  console.log(`\n${titulo}`);
  for (const { ids, parte } of pares.slice(0, QUANTOS_PARES))
    console.log(`  ${String(Math.round(parte * 100)).padStart(3)} %  ${ids.join('  ')}`);
}
if (pedido('--pares')) {
  mostrarPares('Texts most alike', paresDeTextos(EXERCICIOS_DE_CAMPO).filter(destes));
  let desenhos: Par[] = [];
  for (const parecenca of PARECENCAS) {
    if (desenhos.length >= QUANTOS_PARES) break;
    const pares = paresDeDesenhos(EXERCICIOS_DE_CAMPO, parecenca);
    desenhos = pares.filter((par) => destes(par) && !podemParecer(par.ids));
  }
  mostrarPares('Drawings most alike', desenhos);
}

async function desenhar(): Promise<void> {
  const { folhasDe, folhasCegas } = await import('./folhas');
  const pasta = nomes.join('+') || 'todos';
  if (pedido('--folhas')) await folhasDe(escolhidos, pasta);
  if (pedido('--cegas')) await folhasCegas(escolhidos, pasta);
}
if (escolhidos.length && (pedido('--folhas') || pedido('--cegas'))) {
  desenhar().catch((erro) => {
    console.error(erro);
    process.exit(1);
  });
}
