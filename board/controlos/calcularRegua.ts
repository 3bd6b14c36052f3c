import { fmt } from '@/catalogue/diagrama';

/** The lengths that the scale bar may stand for, in metres. */
export const UNIDADES = [0.5, 1, 2, 5, 10, 20, 50, 100] as const;
export const BARRA_MAX = 170;
export const BARRA_MIN = 18;
export const ROTULO_LARGURA = 46;
export const ROTULO_FOLGA = 8;

export const larguraRegua = (pista = BARRA_MAX) => pista + ROTULO_FOLGA + ROTULO_LARGURA;
export const REGUA_LARGURA = larguraRegua();

/** The longest round length that fits the track, at `ppm` screen pixels to a metre. */
export function calcularRegua(ppm: number, pista = BARRA_MAX) {
  const metros = UNIDADES.filter((unidade) => unidade * ppm <= pista).pop() ?? UNIDADES[0];
  return { metros, barra: Math.min(pista, Math.max(BARRA_MIN, metros * ppm)), rotulo: `${fmt(metros)} m` };
}
