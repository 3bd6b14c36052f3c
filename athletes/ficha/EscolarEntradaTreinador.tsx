import { apiEscolarTreinador } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { NavCard } from '@/ui';

/** The coach's way to the school follow-up, with the count of alerts; nothing while no athlete has one. */
export function EscolarEntradaTreinador() {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { dados } = useCarregar(['escolar'], ({ token }) => apiEscolarTreinador(token));
  if (!dados?.atletas.length) return null;
  return (
    <NavCard
      wide
      icon="school"
      title={t('escolar.coachTitulo')}
      subtitle={t('escolar.coachSub', { n: dados.atletas.length })}
      badge={dados.atletas.reduce((total, { alertas }) => total + alertas.length, 0)}
      onPress={() => abrir('escolar-equipa')}
    />
  );
}
