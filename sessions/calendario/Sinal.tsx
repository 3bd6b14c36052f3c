import { View } from 'react-native';
import { CORES, type CorDeLinha } from './grupos';

/** The mark of a kind of line. A match is a square, for whoever can't tell the colours apart. */
export function Sinal({ cor, lado }: { cor: CorDeLinha; lado: number }) {
  const borderRadius = cor === CORES.jogo ? 0 : lado / 2;
  return <View style={{ width: lado, height: lado, borderRadius, backgroundColor: cor }} />;
}
