import type { AssessmentProgress } from '@/data/api';
import type { Protocolo } from './protocolos';

const BANDAS = ['elite', 'proficient', 'competent'] as const;

/** From the first of these values, which come by date, to the last; null without any. */
export function progressoDe(
  { direction, thresholds }: Protocolo,
  valores: readonly number[],
): AssessmentProgress | null {
  const [baseline] = valores;
  const latest = valores.at(-1);
  if (baseline === undefined || latest === undefined) return null;
  const ganhoSobre = (valor: number) => (direction === 'lower_better' ? valor - latest : latest - valor);
  const ganho = ganhoSobre(baseline);
  return {
    band: BANDAS.find((banda) => ganhoSobre(thresholds[banda]) >= 0) ?? 'developing',
    trend: ganho === 0 ? 'flat' : ganho > 0 ? 'improving' : 'declining',
    baseline,
    latest,
    improvement_pct: baseline ? Number(((ganho * 100) / Math.abs(baseline)).toFixed(1)) : 0,
    samples: valores.length,
  };
}
