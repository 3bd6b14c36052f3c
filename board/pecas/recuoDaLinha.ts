import { type Elemento, endOf, isLine, pointOf } from '@/catalogue/diagrama';
import { TRACO } from '../ferramentas/notacao';
import type { Frame } from '../geometria/frame';
import { entre } from '../geometria/medidas';
import { PONTA_POR_LARGURA } from './pontaDeSeta';

/** From above, in a piece's own units: those that a line would make unreadable. */
const RAIO: Partial<Record<string, number>> = { gk: 22, mate: 20, att: 19, joker: 20, coach: 18, ball: 10 };

/**
 * How much of a line's start is left out, in scene units. One that starts on a player or a ball lies over
 * it and would strike out its number, so it shows from the rim on. Its head always shows.
 */
export function recuoDaLinha(e: Elemento, passo: readonly Elemento[], f: Frame): number {
  if (f.view !== 'cima' || !isLine(e.t) || e.t === 'zone') return 0;
  const [a, b] = [f.w2s(pointOf(e)), f.w2s(endOf(e))];
  const comprimento = Math.hypot(b.x - a.x, b.y - a.y) || 1;
  const [ux, uy] = [(b.x - a.x) / comprimento, (b.y - a.y) / comprimento];
  const saidas = passo.map((peca) => {
    const raio = (RAIO[peca.t] ?? 0) * f.pieceScale(pointOf(peca));
    const { x, y } = f.w2s(pointOf(peca));
    const [aoLongo, deLado] = [(x - a.x) * ux + (y - a.y) * uy, (x - a.x) * uy - (y - a.y) * ux];
    return Math.hypot(aoLongo, deLado) < raio ? aoLongo + Math.sqrt(raio ** 2 - deLado ** 2) : 0;
  });
  return entre(Math.max(...saidas), 0, Math.max(0, comprimento - PONTA_POR_LARGURA * TRACO[e.t].largura));
}
