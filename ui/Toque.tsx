import type { ReactNode } from 'react';
import {
  type AccessibilityActionEvent,
  type GestureResponderEvent,
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { COM_TECLADO } from './teclado';
import { notarToque } from './ultimoToque';

interface Props extends Omit<PressableProps, 'style' | 'children' | 'hitSlop' | 'onLongPress'> {
  /** A command; `null` where there is none, since without a handler a long press counts as a tap. */
  onLongPress?: (() => void) | null;
  style?: StyleProp<ViewStyle>;
  /** How it is drawn while pressed. */
  opacidade?: number;
  /** How far the touch area reaches beyond what is drawn, on every side or by direction. A finger needs 44 by 44. */
  folga?: number | { x: number; y: number };
  children?: ReactNode;
}

/** A child is placed from inside the border, while the touch area counts from outside it. */
const borda = (style: Props['style']) => StyleSheet.flatten(style)?.borderWidth ?? 0;

const nada = () => {};

/**
 * Lets a screen reader give a long press's command, unless the press lasts until the finger lifts: none would end it.
 */
function semDedo({ onLongPress, onPressOut, accessible }: Props) {
  if (!onLongPress || onPressOut || accessible === false) return undefined;
  return {
    accessibilityActions: [{ name: 'longpress' }],
    onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) =>
      nativeEvent.actionName === 'longpress' && onLongPress(),
  };
}

/** Everything that can be pressed in the kit. */
export function Toque({ style, opacidade = 0.9, folga = 0, onPress, children, ...resto }: Props) {
  const { x, y } = typeof folga === 'number' ? { x: folga, y: folga } : folga;
  const premir = (evento: GestureResponderEvent) => {
    notarToque(evento);
    onPress?.(evento);
  };
  return (
    <Pressable
      role="button"
      hitSlop={{ top: y, bottom: y, left: x, right: x }}
      {...COM_TECLADO}
      {...semDedo(resto)}
      {...resto}
      onLongPress={resto.onLongPress === null ? nada : resto.onLongPress}
      onPress={onPress && premir}
      style={({ pressed }) => [style, pressed && { opacity: opacidade }]}
    >
      {children}
      {/*
       * The browser knows no `hitSlop`; a child that sticks out widens the area there. It lies on top: a press is lost
       * when what was under the finger is drawn anew, as a photo is that has just come.
       */}
      {process.env.EXPO_OS === 'web' && x + y > 0 && (
        <View style={{ position: 'absolute', top: -y, bottom: -y, left: -x, right: -x, margin: -borda(style) }} />
      )}
    </Pressable>
  );
}
