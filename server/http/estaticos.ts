import { readFile } from 'node:fs/promises';
import { extname, join, normalize, sep } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';

export const TIPOS: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.wasm': 'application/wasm',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
  '.woff2': 'font/woff2',
  '.mp3': 'audio/mpeg',
  '.wav': 'audio/wav',
  '.mp4': 'video/mp4',
};
const COMPRIME = /\.(html|js|css|json|map|wasm|svg|ttf|ico)$/;
/** The bundler writes a hash of the content into these names. */
const COM_RESUMO = /[.-][0-9a-f]{20,}\.\w+$/;

/** The browser's SQLite needs a page that shares nothing with other addresses. */
export const ISOLADA = {
  'Cross-Origin-Opener-Policy': 'same-origin',
  'Cross-Origin-Embedder-Policy': 'credentialless',
  'Cross-Origin-Resource-Policy': 'same-origin',
};

const emGzip = promisify(gzip);
const emBrotli = promisify(brotliCompress);

interface Entregue {
  estado: number;
  cabecalhos: Record<string, string>;
  corpo: Buffer | string;
}

/** The files of the browser build in `pasta`, each compressed once; the build may be replaced while it is served. */
export function criarEstaticos(pasta: string) {
  const comprimidos = new Map<string, Promise<Buffer>>();

  async function lerFicheiro(caminho: string): Promise<Buffer | null> {
    const ficheiro = normalize(join(pasta, caminho));
    if (!ficheiro.startsWith(normalize(pasta) + sep)) return null;
    return readFile(ficheiro).catch(() => null);
  }

  function comprimir(bytes: Buffer, como: 'br' | 'gzip'): Promise<Buffer> {
    return como === 'gzip' ? emGzip(bytes) : emBrotli(bytes, { params: { [constants.BROTLI_PARAM_QUALITY]: 5 } });
  }

  return async function entregar(caminho: string, aceita: string, preparar: PrepararPagina): Promise<Entregue> {
    const pedido = caminho === '/' ? null : await lerFicheiro(caminho);
    const nome = pedido ? caminho : '/index.html';
    if (!pedido && extname(caminho) && extname(caminho) !== '.html') {
      return { estado: 404, cabecalhos: { 'Content-Type': 'text/plain; charset=utf-8' }, corpo: 'Não existe.' };
    }
    const bytes = pedido ?? (await lerFicheiro('/index.html'));
    if (!bytes) {
      const corpo = 'A app ainda não foi construída para o browser: falta a pasta com o index.html.';
      return { estado: 503, cabecalhos: { 'Content-Type': 'text/plain; charset=utf-8' }, corpo };
    }
    const cabecalhos: Record<string, string> = {
      'Content-Type': TIPOS[extname(nome)] ?? 'application/octet-stream',
      'Cache-Control': COM_RESUMO.test(nome) ? 'public, max-age=31536000, immutable' : 'no-cache',
      ...ISOLADA,
      Vary: 'Accept-Encoding',
    };
    if (nome === '/index.html') {
      return { estado: 200, cabecalhos, corpo: preparar(bytes.toString('utf8')) };
    }
    const como = aceita.includes('br') ? 'br' : aceita.includes('gzip') ? 'gzip' : null;
    if (!como || !COMPRIME.test(nome)) return { estado: 200, cabecalhos, corpo: bytes };
    const chave = `${como} ${nome} ${bytes.length}`;
    let feito = COM_RESUMO.test(nome) ? comprimidos.get(chave) : undefined;
    if (!feito) {
      feito = comprimir(bytes, como);
      if (COM_RESUMO.test(nome)) comprimidos.set(chave, feito);
    }
    return { estado: 200, cabecalhos: { ...cabecalhos, 'Content-Encoding': como }, corpo: await feito };
  };
}

/** Writes into the app's page what is this phone's own. */
export type PrepararPagina = (pagina: string) => string;

/** The native manifest, which on a phone is part of the installed app. */
export interface Manifesto {
  name: string;
  version: string;
  extra: Record<string, unknown>;
}

export function comManifesto(pagina: string, manifesto: Manifesto): string {
  const seguro = JSON.stringify(JSON.stringify(manifesto)).replaceAll('<', '\\u003c');
  return pagina
    .replace('<head>', () => `<head><script>globalThis.__MANIFESTO__ = ${seguro}</script>`)
    .replace(/<title>[^<]*/, () => `<title>${manifesto.name.replaceAll('<', '')}`);
}
