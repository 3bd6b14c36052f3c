import { useState } from 'react';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { Campo, Pilha, PrimaryButton, Text } from '@/ui';
import { soDigitos } from '../soDigitos';
import type { BancoDoJogo } from './criarBanco';

/** Asks how long a game lasts whose age group doesn't say. */
export function PedirDuracao({ banco }: { banco: BancoDoJogo }) {
  const { t } = useI18n();
  const [minutos, setMinutos] = useState('');
  const guardarDuracao = useAcaoLocal(() => banco.definirDuracao(Number(minutos)), { titulo: t('ficha.naoGuardou') });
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
