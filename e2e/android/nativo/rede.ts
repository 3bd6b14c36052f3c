/*
 * Carries the app's network traffic over real connections and hands the results back in the form
 * each native module uses. Requests of both fetch and XMLHttpRequest go through pedir, which reads
 * the whole answer before anything is passed on. The first fills a response object, the second
 * sends device events. Sockets don't pass through pedir: they stay open, are kept by the app's id
 * and send events as things happen.
 */
import { WebSocket } from 'ws';
import { type Aparelho, Emissor, inerte } from './aparelho';

type Cabecalhos = [string, string][];

/** A real request, read to its end. */
export function pedir({ trabalhar }: Aparelho, url: string, pedido: RequestInit) {
  // Reading the body belongs to the work as well, so the phone isn't at rest between the headers
  // and the last byte. An HTTP error such as 404 resolves like a success; a failed connection
  // rejects.
  return trabalhar(async () => {
    const headers = new Headers(pedido.headers);
    // Replaces a User-Agent that the app may have set.
    headers.set('User-Agent', 'okhttp/4');
    const resposta = await fetch(url, { ...pedido, headers });
    return {
      status: resposta.status,
      cabecalhos: [...resposta.headers],
      corpo: Buffer.from(await resposta.arrayBuffer()),
    };
  });
}

/** The native side of `fetch`. */
export function expoFetch(aparelho: Aparelho) {
  // The app's class overrides these and reads them through `super`, so they must be getters and methods.
  class NativeResponse extends Emissor {
    /**
     * Empty until start has finished. Before that, status, headers and text are undefined and
     * arrayBuffer gives no bytes.
     */
    recebida?: Awaited<ReturnType<typeof pedir>>;
    get status() {
      return this.recebida?.status;
    }
    get _rawHeaders() {
      return this.recebida?.cabecalhos;
    }
    async text() {
      return this.recebida?.corpo.toString();
    }
    async arrayBuffer() {
      // Copies the bytes, because the memory under a Buffer can be larger than its content and
      // shared with others.
      return Uint8Array.from(this.recebida?.corpo ?? []).buffer;
    }
  }

  class NativeRequest {
    readonly controlo = new AbortController();
    constructor(readonly resposta: NativeResponse) {}

    async start(url: string, { method, headers }: { method: string; headers: Cabecalhos }, corpo: Uint8Array | null) {
      const body = corpo && Buffer.from(corpo);
      // The app makes the response first and hands it to the request, which fills it here. Calling
      // cancel aborts the signal, and the fetch then rejects.
      this.resposta.recebida = await pedir(aparelho, url, { method, headers, body, signal: this.controlo.signal });
    }
    cancel = () => this.controlo.abort();
  }

  return { NativeResponse, NativeRequest };
}

type Parte = { headers: Record<string, string> | Cabecalhos; string?: string; uri?: string };
const FRONTEIRA = 'fronteira';

/** Each part goes with the headers that the app gave it. */
function formulario({ disco }: Aparelho, partes: Parte[]) {
  const pedacos = partes.flatMap(({ headers, string, uri = '' }) => {
    // A text wins over an address, even an empty text. A file must be on the phone's disk, or the
    // form isn't sent at all.
    const conteudo = string ?? disco.cache.get(uri)?.conteudo;
    if (conteudo === undefined) throw new Error(`There is no ${uri}`);
    const linhas = (Array.isArray(headers) ? headers : Object.entries(headers)).map((par) => par.join(': '));
    // The two empty strings make the join end in two line breaks: one closes the last header, the
    // other is the blank line that multipart wants before the content.
    return [[`--${FRONTEIRA}`, ...linhas, '', ''].join('\r\n'), conteudo, '\r\n'];
  });
  // Each piece becomes bytes by itself, so a picture is never turned into text on the way. The
  // boundary is fixed, so no content may hold it on a line of its own.
  const corpo = Buffer.concat([...pedacos, `--${FRONTEIRA}--\r\n`].map((pedaco) => Buffer.from(pedaco)));
  // fetch takes the Content-Type, with its boundary, from the Blob unless the headers already name
  // one.
  return new Blob([corpo], { type: `multipart/form-data; boundary=${FRONTEIRA}` });
}

/** The native side of `XMLHttpRequest`. */
export const networking = (aparelho: Aparelho) => ({
  ...inerte('addListener', 'removeListeners', 'abortRequest'),
  sendRequest(
    method: string,
    url: string,
    id: number,
    headers: Cabecalhos,
    dados?: { string?: string; formData?: Parte[] },
  ) {
    const body = dados?.formData ? formulario(aparelho, dados.formData) : dados?.string;
    pedir(aparelho, url, { method, headers, body }).then(
      ({ status, cabecalhos, corpo }) => {
        // The order matters: response, data, then completion, each led by the id by which the app
        // finds its request. A failure sends just the completion, with the error as text where
        // success has null.
        aparelho.emitir('didReceiveNetworkResponse', [id, status, Object.fromEntries(cabecalhos), url]);
        aparelho.emitir('didReceiveNetworkData', [id, corpo.toString()]);
        aparelho.emitir('didCompleteNetworkResponse', [id, null]);
      },
      (erro) => aparelho.emitir('didCompleteNetworkResponse', [id, String(erro)]),
    );
  },
});

/** The native side of `WebSocket`. */
export function webSocket({ emitir, aoTerminar }: Aparelho) {
  const abertos = new Map<number, WebSocket>();
  return {
    ...inerte('addListener', 'removeListeners'),
    connect(url: string, protocolos: string[] | null, _opcoes: unknown, id: number) {
      // Android names the socket's own address as its origin.
      const socket = new WebSocket(url, [...(protocolos ?? [])], {
        origin: new URL(url.replace(/^ws/, 'http')).origin,
      });
      abertos.set(id, socket);
      // Cuts the connection without a closing handshake, so no socket outlives the phone.
      aoTerminar(() => socket.terminate());
      socket.on('open', () => emitir('websocketOpen', { id, protocol: socket.protocol }));
      socket.on('message', (dados) => emitir('websocketMessage', { id, type: 'text', data: String(dados) }));
      socket.on('close', (code, razao) => emitir('websocketClosed', { id, code, reason: String(razao) }));
      socket.on('error', ({ message }) => emitir('websocketFailed', { id, message }));
    },
    // An id that was never connected is passed over in silence, here and in close.
    send: (texto: string, id: number) => abertos.get(id)?.send(texto),
    close: (codigo: number, razao: string, id: number) => abertos.get(id)?.close(codigo, razao),
  };
}
