import { Image } from 'react-native';
import type { FotoProps } from './foto';

/** A picture of the server's that only a signed-in user may fetch. */
export function FotoComToken({ uri, token, onError, ...resto }: FotoProps) {
  // React Native passes the headers on only when the source is a list.
  return (
    <Image {...resto} source={[{ uri, headers: { Authorization: `Bearer ${token}` } }]} onError={() => onError?.()} />
  );
}
