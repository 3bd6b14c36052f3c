/**
 * Holds the app's one copy of a chosen clip. A copy that is replaced or let go is deleted at once, unless an upload
 * still reads it: then when that ends.
 */
export function guardaDoVideo(apagar: (uri: string) => void) {
  let guardado: string | null = null;
  let fechada = false;
  const emUso = new Set<string>();

  function arrumar(uri: string | null): void {
    if (uri && uri !== guardado && !emUso.has(uri)) apagar(uri);
  }
  function guardar(uri: string | null): void {
    const anterior = guardado;
    guardado = fechada ? null : uri;
    arrumar(anterior);
    arrumar(uri);
  }

  return {
    /** Takes this copy in place of the one before; null only lets that one go. */
    guardar,
    /** Keeps the copy for as long as `envio` runs. */
    async durante<R>(uri: string, envio: () => Promise<R>): Promise<R> {
      emUso.add(uri);
      try {
        return await envio();
      } finally {
        emUso.delete(uri);
        arrumar(uri);
      }
    },
    /**
     * Keeps clips until the returned function is called, as the screen closes. One that the picker hands over after
     * that is deleted as it comes.
     */
    abrir(): () => void {
      fechada = false;
      return () => {
        fechada = true;
        guardar(null);
      };
    },
  };
}
