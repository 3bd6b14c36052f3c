let ultimo: Promise<unknown> = Promise.resolve();

/**
 * One sync run at a time, whoever asks. The steps start after whatever is under way, so they carry the caller's own
 * change, and the caller gets their result.
 */
export function noSeuTurno<T>(passos: () => Promise<T>): Promise<T> {
  const feito = ultimo.then(passos, passos);
  ultimo = feito.catch(() => {});
  return feito;
}
