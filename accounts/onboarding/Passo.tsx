import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';
import { PRODUTO } from '@/data/produto';
import { Avatar, Icon, type IconName, Pilha, Screen, Text } from '@/ui';
import { comAlfa } from '@/ui/cor';
import { Resguardo } from '@/ui/Resguardo';

const VERDE = '#46BE71';

interface Props {
  icon: IconName;
  titulo: string;
  texto: string;
  /** The step says that something is done, instead of asking for it. */
  feito?: boolean;
  children?: ReactNode;
  /** The step's buttons, which stay in reach while the fields scroll. */
  botoes: ReactNode;
}

/** One step of onboarding. */
export function Passo({ icon, titulo, texto, feito, children, botoes }: Props) {
  return (
    <Screen scroll={false}>
      <Marca />
      {/* What scrolls reaches the screen's edges, so that the fields' outlines aren't cut off. */}
      <ScrollView
        style={{ flex: 1, marginHorizontal: -18 }}
        contentContainerStyle={{ padding: 18, gap: 18 }}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
      >
        <Avatar quadrado size={56} style={feito && { backgroundColor: comAlfa(VERDE, 0.14) }}>
          <Icon name={icon} size={28} color={feito ? VERDE : undefined} />
        </Avatar>
        <Pilha style={{ marginBottom: 6 }}>
          <Text role="heading" letra="figura">
            {titulo}
          </Text>
          <Text letra="corpo" cor="textMuted" style={{ lineHeight: 21 }}>
            {texto}
          </Text>
        </Pilha>
        {children}
      </ScrollView>
      <Pilha gap={10} style={{ paddingTop: 14 }}>
        {botoes}
      </Pilha>
      {/* The next step has its button in the same place: a second tap would skip it unread. */}
      <Resguardo />
    </Screen>
  );
}

function Marca() {
  const [primeira, segunda] = PRODUTO.palavra;
  return (
    <Pilha role="img" aria-label={PRODUTO.nome} accessible style={{ paddingVertical: 10 }}>
      <Text aria-hidden centro letra="titulo" peso={800} cor="textMuted" style={{ letterSpacing: 2 }}>
        {primeira.toUpperCase()}
        <Text peso={800} cor="accent">
          {segunda.toUpperCase()}
        </Text>
      </Text>
    </Pilha>
  );
}
