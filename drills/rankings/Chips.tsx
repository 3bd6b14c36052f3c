/*
 * Draws a wrapping row of pressable chips and holds no state of its own. The caller passes the
 * texts and the place of the active one, and hears of a press through `onSelect`, which gets the
 * index of the pressed chip. The look changes when the caller renders again with a new
 * `activeIndex`.
 */
import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/shell/tema';
import { Text } from '@/ui';
import { Toque } from '@/ui/Toque';

interface Props {
  items: readonly string[];
  activeIndex: number;
  onSelect: (indice: number) => void;
}

/** A wrapping row of choices, one of which is active. */
export function Chips({ items, activeIndex, onSelect }: Props) {
  const { tokens } = useTheme();
  return (
    <View style={estilos.linha}>
      {items.map((texto, i) => {
        // Compared by place, not by text: an `activeIndex` outside the list, such as -1, leaves
        // each chip unmarked.
        const ativo = i === activeIndex;
        // Android says "selected" of a button, the browser "pressed".
        const estado = process.env.EXPO_OS === 'web' ? { 'aria-pressed': ativo } : { 'aria-selected': ativo };
        // The text doubles as the React key, so the items of one row must differ from each other.
        return (
          <Toque
            key={texto}
            {...estado}
            opacidade={0.8}
            onPress={() => onSelect(i)}
            style={[
              estilos.chip,
              ativo
                ? { borderColor: tokens.accent, backgroundColor: tokens.accentSoft }
                : { borderColor: tokens.line, backgroundColor: 'transparent' },
            ]}
          >
            <Text
              numberOfLines={1}
              style={{ fontSize: 12, fontWeight: 600, color: ativo ? tokens.accent : tokens.textMuted }}
            >
              {texto}
            </Text>
          </Toque>
        );
      })}
    </View>
  );
}

/**
 * Chips grow to fill their row, but `maxWidth` stops one that is alone on a row at half the width.
 */
const estilos = StyleSheet.create({
  linha: { flexDirection: 'row', flexWrap: 'wrap', gap: 5 },
  chip: {
    flexGrow: 1,
    minWidth: 30,
    maxWidth: '50%',
    alignItems: 'center',
    paddingVertical: 7,
    paddingHorizontal: 7,
    borderWidth: 1,
    borderRadius: 9,
  },
});
