interface Traco {
  fill?: string;
  stroke?: string;
  sw?: number;
  dash?: string;
  op?: number;
}

/** One shape of a drawing, as plain data; later ones lie on top. */
export type Primitiva =
  | ({ k: 'circulo'; cx?: number; cy?: number; r: number } & Traco)
  | ({ k: 'rect'; x: number; y: number; w: number; h: number; rx?: number } & Traco)
  | ({ k: 'linha'; d: string } & Traco)
  /** Centred on `x`; a `stroke` is drawn as an outline behind the letters. */
  | { k: 'texto'; x?: number; y: number; txt: string; tam: number; fill: string; stroke?: string; sw?: number };

export interface PontoDoDesenho {
  x: number;
  y: number;
}

const n = (valor: number) => Math.round(valor * 10) / 10;

/** Path data through the points. */
export const caminho = (pontos: readonly PontoDoDesenho[], fechado = false) =>
  `${pontos.map(({ x, y }, i) => `${i ? 'L' : 'M'}${n(x)} ${n(y)}`).join('')}${fechado ? 'Z' : ''}`;
