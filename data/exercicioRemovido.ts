/**
 * Stands for the name of an exercise that its coach has removed, or that the phone lacked. It is stored and sent so, for
 * phones of any version.
 */
export const EXERCICIO_REMOVIDO = 'Exercício removido';

/** Earlier versions left the exercise's id in the place of its name. */
export const foiRemovido = ({ exerciseId, exerciseNome }: { exerciseId?: string; exerciseNome?: string }): boolean =>
  exerciseNome === EXERCICIO_REMOVIDO || (!!exerciseNome && exerciseNome === exerciseId);
