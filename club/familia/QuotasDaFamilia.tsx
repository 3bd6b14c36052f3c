import type { QuotasNoClube } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Label, Pilha, Text } from '@/ui';
import { semPartir } from '@/ui/semPartir';
import { periodoLegivel } from '../datas';
import { ComEstado } from '../documentos/ComEstado';
import { estadoDaPrestacao } from '../estados';
import { euros } from '../secretaria/dinheiro';
import { estadoDasQuotas } from './regras';

export function QuotasDaFamilia({ quotas }: { quotas?: QuotasNoClube }) {
  const { t } = useI18n();
  return (
    <Pilha gap={6}>
      <Label style={{ marginBottom: 0 }}>{t('secretaria.quotas')}</Label>
      {quotas?.prestacoes.length ? (
        <Prestacoes quotas={quotas} />
      ) : (
        <Text letra="nota">{t('secretaria.semPrestacoesMinhas')}</Text>
      )}
    </Pilha>
  );
}

function Prestacoes({ quotas }: { quotas: QuotasNoClube }) {
  const { t } = useI18n();
  const { chave, cor } = estadoDasQuotas(quotas);
  return (
    <>
      <Text letra="forte" peso={700} cor={cor}>
        {t(chave, { valor: euros(quotas.por_pagar_centimos) })}
      </Text>
      {quotas.prestacoes.map((prestacao) => (
        <ComEstado
          key={prestacao.id}
          detalhe
          texto={semPartir(
            `${prestacao.quota || '—'} · ${periodoLegivel(prestacao.periodo)} · ${euros(prestacao.valor_centimos)}`,
          )}
          estado={estadoDaPrestacao(prestacao)}
        />
      ))}
    </>
  );
}
