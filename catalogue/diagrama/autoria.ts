import { DIAGRAMA_VERSAO, DIAGRAMA_VERSAO_MATERIAL, emCentesimos, isMaterial } from './deOrigem';
import type { Diagrama } from './diagrama';
import type { Elemento, TipoDeLinha, TipoDePeca } from './elementos';

// The short words in which the built-in drawings are written. Their defaults are relied on by hundreds of drawings.

export type Novo = Omit<Elemento, 'id'>;

export const p = (t: TipoDePeca, x: number, y: number, extra?: Partial<Novo>): Novo => ({ t, x, y, z: 0, ...extra });
export const l = (t: TipoDeLinha, x: number, y: number, x2: number, y2: number): Novo => ({
  t,
  x,
  y,
  z: 0,
  x2,
  y2,
  z2: 0,
});
const jogador = (t: 'mate' | 'att', x: number, y: number, lbl: string | undefined, rot: number) =>
  p(t, x, y, lbl ? { rot, lbl } : { rot });

/** Team-mate. */
export const m = (x: number, y: number, lbl?: string, rot = 0) => jogador('mate', x, y, lbl, rot);
/** Opponent. */
export const a = (x: number, y: number, lbl?: string, rot = 180) => jogador('att', x, y, lbl, rot);
export const c = (x: number, y: number) => p('cone', x, y);
export const b = (x: number, y: number) => p('ball', x, y);
export const gr = (x = 0, y = 0.6) => p('gk', x, y, { rot: 180 });
/** Small goal. */
export const mg = (x: number, y: number, rot = 0) => p('minigoal', x, y, { rot });
/** A ball in the air. */
export const cruz = (x: number, y: number, x2: number, y2: number) => l('arc', x, y, x2, y2);

export const tr = (x: number, y: number) => p('coach', x, y);
/** Joker. */
export const jk = (x: number, y: number, lbl?: string) => p('joker', x, y, lbl ? { lbl } : {});
/** Hoop. */
export const ar = (x: number, y: number) => p('hoop', x, y);
/** Pole. */
export const es = (x: number, y: number) => p('pole', x, y);
/** Ladder. */
export const esc = (x: number, y: number) => p('ladder', x, y);
/** Hurdle. */
export const ba = (x: number, y: number) => p('hurdle', x, y);
/** Mat. */
export const col = (x: number, y: number) => p('mat', x, y);
/** Dummy. */
export const ma = (x: number, y: number) => p('dummy', x, y);
/** Box to jump on. */
export const cx = (x: number, y: number) => p('box', x, y);
/** Goal. */
export const bm = (x: number, y: number, rot = 0) => p('goal', x, y, { rot });
export const nota = (x: number, y: number, texto: string) => p('text', x, y, { lbl: texto });
/** Five players who do the same, facing the coach. */
export const grupo = (dy = 0) => [m(-5, 4 + dy), m(0, 4 + dy), m(5, 4 + dy), m(-2.5, 9 + dy), m(2.5, 9 + dy)];

/** Marks an entry of the field catalogue. */
export const ex = <E extends object>(entrada: E) => ({ ...entrada, publico: 'campo' as const });

// Drawings of the working square are written in a larger frame, which is squeezed onto the square that the board shows.
const xNoQuadrado = (x: number) => emCentesimos(0.75 * x);
const yNoQuadrado = (y: number) => emCentesimos(1 + (y - 0.2) * (40 / 63));

function noQuadrado(e: Novo): Novo {
  const mapeado = { ...e, x: xNoQuadrado(e.x), y: yNoQuadrado(e.y) };
  if (e.x2 !== undefined) mapeado.x2 = xNoQuadrado(e.x2);
  if (e.y2 !== undefined) mapeado.y2 = yNoQuadrado(e.y2);
  return mapeado;
}

const RODAM = ['minigoal', 'goal', 'dummy', 'mat', 'box'];

/** Makes the drawing document; ids run on over all its steps. */
export function desenho(template: string, steps: Novo[][], notes?: string): Diagrama {
  let id = 1;
  const numerados = steps.map((passo) =>
    passo.map((novo): Elemento => {
      const { rot, ...e } = template === 'quadrado' ? noQuadrado(novo) : novo;
      return { ...e, ...(rot && RODAM.includes(e.t) && { rot }), id: id++ };
    }),
  );
  return {
    v: numerados.flat().some((e) => isMaterial(e.t)) ? DIAGRAMA_VERSAO_MATERIAL : DIAGRAMA_VERSAO,
    steps: numerados,
    mod: 'f11',
    view: 'cima',
    template,
    style: 'sym',
    ...(notes && { notes }),
  };
}
