import { emPalavras } from '@/shell/traducao';

/** "racio_apoios 0.85 · limiar 0.95" or "ténue" as somebody reads it; figures and unknown words stay as they come. */
export const lerMedida = (guardado: string): string =>
  guardado
    .split(' ')
    .map((palavra) => emPalavras('medidas.', palavra))
    .join(' ');
