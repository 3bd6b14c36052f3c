/*
 * Lays out one row to press: an optional icon, a title with a note under it, whatever the caller
 * puts at the end, and a check mark when chosen. It holds no state, so the parent decides which
 * row of a group is chosen.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon, type IconName, Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { escolhido } from '@/ui/escolhido';

const PERIGO = '#EF6A66';

interface Props {
  titulo: string;
  /**
   * An empty note is turned into false before rendering, because a bare string inside a View is an
   * error in React Native.
   */
  nota?: string;
  escolhida?: boolean;
  icone?: IconName;
  /**
   * Colours the icon and the title only; the border and the check mark still follow escolhida.
   */
  perigo?: boolean;
  disabled?: boolean;
  /** After the texts: a tag. */
  fim?: ReactNode;
  onPress: () => void;
}

/** A row of a sheet that can be pressed, or chosen among others. */
export function Linha({ titulo, nota, escolhida, icone, perigo, disabled, fim, onPress }: Props) {
  const { tokens, cores } = useAspeto();
  return (
    <Toque
      {...escolhido(escolhida)}
      disabled={disabled}
      opacidade={0.7}
      onPress={() => onPress()}
      style={[estilos.linha, { borderColor: escolhida ? tokens.accent : cores.borda }, disabled && { opacity: 0.55 }]}
    >
      {icone && <Icon name={icone} size={18} cor={perigo ? PERIGO : 'accent'} />}
      <View style={{ flex: 1, gap: 2 }}>
        <Text letra="forte" cor={perigo ? PERIGO : undefined} numberOfLines={1}>
          {titulo}
        </Text>
        {!!nota && (
          <Text letra="detalhe" numberOfLines={2}>
            {nota}
          </Text>
        )}
      </View>
      {fim}
      {escolhida && <Icon name="check" size={18} />}
    </Toque>
  );
}

const estilos = StyleSheet.create({
  linha: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 48,
    paddingVertical: 8,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 12,
  },
});
