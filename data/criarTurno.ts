/**
 * Makes a function that runs one thing after another, in the order of its calls. Each caller gets the result or the
 * failure of its own steps, and a failure holds up nobody.
 */
export function criarTurno() {
  let ultimo: Promise<unknown> = Promise.resolve();
  return <T>(passos: () => Promise<T>): Promise<T> => {
    const feito = ultimo.then(() => passos());
    ultimo = feito.catch(() => {});
    return feito;
  };
}
