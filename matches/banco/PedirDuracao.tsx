import { useState } from 'react';
import { apiAtualizarJogo } from '@/data/api';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { Campo, Pilha, PrimaryButton, Text } from '@/ui';
import { soDigitos } from '../soDigitos';

/** For a game whose age group says nothing about its length. */
export function PedirDuracao({ id, aoGuardar }: { id: string; aoGuardar: () => Promise<void> }) {
  const { t } = useI18n();
  const [minutos, setMinutos] = useState('');
  const guardarDuracao = useAcao(
    async ({ token }) => {
      await apiAtualizarJogo(token, id, { duracao_min: Number(minutos) });
      await aoGuardar();
    },
    { titulo: t('banco.erroCarregar'), semSessao: false },
  );
  return (
    <Pilha gap={14}>
      <Text letra="corpo">{t('banco.semDuracao')}</Text>
      <Campo
        label={t('banco.duracao')}
        inputMode="numeric"
        value={minutos}
        onChangeText={(texto) => setMinutos(soDigitos(texto, 3))}
        onSubmitEditing={() => guardarDuracao.fazer()}
      />
      <PrimaryButton
        label={t('banco.guardarDuracao')}
        aFazer={guardarDuracao.aFazer}
        onPress={() => guardarDuracao.fazer()}
      />
    </Pilha>
  );
}
