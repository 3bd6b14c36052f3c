import { textoDoEstadoClinico, useEstadoClinico } from '@/athletes';
import { useI18n } from '@/shell/i18n';
import { Cartao, Text } from '@/ui';
import { VEREDICTO_COR } from '@/ui/constantes';
import { Legenda } from './Legenda';

/** What the physiotherapist last said of an athlete; nothing while that isn't known. */
export function EstadoClinicoCard({ atletaId }: { atletaId: string }) {
  const { t } = useI18n();
  const atual = useEstadoClinico(atletaId)?.dados;
  if (!atual) return null;

  const { estado, nota, orfao, fisio_nome: nome } = atual;
  const alta = estado === 'alta';
  return (
    <Cartao cor="accent" tinta style={alta && { borderColor: VEREDICTO_COR.bom }}>
      <Legenda icon={alta ? 'circle-check' : 'alert-triangle'} cor={alta ? VEREDICTO_COR.bom : 'accent'}>
        {t('home.estadoFisio')}
      </Legenda>
      <Text role="heading" letra="cartao">
        {textoDoEstadoClinico(atual)}
      </Text>
      {!!nota && <Text letra="nota">{nota}</Text>}
      {orfao && !alta && (
        <Text letra="detalhe">{t('atleta.clinicalOrphanMeta', { nome: nome || t('atleta.physioFallback') })}</Text>
      )}
    </Cartao>
  );
}
