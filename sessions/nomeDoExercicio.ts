import { foiRemovido } from '@/data/exercicioRemovido';
import { t } from '@/shell/traducao';

/** An exercise's name as a session or a training keeps it, in the person's language where it was removed. */
export const nomeDoExercicio = (item: { exerciseId?: string; exerciseNome: string }): string =>
  foiRemovido(item) ? t('sessaoPlano.exercicioRemovido') : item.exerciseNome;
