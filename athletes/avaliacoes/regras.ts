import type { AssessmentProtocol } from '@/data/api';
import { emPalavras } from '@/shell/traducao';
import type { Cor } from '@/ui';
import { escreverNumero } from '@/ui/numero';

// What the server says and the app has no word for shows as it comes.
export const bandaLabel = (banda: string): string => emPalavras('atletaAvaliacao.band_', banda);
export const tendLabel = (tendencia: string): string => emPalavras('atletaAvaliacao.trend_', tendencia);
export const metodoLabel = (metodo: string): string => emPalavras('atletaAvaliacao.metodo_', metodo);

const CORES = new Map<string, Cor>([
  ['elite', 'success'],
  ['proficient', 'accent'],
  ['competent', 'textMuted'],
]);

export const bandaCor = (banda: string): Cor => CORES.get(banda) ?? '#E0A73E';

export const comUnidade = (valor: number, protocolo: AssessmentProtocol | undefined): string =>
  escreverNumero(valor) + (protocolo ? ` ${protocolo.unit}` : '');

const BARRA_MINIMA = 12;
const BARRA_MAXIMA = 84;

/** The lowest value gets the shortest bar and the highest the tallest; equal values all get the shortest. */
export function alturasDasBarras(valores: readonly number[]): number[] {
  const menor = Math.min(...valores);
  const amplitude = Math.max(...valores) - menor || 1;
  return valores.map((valor) => BARRA_MINIMA + (BARRA_MAXIMA - BARRA_MINIMA) * ((valor - menor) / amplitude));
}

/** A result while somebody writes or corrects it. */
export interface Rascunho {
  valor: string;
  data: string;
}
