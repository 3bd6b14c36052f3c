import { Circle, G } from 'react-native-svg';
import type { XY } from '../geometria/medidas';
import { C } from './cores';

/** The handles at the ends of the selected line. */
export function Punhos({ a, b, raio, finura }: { a: XY; b: XY; raio: number; finura: number }) {
  return (
    <G fill="rgba(7,11,8,0.7)" stroke={C.dourado} strokeWidth={2.4 * finura}>
      <Circle cx={a.x} cy={a.y} r={raio} />
      <Circle cx={b.x} cy={b.y} r={raio} />
    </G>
  );
}
