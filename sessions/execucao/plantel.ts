import type { SessionInstance } from '@/data/tipos';

export interface DoPlantel {
  id: string;
  nome: string;
}

/** The team whose members are the session's squad; without one, the squad is every athlete on the phone. */
export const equipaDa = ({ targetType, targetRef }: SessionInstance): string | null =>
  (targetType === 'group' && targetRef) || null;

/** The new squad in the order of the one on screen, newcomers last: nobody moves from under a finger. */
export function manterLugares(antes: readonly DoPlantel[], agora: readonly DoPlantel[]): DoPlantel[] {
  const lugares = new Map(antes.map(({ id }, lugar) => [id, lugar]));
  const lugarDe = ({ id }: DoPlantel) => lugares.get(id) ?? antes.length;
  return [...agora].sort((a, b) => lugarDe(a) - lugarDe(b));
}

/** Whose analysis an exercise of this session opens. */
export function atletaDaAnalise(sessao: SessionInstance, candidatos: readonly DoPlantel[]): string | undefined {
  if (sessao.targetType !== 'group') return sessao.targetRef || undefined;
  return sessao.presencas[0] ?? candidatos[0]?.id;
}
