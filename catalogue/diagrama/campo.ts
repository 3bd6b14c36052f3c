/**
 * Holds the standard measures of the three pitch formats and the limits for other sizes. `modDims`
 * lays a chosen length and width over the standard ones, while goals, areas and arcs stay as the
 * format sets them. `fixField` brings a requested size within the limits and words each correction
 * in Portuguese, with its numbers written by `fmt`.
 */
export const MOD_IDS = ['f11', 'f9', 'f7'] as const;
export type ModId = (typeof MOD_IDS)[number];

/** Lengths in metres. */
export interface ModDims {
  label: string;
  L: number;
  W: number;
  gw: number;
  gh: number;
  gd: number;
  gaW: number;
  gaD: number;
  paW: number;
  paD: number;
  spot: number;
  arc: number;
  circ: number;
  corner: number;
  id: ModId;
}

export interface Terreno {
  L: number;
  W: number;
}

/**
 * Shared by f9 and f7, so a change here alters both formats.
 */
const PEQUENO = {
  gw: 6,
  gh: 2,
  gd: 1.2,
  gaW: 15,
  gaD: 4.5,
  paW: 33,
  paD: 13.5,
  spot: 9,
  arc: 7.5,
  circ: 7.5,
  corner: 0.75,
};

const DIMENSOES: Record<ModId, Omit<ModDims, 'id'>> = {
  f11: {
    label: 'FUT-11',
    L: 105,
    W: 68,
    gw: 7.32,
    gh: 2.44,
    gd: 1.8,
    gaW: 18.32,
    gaD: 5.5,
    paW: 40.32,
    paD: 16.5,
    spot: 11,
    arc: 9.15,
    circ: 9.15,
    corner: 1,
  },
  f9: { label: 'FUT-9', L: 70, W: 50, ...PEQUENO },
  f7: { label: 'FUT-7', L: 55, W: 40, ...PEQUENO },
};

/** `gap` is how much the width must stay below the length. */
export const RANGES: Record<ModId, { Lmin: number; Lmax: number; Wmin: number; Wmax: number; gap: number }> = {
  f11: { Lmin: 90, Lmax: 120, Wmin: 45, Wmax: 90, gap: 5 },
  f9: { Lmin: 45, Lmax: 75, Wmin: 40, Wmax: 55, gap: 5 },
  f7: { Lmin: 45, Lmax: 75, Wmin: 34, Wmax: 55, gap: 5 },
};

/** To 0.01, an exact half going up. Adding 0 turns -0 into 0. */
export const arredondar = (n: number) => Math.round(n * 100) / 100 + 0;

const aoDecimetro = (n: number) => Math.round(n * 10) / 10 + 0;

/** How every metre value is shown. */
export const fmt = (n: number) => String(arredondar(n)).replace('.', ',');

export const defaultField = (mod: ModId): Terreno => ({ L: DIMENSOES[mod].L, W: DIMENSOES[mod].W });

/**
 * Each side falls back by itself when it is null or undefined; 0 counts as given. The limits in
 * `RANGES` aren't applied here.
 */
export function modDims(mod: ModId, campo?: Partial<{ [K in keyof Terreno]: number | null }> | null): ModDims {
  const dims = DIMENSOES[mod];
  return { ...dims, L: campo?.L ?? dims.L, W: campo?.W ?? dims.W, id: mod };
}

export const modInfo = ({ label, L, W, gw, gh }: Omit<ModDims, 'id'>) =>
  `${label} · campo ${fmt(L)}×${fmt(W)} m · baliza ${fmt(gw)}×${fmt(gh)} m`;

/** The legal field nearest to the one asked for; a value that is no number asks for the standard size. */
export function fixField(mod: ModId, pedido: Terreno): { field: Terreno; corrected: boolean; message: string } {
  const { Lmin, Lmax, Wmin, Wmax, gap } = RANGES[mod];
  const padrao = defaultField(mod);
  const avisos: string[] = [];

  const limitar = (nome: string, pedida: number, normal: number, min: number, max: number) => {
    // NaN and both infinities take the standard size without a notice. Rounding is silent too, as
    // the check below compares with the rounded value: 67.26 becomes 67.3 and, being in range,
    // adds no message.
    const medida = Number.isFinite(pedida) ? aoDecimetro(pedida) : normal;
    const legal = Math.min(max, Math.max(min, medida));
    if (legal !== medida) avisos.push(`${nome} a ${fmt(legal)} m — o intervalo permitido é ${fmt(min)}–${fmt(max)} m`);
    return legal;
  };
  const L = limitar('Comprimento ajustado', pedido.L, padrao.L, Lmin, Lmax);
  let W = limitar('Largura ajustada', pedido.W, padrao.W, Wmin, Wmax);
  // The length must be settled first, since the width depends on it. For f11 with 90 × 88 both
  // sides are in range, but 88 exceeds 90 - 5, so the width becomes 85. A width of 100 would be
  // cut to 90 and then to 85, with a message for each cut.
  if (W > L - gap) {
    W = Math.max(Wmin, aoDecimetro(L - gap));
    avisos.push(
      `Largura ajustada a ${fmt(W)} m — o regulamento exige que seja pelo menos ${fmt(gap)} m inferior ao comprimento`,
    );
  }
  return { field: { L, W }, corrected: avisos.length > 0, message: avisos.join('. ') };
}
