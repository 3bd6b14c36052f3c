import { AppState } from 'react-native';

/** Calls `tratar` each time the app comes to the front. */
export function aoVirParaAFrente(tratar: () => void): () => void {
  const escuta = AppState.addEventListener('change', (estado) => {
    if (estado === 'active') tratar();
  });
  return () => escuta.remove();
}
