import { apiContarEscolar } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { NavCard } from '@/ui';

/** The coach's way to the school follow-up, with the count of alerts; nothing while no athlete has one. */
export function EscolarEntradaTreinador() {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { dados } = useCarregar(['escolar'], ({ token }) => apiContarEscolar(token));
  if (!dados?.n) return null;
  return (
    <NavCard
      wide
      icon="school"
      title={t('escolar.coachTitulo')}
      subtitle={t('escolar.coachSub', { n: dados.n })}
      badge={dados.alertas}
      onPress={() => abrir('escolar-equipa')}
    />
  );
}
