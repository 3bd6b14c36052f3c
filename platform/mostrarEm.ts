import type { View } from 'react-native';
import type { Ponto } from './camara.tipos';

/** Shifts a view by so many pixels and sets its opacity, at once and without a render. */
export function mostrarEm(vista: View, { x, y }: Ponto, opacity: number): void {
  vista.setNativeProps({ style: { opacity, transform: [{ translateX: x }, { translateY: y }] } });
}
