import { useI18n } from '@/shell/i18n';
import { Pilha, SecondaryButton, Text } from '@/ui';
import { Janela } from '@/ui/Janela';
import { Seccao } from './Seccao';

const FORMAS = ['Janela', 'Janela emBaixo'] as const;
export type FormaDaJanela = (typeof FORMAS)[number];

export function Janelas({ aoAbrir }: { aoAbrir: (forma: FormaDaJanela) => void }) {
  return (
    <Seccao nome="ComJanela · Janela">
      {FORMAS.map((forma) => (
        <SecondaryButton key={forma} label={forma} onPress={() => aoAbrir(forma)} />
      ))}
    </Seccao>
  );
}

export function JanelaDeExemplo({ forma, aoFechar }: { forma: FormaDaJanela; aoFechar: () => void }) {
  const { t } = useI18n();
  return (
    <Janela nome={forma} emBaixo={forma === 'Janela emBaixo'} aoFechar={aoFechar}>
      <Pilha gap={12}>
        <Text letra="titulo">{forma}</Text>
        <SecondaryButton label={t('common.close')} onPress={aoFechar} />
      </Pilha>
    </Janela>
  );
}
