import { type Elemento, isPiece } from '@/catalogue/diagrama';
import type { SafeBox } from '../geometria/templates';
import { desenhoDaPeca, type Olhar } from '../pecas/desenhoDaPeca';
import { fraseDaTrajetoria } from '../pecas/fraseDaTrajetoria';
import { caixaDoTexto } from './rotulos';

/** About what a piece covers, in its own units. A front view's labels name the places behind the pieces, and stay there. */
const CORPO = {
  cima: [{ x0: -20, y0: -20, x1: 20, y1: 20 }],
  frente: [],
  persp: [{ x0: -29, y0: -110, x1: 29, y1: 6 }],
};

/** The boxes of an element that the pitch's labels keep clear of, in scene units: its words and its body. */
export function ocupadoPor(e: Elemento, olhar: Olhar): SafeBox[] {
  if (!isPiece(e.t)) return fraseDaTrajetoria(e, olhar).map(caixaDoTexto);
  const { x, y, escala, figura, palavras } = desenhoDaPeca(e, olhar);
  return [...(figura.length > 0 ? CORPO[olhar.f.view] : []), ...palavras.map(caixaDoTexto)].map((caixa) => ({
    x0: x + caixa.x0 * escala,
    y0: y + caixa.y0 * escala,
    x1: x + caixa.x1 * escala,
    y1: y + caixa.y1 * escala,
  }));
}
