import { useState } from 'react';
import { apiCriarQuota } from '@/data/api/quotas';
import { useI18n } from '@/shell/i18n';
import { usePerguntarAoSair } from '@/shell/useSairDoFormulario';
import { CartaoQueAbre, Escolha, Input, PrimaryButton, useAbertura } from '@/ui';
import type { Mudanca } from '../useMudanca';
import { CampoDoDia } from './CampoDoDia';
import { lerQuota, PERIODICIDADES, QUOTA_EM_BRANCO, type QuotaEscrita } from './formularios';

interface Props {
  clube: number;
  acao: Mudanca;
  /** How many fees the club has. */
  quotas: number;
}

export function CriarQuota({ clube, acao, quotas }: Props) {
  const { t } = useI18n();
  const abertura = useAbertura(quotas);
  const [escrita, setEscrita] = useState(QUOTA_EM_BRANCO);
  usePerguntarAoSair(!!(escrita.nome.trim() || escrita.valor) && !acao.aFazer);
  const mudar = (campos: Partial<QuotaEscrita>) => setEscrita((antes) => ({ ...antes, ...campos }));
  const criar = () =>
    acao.fazer(async (token) => {
      const { geradas } = await apiCriarQuota(token, clube, lerQuota(escrita));
      setEscrita(QUOTA_EM_BRANCO);
      return t('secretaria.quotaCriada', { n: geradas });
    });

  return (
    <CartaoQueAbre title={t('secretaria.novaQuota')} abertura={abertura} gap={12}>
      <Input
        placeholder={t('secretaria.nomeQuota')}
        aria-label={t('secretaria.nomeQuota')}
        maxLength={120}
        value={escrita.nome}
        onChangeText={(nome) => mudar({ nome })}
      />
      <Input
        placeholder={t('secretaria.valor')}
        aria-label={t('secretaria.valor')}
        keyboardType="decimal-pad"
        value={escrita.valor}
        onChangeText={(valor) => mudar({ valor })}
      />
      <Escolha
        label={t('secretaria.periodicidade')}
        opcoes={PERIODICIDADES.map((value) => ({ value, label: t(`secretaria.${value}`) }))}
        value={escrita.periodicidade}
        onChange={(periodicidade) => mudar({ periodicidade })}
      />
      {escrita.periodicidade !== 'unica' && <CampoDoDia value={escrita.dia} mudar={(dia) => mudar({ dia })} />}
      <PrimaryButton
        label={t('secretaria.criarQuota')}
        disabled={acao.aFazer || escrita.nome.trim().length < 2 || !escrita.valor}
        onPress={criar}
      />
    </CartaoQueAbre>
  );
}
