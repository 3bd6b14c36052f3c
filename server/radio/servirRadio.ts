import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { WebSocketServer } from 'ws';
import { destinoDe } from '../http/telefones';
import type { Radio } from './criarRadio';

/** Gives the browser phones their lines to the radio. It isn't their network: "Sem rede" doesn't touch it. */
export function servirRadio(radio: Radio) {
  const sockets = new WebSocketServer({ noServer: true, maxPayload: 64 * 1024 });
  return {
    ligar(req: IncomingMessage, ligacao: Duplex, inicio: Buffer): void {
      const { host = '', origin } = req.headers;
      const destino = destinoDe(host, '/');
      if (!destino?.produto || origin !== `http://${host}`) return void ligacao.destroy();
      sockets.handleUpgrade(req, ligacao, inicio, (socket) => {
        const fio = radio.abrirFio(destino.telefone, (sinal) => socket.send(JSON.stringify(sinal)));
        socket.on('message', (dados) => {
          try {
            const pedido = JSON.parse(String(dados));
            // Read later, in a timer, a wrong value would take the server down.
            if (pedido.faz === 'escrever' && typeof pedido.base64 !== 'string') throw new Error('No frame.');
            fio.enviar(pedido);
          } catch {
            socket.terminate();
          }
        });
        socket.on('error', () => socket.terminate());
        socket.on('close', fio.fechar);
      });
    },
    parar(): void {
      for (const socket of sockets.clients) socket.terminate();
    },
  };
}
