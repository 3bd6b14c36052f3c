import type { Pintura, Primitiva, Texto, Traco } from './primitiva';

// Shorthands for writing drawings down. Whatever is given no fill is hollow.

export const forma = (d: string, fill: string, resto?: Traco): Primitiva => ({ k: 'linha', d, fill, ...resto });

export const risco = (d: string, stroke: string, sw: number, resto?: Traco) =>
  forma(d, 'none', { stroke, sw, ...resto });

export const disco = (r: number, fill: string, resto?: Traco & { cx?: number; cy?: number }): Primitiva => ({
  k: 'circulo',
  r,
  fill,
  ...resto,
});

export const elipse = (cx: number, cy: number, rx: number, ry: number, fill: string, resto?: Pintura): Primitiva => ({
  k: 'elipse',
  cx,
  cy,
  rx,
  ry,
  fill,
  ...resto,
});

/** A rectangle with rounded corners. */
export const placa = (
  [x, y, w, h]: readonly [number, number, number, number],
  rx: number,
  fill: string,
  resto?: Pintura,
): Primitiva => ({ k: 'rect', x, y, w, h, rx, fill, ...resto });

export const letras = (txt: string, y: number, tam: number, fill: string, resto?: Partial<Texto>): Texto => ({
  k: 'texto',
  txt,
  y,
  tam,
  peso: 700,
  fill,
  ...resto,
});

/** Keeps light letters readable where a line runs under them. */
export const HALO = { stroke: 'rgba(6,18,11,.7)', sw: 3 } as const;

/** The tag under a player. */
export const etiqueta = (txt: string, fill: string, y = 20, tam = 12) => letras(txt, y, tam, fill, HALO);

export const REDONDO = { cap: 'round', join: 'round' } as const;

/** A path mirrored in x = 0. Only for absolute commands whose numbers are pairs "x y". */
export const espelho = (d: string) =>
  d.replace(/(-?[\d.]+) (-?[\d.]+)/g, (_, x: string, y: string) => `${-Number(x)} ${y}`);

/** A path and its mirror image as one shape. */
export const par = (d: string) => d + espelho(d);

/** One closed outline from its right half, which runs from the axis to the axis: no seam shows down the middle. */
export function simetrico(metade: string) {
  const comandos = metade.match(/[LQC]/g) ?? [];
  const pontos =
    espelho(metade)
      .match(/-?[\d.]+ -?[\d.]+/g)
      ?.reverse()
      .slice(1) ?? [];
  const regresso = comandos.reverse().map((c) => c + pontos.splice(0, 'LQC'.indexOf(c) + 1).join(' '));
  return `${metade}${regresso.join('')}Z`;
}

/** A circle or an ellipse as path data, so that several of one colour are a single shape. */
export const roda = (x: number, y: number, rx: number, ry = rx) =>
  `M${x} ${y}m${-rx} 0a${rx} ${ry} 0 1 0 ${2 * rx} 0a${rx} ${ry} 0 1 0 ${-2 * rx} 0Z`;

export const parDeRodas = (x: number, y: number, r: number) => roda(x, y, r) + roda(-x, y, r);
