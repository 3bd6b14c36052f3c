import type { XY } from '../geometria/medidas';

export interface Pintura {
  fill?: string;
  stroke?: string;
  /** The stroke's width. */
  sw?: number;
  op?: number;
}

export interface Traco extends Pintura {
  dash?: string;
  cap?: 'butt' | 'round' | 'square';
  join?: 'miter' | 'round' | 'bevel';
}

/** A `stroke` is an outline behind the letters. */
export interface Texto extends Pintura {
  k: 'texto';
  x?: number;
  y: number;
  txt: string;
  tam: number;
  peso?: number;
  anchor?: 'start' | 'middle' | 'end';
}

/** One shape of a drawing, as plain data; later ones lie on top. */
export type Primitiva =
  | ({ k: 'circulo'; cx?: number; cy?: number; r: number } & Traco)
  | ({ k: 'elipse'; cx?: number; cy?: number; rx: number; ry: number } & Pintura)
  | ({ k: 'rect'; x: number; y: number; w: number; h: number; rx?: number } & Pintura)
  | ({ k: 'linha'; d: string } & Traco)
  | Texto
  /** Its members inherit its paint; `rot` turns them by degrees about (`ox`, `oy`). */
  | ({ k: 'grupo'; ps: readonly Primitiva[]; rot?: number; ox?: number; oy?: number } & Traco);

/** Neighbouring strokes of one look become a single shape: each shape costs the phone a view of its own. */
export function juntarTracos(ps: readonly Primitiva[]): Primitiva[] {
  const juntas: Primitiva[] = [];
  let aspeto = '';
  for (const p of ps) {
    const antes = juntas.at(-1);
    const { d, ...resto } = p.k === 'linha' ? p : { ...p, d: '' };
    const agora = resto.fill === 'none' && d ? JSON.stringify(resto) : '';
    if (agora && agora === aspeto && antes?.k === 'linha') juntas[juntas.length - 1] = { ...antes, d: antes.d + d };
    else juntas.push(p);
    aspeto = agora;
  }
  return juntas;
}

const decimo = (valor: number) => Math.round(valor * 10) / 10;

/** Path data through the points. */
export const caminho = (pontos: readonly XY[], fechado = false) =>
  `${pontos.map(({ x, y }, i) => `${i ? 'L' : 'M'}${decimo(x)} ${decimo(y)}`).join('')}${fechado ? 'Z' : ''}`;
