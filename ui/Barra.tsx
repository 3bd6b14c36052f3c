/*
 * Draws a horizontal bar filled to a share of its width, and tells screen readers the same share
 * as a whole percentage.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useAspeto } from './aspeto';
import type { Cor } from './cor';

interface Props {
  /** From 0 to 1. */
  value: number;
  /** What it measures, for the screen reader. */
  label: string;
  cor?: Cor;
  style?: StyleProp<ViewStyle>;
}

export function Barra({ value, label, cor = 'accent', style }: Props) {
  const { cores, pintar } = useAspeto();
  // NaN, as from 0 / 0, becomes 0, and 1.2 stops at 100. A value of 0.256 fills 25.6% and is
  // announced as 26.
  const cento = Math.min(100, Math.max(0, value * 100 || 0));
  return (
    <View
      role="progressbar"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(cento)}
      style={[{ height: 8, borderRadius: 4, overflow: 'hidden', backgroundColor: cores.borda }, style]}
    >
      <View style={{ width: `${cento}%`, height: '100%', borderRadius: 4, backgroundColor: pintar(cor) }} />
    </View>
  );
}
