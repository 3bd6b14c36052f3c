/** In the browser the app is in front while its tab is. */
export function aoVirParaAFrente(tratar: () => void): () => void {
  const mudou = () => {
    if (document.visibilityState === 'visible') tratar();
  };
  document.addEventListener('visibilitychange', mudou);
  return () => document.removeEventListener('visibilitychange', mudou);
}
