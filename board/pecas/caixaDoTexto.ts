/*
 * Estimates the rectangle that a text covers from its width, size and anchor.
 */
import { larguraDoTexto } from '@/ui/larguraDoTexto';
import type { SafeBox } from '../geometria/templates';
import type { Texto } from './primitiva';

const ANTES_DA_ANCORA = { start: 0, middle: 0.5, end: 1 };

export function caixaDoTexto({ x = 0, y, txt, tam, anchor = 'middle' }: Texto): SafeBox {
  const largura = larguraDoTexto(txt, tam);
  const x0 = x - largura * ANTES_DA_ANCORA[anchor];
  // y is the baseline: size 10 at y 50 spans 42 to 52.
  return { x0, y0: y - 0.8 * tam, x1: x0 + largura, y1: y + 0.2 * tam };
}
