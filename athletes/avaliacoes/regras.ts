import type { AssessmentProtocol } from '@/data/api';
import { t } from '@/shell/traducao';
import type { Cor } from '@/ui';

/** The two assessment screens, each with its own dictionary. */
export type Ecra = 'avaliacoes' | 'atletaAvaliacao';

const BANDAS = ['elite', 'proficient', 'competent', 'developing'] as const;
const TENDENCIAS = ['improving', 'declining', 'flat'] as const;
const METODOS = ['cronometro', 'video', 'pose', 'celulas'] as const;

const umDe = <T extends string>(conhecidos: readonly T[], valor: string): valor is T =>
  conhecidos.some((conhecido) => conhecido === valor);

// What the server says and the app has no word for shows as it comes.
export const bandaLabel = (ecra: Ecra, banda: string): string =>
  umDe(BANDAS, banda) ? t(`${ecra}.band_${banda}`) : banda;
export const tendLabel = (ecra: Ecra, tendencia: string): string =>
  umDe(TENDENCIAS, tendencia) ? t(`${ecra}.trend_${tendencia}`) : tendencia;
export const metodoLabel = (metodo: string): string =>
  umDe(METODOS, metodo) ? t(`atletaAvaliacao.metodo_${metodo}`) : metodo;

const CORES = { elite: 'success', proficient: 'accent', competent: 'textMuted', developing: '#E0A73E' } as const;

export const bandaCor = (banda: string): Cor => CORES[umDe(BANDAS, banda) ? banda : 'developing'];

export const comUnidade = (valor: number, protocolo: AssessmentProtocol | undefined): string =>
  protocolo ? `${valor} ${protocolo.unit}` : String(valor);

const BARRA_MINIMA = 12;
export const BARRA_MAXIMA = 84;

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
