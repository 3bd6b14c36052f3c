import type { Publico } from '@/data/produto';
import { useI18n } from '@/shell/i18n';
import { Escolha } from '@/ui';

export const PUBLICOS: readonly Publico[] = ['gr', 'campo', 'ambos'];

/** For whom an exercise is. An administrator decides for all editions, so none is left out. */
export function EscolhaPublico({ valor, onChange }: { valor: Publico; onChange: (publico: Publico) => void }) {
  const { t } = useI18n();
  return (
    <Escolha
      label={t('exercicioEdit.publico')}
      opcoes={PUBLICOS.map((value) => ({ value, label: t(`exercicioEdit.publico_${value}`) }))}
      value={valor}
      onChange={onChange}
    />
  );
}
