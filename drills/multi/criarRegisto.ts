import { abrirSalaOffline, largarSalaOffline } from '@/data/store';

type Nota = (roomId: string) => Promise<void>;

/** A Bluetooth room's record for the server. It opens only when the link stands; what is noted before that waits. */
export function criarRegisto(falhou: (erro: unknown) => void) {
  const emEspera: Nota[] = [];
  let gravado: Promise<string> | null = null;
  const anotar = (nota: Nota) => {
    if (gravado)
      gravado = gravado.then((id) =>
        nota(id)
          .catch(falhou)
          .then(() => id),
      );
    else emEspera.push(nota);
  };
  return {
    anotar,
    async abrir(sala: Parameters<typeof abrirSalaOffline>[0]): Promise<void> {
      gravado = abrirSalaOffline(sala);
      for (const nota of emEspera.splice(0)) anotar(nota);
      await gravado;
    },
    /** The record's id, once all that was noted is written. */
    sala: () => gravado ?? Promise.reject(new Error('A sala ainda não está registada.')),
    /** Lets the sync have the room, once all that was noted is written. */
    largar: async () => gravado?.then(largarSalaOffline),
  };
}
export type Registo = ReturnType<typeof criarRegisto>;
