/**
 * Writes a row at once when it is at rest. Whatever comes while it is being written goes together in one next write, so
 * however fast somebody types, the store is never more than two writes behind. `juntar` is for fields that hold several
 * things.
 */
export function juntarEscritas<C extends object>(
  gravar: (id: string, campos: C) => Promise<void>,
  juntar = (antes: C, agora: C): C => ({ ...antes, ...agora }),
) {
  const ultimas = new Map<string, Promise<void>>();
  const aEspera = new Map<string, C>();

  function gravarOQueEspera(id: string): Promise<void> {
    const campos = aEspera.get(id) as C;
    aEspera.delete(id);
    return gravar(id, campos);
  }

  return {
    /** Settles with the write that carries these fields. */
    escrever(id: string, campos: C): Promise<void> {
      const antes = ultimas.get(id);
      const jaEspera = aEspera.get(id);
      aEspera.set(id, jaEspera ? juntar(jaEspera, campos) : campos);
      if (antes && jaEspera) return antes;
      const seguir = () => gravarOQueEspera(id);
      const escrita = antes ? antes.then(seguir, seguir) : seguir();
      const largar = () => ultimas.get(id) === escrita && ultimas.delete(id);
      ultimas.set(id, escrita);
      escrita.then(largar, largar);
      return escrita;
    },
    /** When all that was asked for until now has ended, well or not. */
    acabadas: () => Promise.allSettled(ultimas.values()),
  };
}
