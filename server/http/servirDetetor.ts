import { readFile } from 'node:fs/promises';
import type { ServerResponse } from 'node:http';
import { extname, join } from 'node:path';
import { CAMINHO_DO_DETETOR } from '@/platform/camara.tipos';
import { enviar } from './corpo';
import { ISOLADA, TIPOS } from './estaticos';

const PASTA = 'node_modules/@mediapipe/pose';
const FICHEIRO = /^pose\w*\.\w+$/;

/** The browser phone's pose detector with its model, straight from its package: the live camera needs no internet. */
export async function servirDetetor(res: ServerResponse, caminho: string): Promise<void> {
  const nome = caminho.slice(CAMINHO_DO_DETETOR.length);
  const bytes = FICHEIRO.test(nome) ? await readFile(join(PASTA, nome)).catch(() => null) : null;
  if (!bytes) return enviar(res, 404, 'Não existe.');
  enviar(res, 200, bytes, {
    'Content-Type': TIPOS[extname(nome)] ?? 'application/octet-stream',
    'Cache-Control': 'public, max-age=86400',
    ...ISOLADA,
  });
}
