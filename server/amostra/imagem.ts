import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Ficheiro } from '../http/entrada';

/** The sample people who have a photo. */
export const COM_FOTO = ['ana', 'tomas', 'leonor', 'matilde', 'ines'] as const;

/** A picture of `imagens/` as if somebody had uploaded it. They are PNG: the phone's image view doesn't decode SVG. */
export function imagemDaAmostra(nome: (typeof COM_FOTO)[number] | 'emblema' | 'cartao'): Ficheiro {
  const bytes = readFileSync(join(__dirname, 'imagens', `${nome}.png`));
  return { nome: `${nome}.png`, tipo: 'image/png', base64: bytes.toString('base64'), tamanho: bytes.length };
}
