import type { Frame } from '../geometria/frame';
import { VB_H, VB_W } from '../geometria/medidas';
import { caminho } from './primitiva';

const MARGEM = 200;

function multiplos(passo: number, a: number, b: number) {
  const primeiro = Math.ceil(a / passo);
  return Array.from({ length: Math.floor(b / passo) - primeiro + 1 }, (_, i) => (primeiro + i) * passo);
}

/** The ground grid over the drawing and a margin around it, as path data; empty outside the top view. */
export function caminhoDaGrelha(f: Frame) {
  const passo = f.gridStep();
  if (!passo) return '';
  const [x0, y0] = f.s2w({ x: -MARGEM, y: -MARGEM });
  const [x1, y1] = f.s2w({ x: VB_W + MARGEM, y: VB_H + MARGEM });
  return [
    ...multiplos(passo, x0, x1).map((x) => caminho([f.w2s([x, y0]), f.w2s([x, y1])])),
    ...multiplos(passo, y0, y1).map((y) => caminho([f.w2s([x0, y]), f.w2s([x1, y])])),
  ].join('');
}
