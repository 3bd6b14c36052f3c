/*
 * Lays its children on a gradient of the `GOLD` colours from the top left corner to the bottom
 * right; `style` shapes the gradient itself.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { GOLD } from './constantes';

/** A surface on the edition's accent gradient. */
export function Dourado({ style, children }: { style?: StyleProp<ViewStyle>; children?: ReactNode }) {
  return (
    <LinearGradient colors={GOLD} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={style}>
      {children}
    </LinearGradient>
  );
}
