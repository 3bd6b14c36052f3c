/*
 * Gives each event type its colour; `satisfies` turns a type left without one into a compile
 * error.
 */
import type { TipoDeEvento } from '@/data/api';

const SOFRIDO = '#C9500E';
const NEUTRO = '#7B8794';

export const COR_DO_EVENTO = {
  golo: '#5E8F14',
  autogolo: SOFRIDO,
  golo_sofrido: SOFRIDO,
  substituicao: '#1FA5BC',
  amarelo: '#C9A80E',
  vermelho: '#C42B2B',
  remate_baliza: NEUTRO,
  remate_fora: NEUTRO,
  defesa: NEUTRO,
  penalti_falhado: NEUTRO,
  penalti_defendido: NEUTRO,
} as const satisfies Record<TipoDeEvento, string>;
