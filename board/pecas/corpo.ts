import { placa, risco } from './formas';
import type { Primitiva } from './primitiva';

// What the body from above and the standing one share.

export interface OpcoesDoCorpo {
  /** From above: arms forward, in white gloves. */
  gloves?: boolean;
  /** Standing: goalkeeper's gloves and long sleeves. */
  gk?: boolean;
  stripe?: boolean;
  bib?: boolean;
  /** A cap's colour; it takes the hair's place. */
  cap?: string;
  hair?: string;
  /** A clipboard. */
  board?: boolean;
  /** Trousers, shoes and long sleeves. */
  longs?: boolean;
  arms?: 'cross';
  shorts?: string;
  /** Standing: a rim of this colour around the whole figure. */
  aro?: string;
  /** The outline of the clothes, for a kit so dark that the usual one would lose it in the grass. */
  contorno?: string;
}

export const CORPO = {
  pele: '#C98E62',
  peleNaSombra: '#a06f4a',
  contorno: 'rgba(6,16,10,.55)',
  meias: '#EDEFEA',
  chuteiras: '#DE5430',
  pitoes: '#a83a1e',
  luvas: '#BFC6CC',
  costura: '#8f979e',
  sapatos: '#20241f',
  cabelo: '#2b2118',
  calcoes: '#2A3140',
  branco: '#F2F5F0',
} as const;

export const SOMBREADO = 'rgba(0,0,0,.16)';
export const BRILHO = 'rgba(255,255,255,.20)';

export const contorno = (sw: number, claro?: string) =>
  claro ? { stroke: claro, sw: 0.7 } : { stroke: CORPO.contorno, sw };

type Caixa = readonly [x: number, y: number, w: number, h: number];

export const bloco = (folha: Caixa, escrita: string, mola: Caixa): Primitiva[] => [
  placa(folha, 2, CORPO.branco, contorno(1.1)),
  risco(escrita, CORPO.peleNaSombra, 1),
  placa(mola, 1, CORPO.peleNaSombra),
];
