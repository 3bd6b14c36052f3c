import { readFile } from 'node:fs/promises';
import { extname, join, normalize, sep } from 'node:path';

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
/** The bundler writes a hash of the content into these names. */
const COM_RESUMO = /[.-][0-9a-f]{20,}\.\w+$/;

/** The browser's SQLite needs a page that shares nothing with other addresses. */
export const ISOLADA = {
  'Cross-Origin-Opener-Policy': 'same-origin',
  'Cross-Origin-Embedder-Policy': 'credentialless',
  'Cross-Origin-Resource-Policy': 'same-origin',
};

interface Entregue {
  estado: number;
  cabecalhos: Record<string, string>;
  corpo: Buffer | string;
}

/**
 * The files of the browser build in `pasta`, which may be replaced while it is served. Whoever asks is on this computer,
 * where compressing takes longer than sending.
 */
export function criarEstaticos(pasta: string) {
  async function lerFicheiro(caminho: string): Promise<Buffer | null> {
    const ficheiro = normalize(join(pasta, caminho));
    if (!ficheiro.startsWith(normalize(pasta) + sep)) return null;
    return readFile(ficheiro).catch(() => null);
  }

  return async function entregar(caminho: string, preparar: PrepararPagina): Promise<Entregue> {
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
    };
    return { estado: 200, cabecalhos, corpo: nome === '/index.html' ? preparar(bytes.toString('utf8')) : bytes };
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
