import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { Pilha } from './arrumacao';
import { Cartao } from './Cartao';
import { Icon } from './Icon';
import { ResguardoAoMudar } from './Resguardo';
import { Text } from './Text';
import { Toque } from './Toque';

/**
 * Whether the card with a list's form is open: while there are no rows, and from the moment that somebody needs it.
 * `linhas` is their number, once it is known; call `abrir` when one of them goes into the form.
 */
export function useAbertura(linhas: number | undefined) {
  const [querida, querer] = useState<boolean>();
  const aberto = querida ?? linhas === 0;
  return { aberto, abrir: () => querer(true), alternar: () => querer(!aberto) };
}

export type Abertura = ReturnType<typeof useAbertura>;

interface Props {
  title: string;
  abertura: Abertura;
  gap?: number;
  /** Not drawn while it is closed, so what is typed has to be kept outside. */
  children: ReactNode;
}

/** A card that shows only its title until somebody taps that. */
export function CartaoQueAbre({ title, abertura: { aberto, abrir, alternar }, gap = 8, children }: Props) {
  return (
    <Cartao gap={0} style={{ padding: 0 }}>
      <View role="heading" collapsable={false}>
        <Toque
          aria-expanded={aberto}
          onPress={alternar}
          style={{ flexDirection: 'row', alignItems: 'center', gap: 8, padding: 16 }}
        >
          <Text letra="cartao" style={{ flex: 1 }}>
            {title}
          </Text>
          <Icon name={aberto ? 'chevron-up' : 'chevron-down'} size={16} cor="textMuted" />
        </Toque>
      </View>
      {aberto && (
        <Pilha
          gap={gap}
          // A touch inside keeps the card open, also when the first rows come, and still reaches what it was meant for.
          onStartShouldSetResponderCapture={() => {
            abrir();
            return false;
          }}
          style={{ padding: 16, paddingTop: 0 }}
        >
          {children}
        </Pilha>
      )}
      {/* The second tap of a double one would close the card again. */}
      <ResguardoAoMudar de={String(aberto)} />
    </Cartao>
  );
}
