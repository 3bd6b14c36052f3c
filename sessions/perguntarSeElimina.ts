import { t } from '@/shell/traducao';
import { confirmar } from '@/ui';
import { dateLongLabel } from './semana';

/** Asks before a session that was scheduled or held is deleted. */
export const perguntarSeElimina = (date: string, eliminar: () => unknown): void =>
  confirmar(t('sessoesInstancias.eliminarTitle'), t('sessoesInstancias.eliminarBody', { data: dateLongLabel(date) }), {
    label: t('common.delete'),
    onPress: eliminar,
  });
