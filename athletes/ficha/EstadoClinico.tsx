import { apiEstadoClinico } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { Cartao, Text } from '@/ui';

/**
 * What the physiotherapist last said, and whether anybody still stands behind it. Hidden after any failure, and never
 * remembered from an earlier opening: the state, or the right to read it, may have changed since.
 */
export function EstadoClinico({ atletaId }: { atletaId: string }) {
  const { t } = useI18n();
  const { dados, estado } = useCarregar(
    ['estado-clinico', atletaId],
    ({ token }) => apiEstadoClinico(token, atletaId),
    { esquecer: true },
  );
  if (estado !== 'pronto' || !dados?.atual) return null;

  const { label, nota, orfao, fisio_nome: nome } = dados.atual;
  const porQuem = nome ? t('atleta.clinicalDefinedByNamed', { nome }) : t('atleta.clinicalDefinedBy');
  return (
    <Cartao title={label} icon="alert-triangle" cor={orfao ? 'danger' : 'accent'} tinta gap={6}>
      {!!nota && <Text letra="corpo">{nota}</Text>}
      <Text letra="detalhe">
        {orfao ? t('atleta.clinicalOrphanMeta', { nome: nome || t('atleta.physioFallback') }) : porQuem}
      </Text>
    </Cartao>
  );
}
