import type { IncomingMessage, ServerResponse } from 'node:http';
import { MAX_BYTES } from '@/pose/servico/validarVideo';
import { Recusa } from './recusa';
import { Conteudo, decodificar } from './rota';
import { troco } from './troco';

/**
 * The most bytes that a request may have. A clip slightly over its own limit still fits, so that its sender is told
 * that limit.
 */
const LIMITE = MAX_BYTES + 4 * 1024 * 1024;
/** Far more nesting than any record has; much deeper JSON can be read, but not written again. */
const NIVEIS = 64;

/** The body of a request as a record: of JSON, of a form, or of a multipart form with its files. */
export async function lerCorpo(req: IncomingMessage): Promise<unknown> {
  const pedacos: Buffer[] = [];
  let tamanho = 0;
  for await (const pedaco of req) {
    tamanho += pedaco.length;
    if (tamanho > LIMITE) throw new Recusa(413, 'O ficheiro é demasiado grande.');
    pedacos.push(pedaco);
  }
  if (!tamanho) return undefined;
  const bytes = Buffer.concat(pedacos);
  const tipo = req.headers['content-type'] ?? '';
  if (/^(multipart\/form-data|application\/x-www-form-urlencoded)/.test(tipo)) return lerFormulario(bytes, tipo);
  return lerJson(bytes);
}

const passaDe = (valor: unknown, niveis: number): boolean =>
  typeof valor === 'object' &&
  valor !== null &&
  (niveis === 0 || Object.values(valor).some((v) => passaDe(v, niveis - 1)));

function lerJson(bytes: Buffer): unknown {
  let lido: unknown;
  try {
    lido = JSON.parse(bytes.toString('utf8'));
  } catch {
    throw new Recusa(400, 'O pedido não é JSON.');
  }
  if (passaDe(lido, NIVEIS)) throw new Recusa(422, 'O pedido tem demasiados níveis.');
  return lido;
}

async function lerFormulario(bytes: Buffer, tipo: string): Promise<Record<string, unknown>> {
  const partes = await new Response(new Uint8Array(bytes), { headers: { 'content-type': tipo } })
    .formData()
    .catch(() => {
      throw new Recusa(400, 'O formulário não se consegue ler.');
    });
  const lidas: Record<string, unknown> = {};
  for (const [nome, valor] of partes as unknown as Iterable<[string, string | File]>) {
    lidas[nome] =
      typeof valor === 'string'
        ? valor
        : {
            // Android sends a file's name percent-encoded.
            nome: decodificar(valor.name),
            tipo: valor.type,
            tamanho: valor.size,
            base64: Buffer.from(await valor.arrayBuffer()).toString('base64'),
          };
  }
  return lidas;
}

export function enviar(
  res: ServerResponse,
  estado: number,
  corpo: Buffer | string,
  cabecalhos: Record<string, string> = {},
): void {
  res.writeHead(estado, {
    'X-Content-Type-Options': 'nosniff',
    ...cabecalhos,
    'Content-Length': String(Buffer.byteLength(corpo)),
    // A browser repeats by itself what gets no answer on a connection that was used before, and would hide a lost reply.
    Connection: 'close',
  });
  res.end(corpo);
}

export const enviarJson = (res: ServerResponse, estado: number, corpo: unknown) =>
  enviar(res, estado, corpo === undefined ? '' : JSON.stringify(corpo), {
    'Content-Type': 'application/json; charset=utf-8',
    'Cache-Control': 'no-store',
  });

/** Sends what a route gave: a picture, a document or a clip as it is, all else as JSON. */
export function enviarResposta(res: ServerResponse, { estado, corpo }: { estado: number; corpo: unknown }): void {
  if (corpo instanceof Conteudo) enviarConteudo(res, corpo);
  else enviarJson(res, estado, corpo);
}

/** Sends the whole content, or the range that was asked for: without ranges a player can't seek. */
function enviarConteudo(res: ServerResponse, { tipo, bytes, cabecalhos: proprios }: Conteudo): void {
  // Nothing of a child's clip may stay in a cache.
  const cache = tipo.startsWith('video/') ? 'no-store' : 'private, no-cache';
  const cabecalhos = { 'Content-Type': tipo, 'Cache-Control': cache, 'Accept-Ranges': 'bytes', ...proprios };
  const pedido = troco(res.req.headers.range, bytes.length);
  if (!pedido) enviar(res, 200, bytes, cabecalhos);
  else if (pedido === 'fora') enviar(res, 416, '', { 'Content-Range': `bytes */${bytes.length}` });
  else {
    const { de, ate } = pedido;
    const parte = `bytes ${de}-${ate}/${bytes.length}`;
    enviar(res, 206, bytes.subarray(de, ate + 1), { ...cabecalhos, 'Content-Range': parte });
  }
}
