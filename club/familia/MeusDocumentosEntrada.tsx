import { apiMeusDocumentos } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { NavCard } from '@/ui';

/** A family's way to its fees and documents, once some club asks for any. */
export function MeusDocumentosEntrada() {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { dados: temClube } = useCarregar(['familiaTemClube'], async ({ token }) =>
    (await apiMeusDocumentos(token)).atletas.some(({ clubes }) => clubes.length > 0),
  );
  if (!temClube) return null;
  return (
    <NavCard
      wide
      icon="clipboard-list"
      title={t('secretaria.entrada')}
      subtitle={t('secretaria.meusEntradaSub')}
      onPress={() => abrir('meus-documentos')}
    />
  );
}
