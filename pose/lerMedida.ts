import { emPalavras } from '@/shell/traducao';
import { escreverNumero, lerNumero } from '@/ui/numero';

/** "racio_apoios 0.85 · limiar 0.95" or "ténue" as somebody reads it; unknown words stay as they come. */
export const lerMedida = (guardado: string): string =>
  guardado
    .split(' ')
    .map((palavra) => (lerNumero(palavra) === null ? emPalavras('medidas.', palavra) : escreverNumero(palavra)))
    .join(' ');
