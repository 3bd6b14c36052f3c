/** In the browser the app is in front while its tab is. */
const aoMudar = (naFrente: boolean, tratar: () => void): (() => void) => {
  const mudou = () => {
    if ((document.visibilityState === 'visible') === naFrente) tratar();
  };
  document.addEventListener('visibilitychange', mudou);
  return () => document.removeEventListener('visibilitychange', mudou);
};

export const aoVirParaAFrente = (tratar: () => void): (() => void) => aoMudar(true, tratar);
export const aoSairDaFrente = (tratar: () => void): (() => void) => aoMudar(false, tratar);
export const estaNaFrente = (): boolean => document.visibilityState === 'visible';
