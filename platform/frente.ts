import { AppState } from 'react-native';

const aoMudar = (naFrente: boolean, tratar: () => void): (() => void) => {
  const escuta = AppState.addEventListener('change', (estado) => {
    if ((estado === 'active') === naFrente) tratar();
  });
  return () => escuta.remove();
};

/** Calls `tratar` each time the app comes to the front. */
export const aoVirParaAFrente = (tratar: () => void): (() => void) => aoMudar(true, tratar);

/** Calls `tratar` each time the app leaves the front: for a call, for another app, or because the screen goes off. */
export const aoSairDaFrente = (tratar: () => void): (() => void) => aoMudar(false, tratar);

export const estaNaFrente = (): boolean => AppState.currentState === 'active';
