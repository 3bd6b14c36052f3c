/** In the browser the phone's network is its switch "Sem rede" on the server's start page. */
export function aoMudarRede(ouvir: (comRede: boolean) => void): () => void {
  // Outside a page there is no switch.
  if (!globalThis.location) return () => {};
  const fonte = new EventSource('/_dev/rede');
  fonte.onmessage = ({ data }) => ouvir(data === 'true');
  fonte.onerror = () => ouvir(false);
  return () => fonte.close();
}
