import { apiClubeResumoTreinador } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { Cartao, Pilha, Text } from '@/ui';
import { linhasDoClube } from './linhasDoClube';

/** The office's signals from each of an athlete's clubs; nothing when none has any. */
export function ClubeSinais({ atletaId }: { atletaId: string }) {
  const { t } = useI18n();
  const { dados } = useCarregar(['clube-resumo'], ({ token }) => apiClubeResumoTreinador(token));
  const clubes = dados?.atletas.find(({ atleta_id }) => atleta_id === atletaId)?.clubes;
  if (!clubes?.length) return null;
  return (
    <Cartao gap={14}>
      {clubes.map((clube) => (
        <Pilha key={clube.entidade_id} gap={4}>
          <Text role="heading" letra="cartao">
            {`${t('secretaria.sinaisTitulo')} · ${clube.nome}`}
          </Text>
          {linhasDoClube(clube).map(({ texto, cor }) => (
            <Text key={texto} letra="nota" peso={600} cor={cor}>
              {texto}
            </Text>
          ))}
        </Pilha>
      ))}
    </Cartao>
  );
}
