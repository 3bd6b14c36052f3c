import { type Elemento, isPiece } from '@/catalogue/diagrama';
import type { SafeBox } from '../geometria/templates';
import { caixaDoTexto } from '../pecas/caixaDoTexto';
import { desenhoDaPeca, type Olhar } from '../pecas/desenhoDaPeca';
import { fraseDaTrajetoria } from '../pecas/fraseDaTrajetoria';

const emVolta = (x: number, y = x): SafeBox[] => [{ x0: -x, y0: -y, x1: x, y1: y }];

/** What is larger than a player from above, whichever way it is turned. */
const DE_CIMA: Readonly<Record<string, SafeBox[]>> = {
  minigoal: emVolta(16, 27),
  goal: emVolta(80, 33),
  ladder: emVolta(53, 18),
  mat: emVolta(27, 20),
};

/** About what a piece covers, in its own units. A front view's labels name the places behind the pieces, and stay there. */
const CORPO = {
  cima: (t: string) => DE_CIMA[t] ?? emVolta(20),
  frente: () => [],
  persp: () => [{ x0: -29, y0: -110, x1: 29, y1: 6 }],
};

/** The boxes of an element that the pitch's labels keep clear of, in scene units: its words and its body. */
export function ocupadoPor(e: Elemento, olhar: Olhar): SafeBox[] {
  if (!isPiece(e.t)) return fraseDaTrajetoria(e, olhar).map(caixaDoTexto);
  const { x, y, escala, figura, palavras } = desenhoDaPeca(e, olhar);
  return [...(figura.length > 0 ? CORPO[olhar.f.view](e.t) : []), ...palavras.map(caixaDoTexto)].map((caixa) => ({
    x0: x + caixa.x0 * escala,
    y0: y + caixa.y0 * escala,
    x1: x + caixa.x1 * escala,
    y1: y + caixa.y1 * escala,
  }));
}
