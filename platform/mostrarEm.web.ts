/*
 * Writes shift and opacity straight into the element's inline style, past React, replacing any
 * transform set there before.
 */
import type { View } from 'react-native';
import type { Ponto } from './camara.tipos';

export function mostrarEm(vista: View, { x, y }: Ponto, opacity: number): void {
  Object.assign((vista as unknown as HTMLElement).style, { opacity, transform: `translate3d(${x}px, ${y}px, 0)` });
}
