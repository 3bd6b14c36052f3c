const ouvintes = new Set<(comRede: boolean) => void>();
/** One connection serves all who listen: a browser keeps only six to a host. */
let fonte: EventSource | null = null;
let ultima: boolean | null = null;

function contar(comRede: boolean): void {
  ultima = comRede;
  for (const ouvir of [...ouvintes]) ouvir(comRede);
}

/** In the browser the phone's network is its switch "Sem rede" on the server's page "Telefones". */
export function aoMudarRede(ouvir: (comRede: boolean) => void): () => void {
  // Outside a page there is no switch.
  if (!globalThis.location) return () => {};
  ouvintes.add(ouvir);
  queueMicrotask(() => ultima !== null && ouvintes.has(ouvir) && ouvir(ultima));
  if (!fonte) {
    fonte = new EventSource('/_rede');
    fonte.onmessage = ({ data }) => contar(data === 'true');
    fonte.onerror = () => contar(false);
  }
  return () => {
    ouvintes.delete(ouvir);
    if (ouvintes.size) return;
    fonte?.close();
    fonte = null;
    ultima = null;
  };
}
