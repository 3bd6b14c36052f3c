import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { BotaoDeIcone, Fila, Text } from '@/ui';
import { Janela } from '@/ui/Janela';

interface Props {
  titulo: string;
  aoFechar: () => void;
  /** Stays in sight below what scrolls. */
  botao?: ReactNode;
  children: ReactNode;
}

/** A panel that slides up over the calendar. */
export function Folha({ titulo, aoFechar, botao, children }: Props) {
  const { t } = useI18n();
  return (
    <Janela emBaixo nome={titulo} aoFechar={aoFechar}>
      <Fila>
        <Text role="heading" letra="titulo" style={{ flex: 1 }}>
          {titulo}
        </Text>
        <BotaoDeIcone icon="x" label={t('common.close')} onPress={aoFechar} />
      </Fila>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ gap: 14, paddingTop: 4, paddingBottom: 14 }}
      >
        {children}
      </ScrollView>
      {botao}
    </Janela>
  );
}
