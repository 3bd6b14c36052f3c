import type { XY } from '../geometria/medidas';

export const PONTA_L = 14;
/** Half the head's opening, in radians. */
export const PONTA_ABRE = 0.42;

/** The sides of a head on the board, in widths of its line. */
export const PONTA_POR_LARGURA = 4;

export interface Ponta {
  /** Where the shaft stops, under the head: a round cap would otherwise blunt the tip. */
  fim: XY;
  /** A polygon's points: the tip and the two barbs. */
  pontos: string;
}

/** The head of an arrow whose sides are `tamanho` long; none for a segment too short to have a direction. */
export function pontaDeSeta(de: XY, ponta: XY, tamanho = PONTA_L): Ponta | undefined {
  const [dx, dy] = [ponta.x - de.x, ponta.y - de.y];
  if (!Number.isFinite(dx) || !Number.isFinite(dy) || Math.hypot(dx, dy) < 0.5) return undefined;
  const rumo = Math.atan2(dy, dx);
  const atras = (desvio: number, distancia: number) => ({
    x: ponta.x - Math.cos(rumo + desvio) * distancia,
    y: ponta.y - Math.sin(rumo + desvio) * distancia,
  });
  const cantos = [ponta, atras(-PONTA_ABRE, tamanho), atras(PONTA_ABRE, tamanho)];
  return {
    fim: atras(0, tamanho * 0.6),
    pontos: cantos.map(({ x, y }) => `${x.toFixed(2)},${y.toFixed(2)}`).join(' '),
  };
}
