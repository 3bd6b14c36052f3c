import Pusher from 'pusher-js';
import { vi } from 'vitest';
import type { Mundo } from '@/data/sync/tempestade/mundo.apoio';
import type { Processo } from '@/data/sync/tempestade/relogio.apoio';
import { CHAVE_DO_TEMPO_REAL } from '@/server/salas/tempoReal/chave';

/** As much of a WebSocket as the client uses. */
interface Socket {
  send(texto: string): void;
  close(): void;
  onopen?(): void;
  onmessage?(mensagem: { data: string }): void;
  onclose?(fecho: { code: number }): void;
}

/** A phone that vanishes closes nothing: the server hears of it when a ping goes unanswered. */
const ATE_DAR_PELA_FALTA_MS = 20_000;

/** The sockets between the real client and the server's real channels, in the weather of each phone's network. */
export function criarCanal({ relogio, rede, servico, acaso }: Mundo) {
  const servidor: Processo = { vivo: true, desvio: 0 };
  const processos = new Map<string, Processo>();
  const abertos = new Map<() => void, Processo>();

  /** One way of a socket: it delays, and keeps the order. */
  function via(telefone: Processo, para: Processo) {
    const passos: (() => void)[] = [];
    return (passo: () => void) => {
      passos.push(passo);
      relogio.em(rede.demora(telefone), () => passos.shift()?.(), para);
    };
  }

  function abrir(endereco: string): Socket {
    const processo = processos.get(new URL(endereco).hostname) as Processo;
    const [subir, descer] = [via(processo, servidor), via(processo, processo)];
    let ligacao: ReturnType<typeof servico.tempoReal.ligar> | undefined;
    const aberto = () => abertos.has(partir);
    const socket: Socket = {
      send: (texto) => subir(() => aberto() && ligacao?.receber(texto)),
      close: () => subir(() => partir(0)),
    };
    function partir(demoraMs = acaso.entre(0, ATE_DAR_PELA_FALTA_MS)): void {
      if (!abertos.delete(partir)) return;
      descer(() => socket.onclose?.({ code: 1006 }));
      relogio.em(demoraMs, () => ligacao?.acabou(), servidor);
    }
    abertos.set(partir, processo);
    subir(() => {
      if (!rede.temRede(processo)) partir(0);
      if (!aberto()) return;
      descer(() => aberto() && socket.onopen?.());
      ligacao = servico.tempoReal.ligar({
        enviar: (data) => descer(() => aberto() && socket.onmessage?.({ data })),
        cortar: () => partir(0),
      });
    });
    return socket;
  }
  vi.spyOn(Pusher.Runtime, 'createWebSocket').mockImplementation(abrir as never);
  // The library keeps every client, and with it the apps of the storms before.
  Pusher.instances.length = 0;
  Pusher.Runtime.getNetwork().unbind_all();

  return {
    /** The real-time settings of this phone's app. */
    definicoes(nome: string, processo: Processo) {
      const host = `${nome}.test`;
      processos.set(host, processo);
      return { key: CHAVE_DO_TEMPO_REAL, host, port: 80, scheme: 'http' } as const;
    },
    /** Breaks a phone's sockets; what was on its way is lost. */
    cortar(processo: Processo): void {
      for (const [partir, de] of abertos) if (de === processo) partir();
    },
  };
}
export type Canal = ReturnType<typeof criarCanal>;
