import { Text } from '@/ui';

/** A room's code, to be read from a few steps away. */
export function CodigoDaSala({ codigo, grande }: { codigo: string | undefined; grande?: boolean }) {
  return (
    <Text
      testID="codigo-da-sala"
      selectable
      centro
      cor="accent"
      peso={800}
      maxFontSizeMultiplier={1}
      numberOfLines={1}
      adjustsFontSizeToFit
      style={grande ? { fontSize: 52, letterSpacing: 8 } : { fontSize: 44, letterSpacing: 6 }}
    >
      {codigo}
    </Text>
  );
}
