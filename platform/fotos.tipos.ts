export interface PedidoDeFoto {
  /** Of the JPEG that comes out, from 0 to 1. */
  qualidade: number;
  /** The person cuts a square out of the picture. */
  quadrada?: boolean;
}

/** What became of choosing a picture. `uri` is a copy of the app's own, to be given to `largarFoto` after use. */
export type FotoEscolhida = { tipo: 'escolhida'; uri: string } | { tipo: 'cancelada' } | { tipo: 'semPermissao' };
