/*
 * Builds the dashed triangle from a ground point to both posts, its line to the goal's centre, and
 * a labelled ring on that line; without posts there is nothing to draw.
 */
import { NOTACAO } from '../ferramentas/notacao';
import { FIG_UNIT } from '../geometria/frame';
import { type NoEcra, tamanhoLegivel } from '../geometria/noEcra';
import { disco, forma, letras, risco } from './formas';
import { caminho, type Primitiva } from './primitiva';

/** What the goal looks like from (x, y), with the place where the goalkeeper cuts the angle. */
export function coneDeAngulo(x: number, y: number, ecra: NoEcra): Primitiva[] {
  const { f } = ecra;
  const postes = f.posts();
  if (!postes) return [];
  const vertice = f.w2s([x, y]);
  // The ring sits 4.5 units from the goal, but at most 34 % of the way out: distance 20 gives
  // 0.225, distance 10 is capped at 0.34.
  const t = Math.min(0.34, 4.5 / (Math.hypot(x, y) || 1));
  const { x: cx, y: cy } = f.w2s([t * x, t * y]);
  // Perspective needs the scale at the ring's own point.
  const r = Math.max(8, 0.6 * (f.view === 'persp' ? f.pieceScale([t * x, t * y]) * FIG_UNIT : f.plan.s));
  const cor = NOTACAO.angulo;
  return [
    forma(caminho([vertice, ...postes], true), 'rgba(70,190,113,.17)', { stroke: cor, sw: 2, dash: '8 6' }),
    risco(caminho([vertice, f.w2s([0, 0])]), cor, 1.6, { dash: '3 7', op: 0.8 }),
    disco(r, 'none', { cx, cy, stroke: cor, sw: 2.4, dash: '5 4' }),
    letras('corte', cy + 5, tamanhoLegivel(13, ecra), cor, { x: cx + r + 7, anchor: 'start' }),
  ];
}
