import { apiPlanosFisioDoAtleta } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { Cartao, Text } from '@/ui';
import { Seccao } from './pecas';

/** What the physiotherapist has the athlete do, so that the coach doesn't add to it on the same day. */
export function Prescrito({ atletaId }: { atletaId: string }) {
  const { t } = useI18n();
  const { dados } = useCarregar(['fisio-planos', atletaId], ({ token }) => apiPlanosFisioDoAtleta(token, atletaId));
  if (!dados?.planos.length) return null;
  return (
    <Seccao title={t('atleta.prescribedByPhysio')}>
      {dados.planos.map(({ id, titulo, objetivo, itens }) => (
        <Cartao key={id} title={titulo} gap={4}>
          {!!objetivo && <Text letra="nota">{objetivo}</Text>}
          <Text letra="nota" cor="text">
            {itens
              .map(({ nome, series, repeticoes }) => `• ${nome} — ${series ?? '?'}×${repeticoes || '?'}`)
              .join('\n')}
          </Text>
        </Cartao>
      ))}
      <Text letra="detalhe">{t('atleta.prescribedNote')}</Text>
    </Seccao>
  );
}
