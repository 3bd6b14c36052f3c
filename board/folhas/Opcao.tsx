/*
 * Draws a pressable option with a text and an optional small caption, filled with the accent
 * colour when chosen. It keeps no state: the caller decides what is chosen and what a press does.
 */
import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { escolhido } from '@/ui/escolhido';

/**
 * `onPress` is narrowed to take no arguments, and the press event isn't handed on.
 */
interface Props extends Omit<ComponentProps<typeof Toque>, 'children' | 'onPress'> {
  texto: string;
  /** Under the text, small. */
  legenda?: string;
  escolhida?: boolean;
  onPress: () => void;
}

/** One of a few buttons that share a row of a sheet. */
export function Opcao({ texto, legenda, escolhida, onPress, style, ...resto }: Props) {
  const { tokens, cores } = useAspeto();
  // Goes between the base style and the caller's `style`, so the caller has the last word on
  // colours.
  const fundo = escolhida
    ? { backgroundColor: tokens.accent, borderColor: tokens.accent }
    : { borderColor: cores.borda };
  return (
    <Toque
      {...escolhido(escolhida)}
      {...resto}
      opacidade={0.7}
      onPress={() => onPress()}
      style={[estilos.opcao, fundo, style]}
    >
      <Text letra="forte" cor={escolhida ? 'onAccent' : 'text'} centro>
        {texto}
      </Text>
      {!!legenda && (
        <Text letra="miudo" cor={escolhida ? 'onAccent' : 'textMuted'} numberOfLines={1}>
          {legenda}
        </Text>
      )}
    </Toque>
  );
}

/**
 * `flex: 1` shares the row equally among its options.
 */
const estilos = StyleSheet.create({
  opcao: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    padding: 4,
    borderWidth: 1,
    borderRadius: 10,
  },
});
