import { Image } from 'react-native';
import { FotoEmMemoria } from './FotoEmMemoria';
import type { FotoProps } from './foto';

/** A picture of the server's that only a signed-in user may fetch. */
export function FotoComToken(props: FotoProps) {
  const { uri, token, soEmMemoria, onError, ...resto } = props;
  if (soEmMemoria) return <FotoEmMemoria {...props} />;
  // React Native passes the headers on only when the source is a list.
  return (
    <Image {...resto} source={[{ uri, headers: { Authorization: `Bearer ${token}` } }]} onError={() => onError?.()} />
  );
}
