/** Does something again and again, until the function that it returns is called. */
export function repetir(ms: number, fazer: () => void): () => void {
  const passo = () => {
    espera = setTimeout(passo, ms);
    fazer();
  };
  let espera = setTimeout(passo, ms);
  return () => clearTimeout(espera);
}
