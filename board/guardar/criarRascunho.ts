import type { DesenhoPorGravar } from '@/data/store';
import type { Envio } from './criarEnvio';

/** Where the phone keeps what is drawn and isn't saved, in case the app is ended. */
export interface Gaveta {
  ler(): Promise<DesenhoPorGravar | null>;
  guardar(desenho: DesenhoPorGravar | null): void;
}

/** Keeps what is drawn until the server has it, or the coach leaves without it. */
export function criarRascunho(gaveta: Gaveta, envio: Envio) {
  let largado = false;

  /** Gives up what isn't saved, but for what "Gravar" was pressed for: that still goes to the server. */
  function largar(): void {
    largado = true;
    const pedido = envio.pedido();
    gaveta.guardar(pedido === null ? null : envio.porGravar(pedido));
  }

  return {
    ler: gaveta.ler,
    largar,
    /** Takes the drawing after each change and each save; null when there is nothing to keep of it. */
    guardar(texto: string | null): void {
      // After the coach has left, this call comes from a save that was still running then. If it found no network, the
      // phone keeps what was to be saved, and nothing that was drawn since.
      if (largado) largar();
      else gaveta.guardar(texto === null ? null : envio.porGravar(texto));
    },
  };
}
