import { type IncomingMessage, request, type ServerResponse } from 'node:http';
import { connect } from 'node:net';
import type { Duplex } from 'node:stream';
import { text } from 'node:stream/consumers';
import { enviar } from './corpo';
import { ISOLADA, type PrepararPagina } from './estaticos';
import { destinoDe } from './telefones';

/** Where an open page notices that this server has started again: it then loads anew, with the channel to the bundler. */
const SINAL = '/_vivo';
const OUVIR_O_SINAL = `<script>{
  let antes = false;
  new EventSource('${SINAL}').onopen = () => (antes ? location.reload() : (antes = true));
}</script>`;

/**
 * The app straight from the bundler, which builds what changes while it runs. The pages come under the phones' own
 * addresses, each with its phone's manifest.
 */
export function criarAoVivo(porta: number) {
  const bundler = { host: '127.0.0.1', port: porta };
  const ligados = new Set<Duplex>();

  /** A request's headers for the bundler, which answers only pages of its own address. */
  const cabecalhosDe = ({ headers: { host, origin, ...resto } }: IncomingMessage) => ({
    ...resto,
    host: `localhost:${porta}`,
  });

  function entregar(req: IncomingMessage, res: ServerResponse, preparar: PrepararPagina): void {
    if (req.url === SINAL) {
      res.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store' }).flushHeaders();
      return;
    }
    const headers = { ...cabecalhosDe(req), 'accept-encoding': 'identity' };
    const pedido = request({ ...bundler, method: req.method, path: req.url, headers }, async (resposta) => {
      const { statusCode: estado = 502, headers: cabecalhos } = resposta;
      if (!cabecalhos['content-type']?.startsWith('text/html')) {
        res.writeHead(estado, { ...cabecalhos, ...ISOLADA });
        return resposta.pipe(res);
      }
      const pagina = preparar(await text(resposta)) + OUVIR_O_SINAL;
      enviar(res, estado, pagina, { 'Content-Type': 'text/html; charset=utf-8', ...ISOLADA });
    });
    pedido.on('error', () => enviar(res, 502, 'O construtor da app não responde.'));
    req.pipe(pedido);
  }

  /** The channel on which the bundler tells an open page what has changed. */
  function ligar(req: IncomingMessage, telefone: Duplex, inicio: Buffer): void {
    const { host = '', origin } = req.headers;
    if (!destinoDe(host, '/')?.produto || origin !== `http://${host}`) return void telefone.destroy();
    const canal = connect(bundler, () => {
      const cabecalhos = Object.entries(cabecalhosDe(req)).map(([nome, valor]) => `${nome}: ${valor}`);
      canal.write([`GET ${req.url} HTTP/1.1`, ...cabecalhos, '', ''].join('\r\n'));
      canal.write(inicio);
      canal.pipe(telefone).pipe(canal);
    });
    ligados.add(telefone);
    telefone.on('close', () => {
      ligados.delete(telefone);
      canal.destroy();
    });
    canal.on('close', () => telefone.destroy());
    for (const ponta of [canal, telefone]) ponta.on('error', () => ponta.destroy());
  }

  return {
    entregar,
    ligar,
    parar() {
      for (const telefone of ligados) telefone.destroy();
    },
  };
}
