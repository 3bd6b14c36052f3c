import type { Ficheiro } from '../http/entrada';

/** A drawing as if somebody had uploaded it. */
export const desenho = (svg: string): Ficheiro => ({
  nome: 'imagem.svg',
  tipo: 'image/svg+xml',
  base64: Buffer.from(svg).toString('base64'),
  tamanho: svg.length,
});
