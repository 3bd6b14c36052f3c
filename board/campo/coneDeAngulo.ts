/*
 * Four shapes in scene units show a shot's angle: a shaded triangle to both posts, a line to the
 * goal's centre, a ring on that line and the ring's label. A view whose frame gives no posts gets
 * none of them.
 */
import { NOTACAO } from '../ferramentas/notacao';
import { FIG_UNIT, type Frame } from '../geometria/frame';
import { caminho, type Primitiva } from '../pecas/primitiva';
import { tamanhoLegivel } from './rotulos';
import { rotulo, traco } from './vocabulario';

/** What the goal looks like from (x, y), with the place where the goalkeeper cuts the angle. */
export function coneDeAngulo(f: Frame, x: number, y: number, pxPorUnidade?: number): Primitiva[] {
  const postes = f.posts();
  if (!postes) return [];
  const vertice = f.w2s([x, y]);
  // The ring stays within 4.5 of the goal's centre: from 18 away t is 0.25, while from 9 it is
  // capped at 0.34, about 3 out. A spot on the centre itself would divide by zero without `|| 1`.
  const t = Math.min(0.34, 4.5 / (Math.hypot(x, y) || 1));
  const corte = f.w2s([t * x, t * y]);
  const r = Math.max(8, 0.6 * (f.view === 'persp' ? f.pieceScale([t * x, t * y]) * FIG_UNIT : f.plan.s));
  const stroke = NOTACAO.angulo;
  const tam = tamanhoLegivel(13, pxPorUnidade && pxPorUnidade * f.scene.k);
  return [
    traco(caminho([vertice, ...postes], true), { fill: 'rgba(70,190,113,.17)', stroke, sw: 2, dash: '8 6' }),
    traco(caminho([vertice, f.w2s([0, 0])]), { stroke, sw: 1.6, dash: '3 7', op: 0.8 }),
    { k: 'circulo', cx: corte.x, cy: corte.y, r, fill: 'none', stroke, sw: 2.4, dash: '5 4' },
    rotulo('corte', { x: corte.x + r + 7, y: corte.y + 5 }, { tam, fill: stroke, anchor: 'start', op: 1 }),
  ];
}
