import { BackHandler } from 'react-native';

/** The phone's Back key. The last to register is asked first; true means that it dealt with the press. */
export function aoVoltar(tratar: () => boolean): () => void {
  const escuta = BackHandler.addEventListener('hardwareBackPress', tratar);
  return () => escuta.remove();
}
