import { entre, type XY } from '../geometria/medidas';
import { medidasDe, type SafeBox } from '../geometria/templates';
import { caixaDoTexto } from '../pecas/caixaDoTexto';
import { CONTORNO, type Marca, type Rotulo } from './vocabulario';

export const sobrepoem = (a: SafeBox, b: SafeBox) => a.x0 < b.x1 && b.x0 < a.x1 && a.y0 < b.y1 && b.y0 < a.y1;

const alargada = ({ x0, y0, x1, y1 }: SafeBox, dx: number, dy: number): SafeBox => ({
  x0: x0 - dx,
  y0: y0 - dy,
  x1: x1 + dx,
  y1: y1 + dy,
});

const deslocada = ({ x0, y0, x1, y1 }: SafeBox, { x, y }: XY): SafeBox => ({
  x0: x0 + x,
  y0: y0 + y,
  x1: x1 + x,
  y1: y1 + y,
});

const contem = (a: SafeBox, b: SafeBox) => a.x0 <= b.x0 && a.y0 <= b.y0 && a.x1 >= b.x1 && a.y1 >= b.y1;

/** Shifts to try, in quarters of the letter's size, the nearest first. */
const EM_REDOR = Array.from({ length: 41 * 25 }, (_, i) => ({
  x: ((i % 41) - 20) * 2,
  y: Math.floor(i / 41) - 12,
})).sort((a, b) => Math.hypot(a.x, a.y) - Math.hypot(b.x, b.y));
const aoLongoDe = ({ x, y }: XY) => Array.from({ length: 33 }, (_, i) => ({ x: x * i, y: y * i }));

/** The label at the nearest place that is inside the window and free; nothing where it must stay and there is none. */
function arrumar(rotulo: Rotulo, janela: SafeBox, ocupado: readonly SafeBox[]): Rotulo | undefined {
  const caixa = caixaDoTexto(rotulo);
  const paraDentro = ({ x, y }: XY): XY => ({
    x: entre(x, janela.x0 - caixa.x0, janela.x1 - caixa.x1),
    y: entre(y, janela.y0 - caixa.y0, janela.y1 - caixa.y1),
  });
  const livre = (desvio: XY) => !ocupado.some((outra) => sobrepoem(deslocada(caixa, desvio), outra));
  const em = ({ x, y }: XY) => ({ ...rotulo, x: rotulo.x + x, y: rotulo.y + y });
  const { nomeia } = rotulo;
  const meio = alargada(caixa, -medidasDe(caixa).w / 4, 0);
  const noSitio = (desvio: XY) => !nomeia || contem(nomeia, deslocada(meio, desvio));

  const aVista = paraDentro({ x: 0, y: 0 });
  if (rotulo.dispensavel) return aVista.y === 0 && livre(aVista) ? em(aVista) : undefined;
  const passo = rotulo.tam / 4;
  for (const { x, y } of [...(rotulo.foge ? aoLongoDe(rotulo.foge) : []), ...EM_REDOR]) {
    const desvio = paraDentro({ x: aVista.x + x * passo, y: aVista.y + y * passo });
    if (noSitio(desvio) && livre(desvio)) return em(desvio);
  }
  return nomeia ? undefined : em(aVista);
}

/** A caption wider than the window goes on two lines, broken at its last dot. */
function emLinhas(rotulo: Rotulo, janela: SafeBox): Rotulo[] {
  const quebra = rotulo.txt.lastIndexOf(' · ');
  if (quebra < 0 || medidasDe(caixaDoTexto(rotulo)).w <= medidasDe(janela).w) return [rotulo];
  return [
    { ...rotulo, txt: rotulo.txt.slice(0, quebra), y: rotulo.y - 0.3 * rotulo.tam },
    { ...rotulo, txt: rotulo.txt.slice(quebra + 3), y: rotulo.y + rotulo.tam },
  ];
}

/** Who gets a place first: what has nowhere to go (the longest first), what steps aside, up or down, and the scales. */
function vez({ foge, dispensavel, txt }: Rotulo) {
  if (dispensavel) return 3;
  if (!foge) return -txt.length;
  return foge.x ? 1 : 2;
}

const OPACIDADE_MINIMA = 0.65;

/** What shows of the scene, and at what size. */
export interface Vidro {
  janela: SafeBox;
  /** The size that a label of size `tam` really gets. */
  letra(tam: number): number;
}

function realcado(rotulo: Rotulo, tam: number): Rotulo {
  const op = Math.max(OPACIDADE_MINIMA, rotulo.op ?? 1);
  return { ...rotulo, tam, op, stroke: CONTORNO.stroke, sw: (CONTORNO.sw * tam) / rotulo.tam };
}

/**
 * The markings with every label large enough, outlined over the lines, whole, and clear of the others and of what is
 * `tapado`. Labels of things that are out of sight stay where they are.
 */
export function comRotulosLegiveis(marcas: Marca[], { janela, letra }: Vidro, tapado: SafeBox[]): Marca[] {
  const dentro = alargada(janela, -0.3 * letra(12), -0.15 * letra(12));
  const formas = marcas.filter((marca) => marca.k !== 'texto');
  const ocupado = [...tapado, ...formas.flatMap((forma) => forma.ocupa ?? [])];
  const rotulos = marcas
    .filter((marca) => marca.k === 'texto')
    .flatMap((rotulo) => emLinhas(realcado(rotulo, letra(rotulo.tam)), dentro))
    .sort((a, b) => vez(a) - vez(b));

  const arrumados: Rotulo[] = [];
  for (const rotulo of rotulos) {
    const arrumado = sobrepoem(caixaDoTexto(rotulo), janela) ? arrumar(rotulo, dentro, ocupado) : rotulo;
    if (!arrumado) continue;
    arrumados.push(arrumado);
    ocupado.push(alargada(caixaDoTexto(arrumado), 0.4 * arrumado.tam, 0.05 * arrumado.tam));
  }
  return [...formas, ...arrumados];
}
