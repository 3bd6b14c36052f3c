import { type Elemento, endOf, fraseDaAltura, pointOf } from '@/catalogue/diagrama';
import { TRACO } from '../ferramentas/notacao';
import { VB_W, type XY } from '../geometria/medidas';
import { tamanhoLegivel } from '../geometria/noEcra';
import type { Olhar } from './desenhoDaPeca';
import { HALO, letras } from './formas';
import type { Texto } from './primitiva';

/** Words go over the middle of a level line. Any other would strike them through: they go beside it, on the roomier side. */
function aoLadoDe(a: XY, b: XY, tam: number) {
  const [x, y] = [(a.x + b.x) / 2, (a.y + b.y) / 2];
  const [dx, dy] = [b.x - a.x, b.y - a.y];
  if (Math.abs(dy) <= 0.1 * Math.abs(dx)) return { x, y: y - 9 };
  const lado = x < VB_W / 2 ? 1 : -1;
  const porCima = dx * dy * lado >= 0;
  return { x: x + 6 * lado, y: porCima ? y - 6 : y + 3 + tam, anchor: lado > 0 ? 'start' : 'end' } as const;
}

/**
 * From above no height can be seen, so that of a ball in the air is written. That none was declared is said only of the
 * selected one: it tells a team nothing. Nothing for any other element or view.
 */
export function fraseDaTrajetoria(e: Elemento, olhar: Olhar, escolhida = false): Texto[] {
  const { f } = olhar;
  const frase = f.view === 'cima' && (escolhida || e.alturaDeclarada !== undefined) && fraseDaAltura(e);
  if (!frase) return [];
  const tam = tamanhoLegivel(12, olhar);
  const { y, ...lugar } = aoLadoDe(f.w2s(pointOf(e)), f.w2s(endOf(e)), tam);
  return [letras(frase, y, tam, TRACO.arc.cor, { ...lugar, op: 0.8, ...HALO })];
}
