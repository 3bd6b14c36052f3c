import { useState } from 'react';
import { ScrollView } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { Linha, SecondaryButton, Text } from '@/ui';
import { Janela } from '@/ui/Janela';
import type { DoPlantel } from './plantel';

/** Gives the chosen athlete's id, or null when the question is closed. */
export type DeQuem = (presentes: DoPlantel[]) => Promise<string | null>;

/** The question whose analysis it is, and its dialog for `ComJanela`. */
export function useDeQuem() {
  const { t } = useI18n();
  const [pergunta, setPergunta] = useState<{ presentes: DoPlantel[]; resolver: (id: string | null) => void }>();
  const deQuem: DeQuem = (presentes) => new Promise((resolver) => setPergunta({ presentes, resolver }));
  function responder(id: string | null): void {
    pergunta?.resolver(id);
    setPergunta(undefined);
  }

  const janela = pergunta && (
    <Janela nome={t('telestracao.deQuem')} aoFechar={() => responder(null)}>
      <Text role="heading" letra="titulo">
        {t('telestracao.deQuem')}
      </Text>
      <ScrollView style={{ marginVertical: 14 }} contentContainerStyle={{ gap: 8 }}>
        {pergunta.presentes.map(({ id, nome }) => (
          <Linha key={id} abre title={nome} onPress={() => responder(id)} />
        ))}
      </ScrollView>
      <SecondaryButton label={t('common.cancel')} onPress={() => responder(null)} />
    </Janela>
  );
  return { janela, deQuem };
}
