interface Escala {
  min: number;
  max: number;
  passo?: number;
}

const entre = (valor: number, min: number, max: number) => Math.max(min, Math.min(max, valor));

/** How far along the scale a value lies, from 0 to 1. */
export const fracaoDoValor = (valor: number, { min, max }: Escala): number =>
  max === min ? 0 : (entre(valor, min, max) - min) / (max - min);

const passoDe = ({ passo }: Escala) => (passo && passo > 0 ? passo : 1);

/** The nearest step of the scale. Steps count from 0, and have no more decimals than the step itself. */
function acertar(valor: number, escala: Escala): number {
  const passo = passoDe(escala);
  const decimais = String(passo).split('.')[1]?.length ?? 0;
  return Number(entre(Math.round(valor / passo) * passo, escala.min, escala.max).toFixed(decimais));
}

/** The value under a finger at `x`, on a track that begins at `esquerda`. */
export function valorNoCursor(x: number, esquerda: number, largura: number, escala: Escala): number {
  const { min, max } = escala;
  return largura > 0 ? acertar(min + entre((x - esquerda) / largura, 0, 1) * (max - min), escala) : min;
}

/** One step up or down, for keys and the screen reader. */
export const valorVizinho = (valor: number | null, sentido: number, escala: Escala): number =>
  valor === null ? escala.min : acertar(valor + sentido * passoDe(escala), escala);
