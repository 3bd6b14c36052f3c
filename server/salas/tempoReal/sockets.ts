import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { type WebSocket, WebSocketServer } from 'ws';
import { destinoDe, type Telefones } from '../../http/telefones';
import { type Canais, trama } from './canais';
import { CHAVE_DO_TEMPO_REAL } from './chave';

const CHAVE_DESCONHECIDA = 4001;
/** A phone that walks out of reach closes nothing: only a ping without an answer tells of it. */
const PING_MS = 10_000;
const MAIOR_MENSAGEM = 10_000;

/** Runs steps after their delays, none before one that was given earlier: a socket keeps its order. */
function emFila() {
  const passos: (() => void)[] = [];
  return (atrasoMs: number, passo: () => void): void => {
    if (!atrasoMs && !passos.length) passo();
    else {
      passos.push(passo);
      setTimeout(() => passos.shift()?.(), atrasoMs);
    }
  };
}

/** The channels over WebSocket, each socket under the network conditions of its phone. */
export function criarSockets(canais: Canais, telefones: Telefones) {
  const servidor = new WebSocketServer({ noServer: true, clientTracking: false, maxPayload: MAIOR_MENSAGEM });
  const abertos = new Map<WebSocket, string>();

  telefones.aoMudar((mudado, { semRede }) => {
    for (const [socket, telefone] of abertos) if (semRede && telefone === mudado) socket.terminate();
  });

  function servir(socket: WebSocket, telefone: string): void {
    const [aChegar, aSair] = [emFila(), emFila()];
    const chega = (passo: () => void) => aChegar(telefones.demora(telefone, 'atrasoMs'), passo);
    const ligacao = canais.ligar({
      enviar: (texto) => aSair(telefones.demora(telefone, 'respostaMs'), () => socket.send(texto)),
      cortar: () => socket.terminate(),
    });
    let respondeu = true;
    const pings = setInterval(() => {
      if (respondeu) socket.ping();
      else socket.terminate();
      respondeu = false;
    }, PING_MS);
    abertos.set(socket, telefone);
    socket.on('pong', () => {
      respondeu = true;
    });
    socket.on('message', (mensagem) => chega(() => ligacao.receber(String(mensagem))));
    socket.on('close', () => {
      clearInterval(pings);
      abertos.delete(socket);
      chega(ligacao.acabou);
    });
  }

  return {
    /** Takes a request for a socket, unless its address is not the channels'. */
    aceitar(req: IncomingMessage, ponta: Duplex, inicio: Buffer): boolean {
      const { host = '', origin } = req.headers;
      const destino = destinoDe(host, req.url?.split('?')[0] ?? '');
      if (!destino?.caminho.startsWith('/app/')) return false;
      // A browser lets any page open a socket to this computer, but says which page it is.
      const deOutraPagina = origin !== undefined && origin !== `http://${host}`;
      if (deOutraPagina || telefones.condicoes(destino.telefone).semRede) {
        ponta.destroy();
        return true;
      }
      servidor.handleUpgrade(req, ponta, inicio, (socket) => {
        socket.on('error', () => socket.terminate());
        if (destino.caminho === `/app/${CHAVE_DO_TEMPO_REAL}`) return servir(socket, destino.telefone);
        socket.send(trama('pusher:error', { code: CHAVE_DESCONHECIDA, message: 'Esta chave não é deste servidor.' }));
        socket.close(CHAVE_DESCONHECIDA);
      });
      return true;
    },
    parar(): void {
      for (const socket of abertos.keys()) socket.terminate();
    },
  };
}
