import type { Mesociclo } from '@/data/tipos';
import { parseIso } from '../semana';

const DIA_MS = 86_400_000;

/** A week that is begun counts. The rounding takes up the hour of a change of the clocks. */
export function semanasDe({ inicio, fim }: Pick<Mesociclo, 'inicio' | 'fim'>): number {
  const dias = Math.round((parseIso(fim).getTime() - parseIso(inicio).getTime()) / DIA_MS) + 1;
  return Math.max(1, Math.ceil(dias / 7));
}
