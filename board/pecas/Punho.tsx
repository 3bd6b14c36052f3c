import { Circle } from 'react-native-svg';
import type { XY } from '../geometria/medidas';
import { C } from './cores';

/** The handle at the end of the selected line, which turns it. */
export function Punho({ em, raio, finura }: { em: XY; raio: number; finura: number }) {
  return <Circle cx={em.x} cy={em.y} r={raio} fill="rgba(7,11,8,0.7)" stroke={C.dourado} strokeWidth={2.4 * finura} />;
}
