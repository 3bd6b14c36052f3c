import { escreverNumero } from '@/ui/numero';

export const comUmaCasa = (valor: number): string => escreverNumero(valor.toFixed(1));

/** The years from the growth peak, and the growth a year. */
export const fmtOffset = (anos: number): string => `${anos < 0 ? '−' : '+'}${comUmaCasa(Math.abs(anos))}`;
export const fmtVelocidade = (cmAno: number): string => `${cmAno > 0 ? '+' : ''}${comUmaCasa(cmAno)}`;
