import { createSessionInstanceFromPlan, seedExerciciosIfNeeded } from '@/data/store';
import type { SessionPlan } from '@/data/tipos';

/**
 * Makes a session of a plan, and gives its id. The session copies the exercises' names, so the library has to be on the
 * phone first.
 */
export async function agendarPlano(
  { id, targetType, targetRef }: Pick<SessionPlan, 'id' | 'targetType' | 'targetRef'>,
  date: string,
): Promise<string> {
  await seedExerciciosIfNeeded();
  return (await createSessionInstanceFromPlan(id, { date, targetType, targetRef, presencas: [] })).id;
}
