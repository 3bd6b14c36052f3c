import { type Elemento, isPiece } from '@/catalogue/diagrama';
import { corpoDe } from '../geometria/noEcra';
import type { SafeBox } from '../geometria/templates';
import { caixaDoTexto } from '../pecas/caixaDoTexto';
import { desenhoDaPeca, type Olhar } from '../pecas/desenhoDaPeca';
import { fraseDaTrajetoria } from '../pecas/fraseDaTrajetoria';

/** The boxes of an element that the pitch's labels keep clear of, in scene units: its words and its body. */
export function ocupadoPor(e: Elemento, olhar: Olhar): SafeBox[] {
  if (!isPiece(e.t)) return fraseDaTrajetoria(e, olhar).map(caixaDoTexto);
  const { x, y, escala, figura, palavras } = desenhoDaPeca(e, olhar);
  const { view } = olhar.f;
  // A front view's labels name the places behind the pieces, and stay there.
  const corpo = figura.length > 0 && view !== 'frente' ? [corpoDe(e.t, view)] : [];
  return [...corpo, ...palavras.map(caixaDoTexto)].map((caixa) => ({
    x0: x + caixa.x0 * escala,
    y0: y + caixa.y0 * escala,
    x1: x + caixa.x1 * escala,
    y1: y + caixa.y1 * escala,
  }));
}
