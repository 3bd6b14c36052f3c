import { apiMeusDocumentos } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { NavCard } from '@/ui';

interface Props {
  /** Only this one of a guardian's children. */
  atletaId?: string;
}

/** A family's way to its fees and documents, once some club asks for any. */
export function MeusDocumentosEntrada({ atletaId }: Props) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { dados: comClube } = useCarregar(['familiaComClube'], async ({ token }) =>
    (await apiMeusDocumentos(token)).atletas.filter(({ clubes }) => clubes.length > 0),
  );
  if (!comClube?.some(({ atleta_id }) => !atletaId || atleta_id === atletaId)) return null;
  return (
    <NavCard
      wide
      icon="clipboard-list"
      title={t('secretaria.entrada')}
      subtitle={t('secretaria.meusEntradaSub')}
      onPress={() => abrir('meus-documentos', { atletaId })}
    />
  );
}
