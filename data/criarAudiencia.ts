/**
 * Those who want to hear of something: `ouvir` adds a listener and gives what removes it, `avisar` tells them all. One
 * who comes while they are told hears of it too, one who leaves no longer does, and a failure reaches whoever tells.
 */
export function criarAudiencia<Dados extends unknown[] = []>() {
  const ouvintes = new Set<(...dados: Dados) => void>();
  return {
    ouvir(ouvinte: (...dados: Dados) => void): () => void {
      ouvintes.add(ouvinte);
      return () => void ouvintes.delete(ouvinte);
    },
    avisar(...dados: Dados): void {
      for (const ouvinte of ouvintes) ouvinte(...dados);
    },
  };
}
