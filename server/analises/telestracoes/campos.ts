/*
 * Checks what an editor sends before it is stored, and turns it into typed values or into a
 * refusal with status 422. The checks are nested: a document holds marks and a mark holds keys.
 * Each of these levels first reads its fields one by one, then tests what no single field can
 * tell, such as pairs, order and repeated ids.
 */
import type { ChaveDeMarca, MarcaDeTelestracao } from '@/data/api';
import { FERRAMENTAS, temSegundoPonto } from '@/pose/telestracao/ferramentas';
import { MAX_CHAVES, MAX_TEXTO } from '@/pose/telestracao/marcas';
import { type Campo, inteiro, ler, lista, logico, numero, opcional, ouNulo, texto, umDe } from '../../http/entrada';
import { Recusa } from '../../http/recusa';

function exigir(certo: boolean, senao: string): void {
  if (!certo) throw new Recusa(422, senao);
}

/**
 * `inteiro` refuses a part of a millisecond, such as 0.5, and `numero` a time before the start,
 * such as -1.
 */
const milissegundos: Campo<number> = { ler: (valor, nome) => numero({ min: 0 }).ler(inteiro.ler(valor, nome), nome) };
const fracao = numero({ min: 0, max: 1 });

const chave: Campo<ChaveDeMarca> = {
  ler(valor) {
    const lida = ler({ t: milissegundos, x: fracao, y: fracao, x2: opcional(fracao), y2: opcional(fracao) }, valor);
    exigir((lida.x2 === undefined) === (lida.y2 === undefined), 'Um segundo ponto precisa de x2 e de y2.');
    return lida;
  },
};

const DA_MARCA = {
  id: texto({ min: 1, max: 100 }),
  tipo: umDe(...FERRAMENTAS),
  nome: ouNulo(texto({ max: 200 })),
  cor: ouNulo(texto()),
  texto: ouNulo(texto({ max: MAX_TEXTO })),
  chaves: lista(chave, MAX_CHAVES),
};

const marca: Campo<MarcaDeTelestracao> = {
  ler(valor) {
    const lida = ler(DA_MARCA, valor);
    const { tipo, cor, chaves } = lida;
    exigir(cor === null || /^#[0-9a-f]{6}$/i.test(cor), 'A cor de uma marca escreve-se #RRGGBB.');
    exigir(chaves.length > 0, 'Uma marca precisa de uma posição.');
    // The first key is compared with -1, so t = 0 passes. Times 0, 0 and 1, 0 both fail, since a
    // key has to be later than the one before it.
    const porOrdem = chaves.every(({ t }, n) => t > (chaves[n - 1]?.t ?? -1));
    exigir(porOrdem, 'As posições de uma marca vêm por ordem, cada uma no seu instante.');
    // Looking at `x2` is enough, because `chave` has made sure that `y2` comes with it. A tool
    // with two points may still leave the second one out.
    exigir(temSegundoPonto(tipo) || chaves.every(({ x2 }) => x2 === undefined), 'Esta ferramenta só tem um ponto.');
    return lida;
  },
};

const marcas: Campo<MarcaDeTelestracao[]> = {
  ler(valor, nome) {
    // Missing or null marks are read as an empty list, so saving such a document clears the stored
    // marks.
    const lidas = lista(marca).ler(valor ?? [], nome);
    exigir(new Set(lidas.map(({ id }) => id)).size === lidas.length, 'Há duas marcas com o mesmo id.');
    return lidas;
  },
};

export const DOCUMENTO = {
  titulo: ouNulo(texto()),
  nota: ouNulo(texto()),
  visivel_ao_atleta: logico,
  duracao_ms: ouNulo(milissegundos),
  marcas,
};

/** A form's parts are all text. */
export const duracaoDoFormulario: Campo<number | null> = {
  // The blank is caught first because `Number('')` is 0, which would pass as a clip of no length.
  // Text such as `x` becomes NaN and is refused.
  ler: (valor, nome) => (valor == null || valor === '' ? null : milissegundos.ler(Number(valor), nome)),
};
