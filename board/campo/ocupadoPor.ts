import { type Elemento, endOf, isPiece, pointOf } from '@/catalogue/diagrama';
import { corpoDe } from '../geometria/noEcra';
import type { SafeBox } from '../geometria/templates';
import { caixaDoTexto } from '../pecas/caixaDoTexto';
import { desenhoDaPeca, type Olhar } from '../pecas/desenhoDaPeca';
import { fraseDaTrajetoria } from '../pecas/fraseDaTrajetoria';
import { caixaDe } from './vocabulario';

/**
 * How long the boxes along an arrow are, in scene units: one around a slanting arrow would take all the ground beside
 * it.
 */
const TROCO = 12;

/**
 * The boxes along a line, from above only: in the other views arrows fly over the places. A zone has none, since it is
 * drawn around what is in it, labels too.
 */
function aoLongoDe(e: Elemento, { f }: Olhar): SafeBox[] {
  if (f.view !== 'cima' || e.t === 'zone') return [];
  const [a, b] = [f.w2s(pointOf(e)), f.w2s(endOf(e))];
  const n = Math.ceil(Math.hypot(b.x - a.x, b.y - a.y) / TROCO);
  const em = (i: number) => ({ x: a.x + ((b.x - a.x) * i) / n, y: a.y + ((b.y - a.y) * i) / n });
  return Array.from({ length: n }, (_, i) => caixaDe([em(i), em(i + 1)]));
}

/** The boxes of an element that the pitch's labels keep clear of, in scene units: its words, and its body or line. */
export function ocupadoPor(e: Elemento, olhar: Olhar): SafeBox[] {
  if (!isPiece(e.t)) return [...fraseDaTrajetoria(e, olhar).map(caixaDoTexto), ...aoLongoDe(e, olhar)];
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
