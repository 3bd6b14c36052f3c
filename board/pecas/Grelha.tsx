/*
 * Draws the ground grid as one faint path, and nothing when its path data is empty.
 */
import { Path } from 'react-native-svg';
import type { Frame } from '../geometria/frame';
import { caminhoDaGrelha } from './caminhoDaGrelha';

export function Grelha({ f }: { f: Frame }) {
  const d = caminhoDaGrelha(f);
  return d ? <Path d={d} fill="none" stroke="rgba(255,255,255,0.10)" strokeWidth={1} /> : null;
}
