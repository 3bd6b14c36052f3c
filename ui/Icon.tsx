/*
 * Draws a named icon as one stroked path in a box of 24 units, scaled to `size`: at 48, a stroke
 * of 2 comes out 4 wide. It is hidden from screen readers, so whatever holds it must carry the
 * name.
 */
import Svg, { Path } from 'react-native-svg';
import { useAspeto } from './aspeto';
import type { Cor } from './cor';
import { ICONES, type IconName } from './icones.dados';

export type { IconName };

interface Props {
  name: IconName;
  size?: number;
  cor?: Cor;
  /** In place of `cor`, exactly as given. */
  color?: string;
  strokeWidth?: number;
}

export function Icon({ name, size = 22, cor = 'accent', color, strokeWidth = 2 }: Props) {
  const { corDoTexto } = useAspeto();
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" fill="none" aria-hidden style={{ flexShrink: 0 }}>
      <Path
        d={ICONES[name]}
        stroke={color ?? corDoTexto(cor)}
        strokeWidth={strokeWidth}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );
}
