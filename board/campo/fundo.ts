/*
 * Paints what lies behind the markings, later shapes over earlier ones. The frame alone decides
 * the case: a camera gets sky and grass, an elevation or 'quadrado' flat bands, the rest mown
 * stripes.
 */
import type { Frame } from '../geometria/frame';
import { VB_H, VB_W } from '../geometria/medidas';
import { isSideCut } from '../geometria/templates';
import type { Primitiva } from '../pecas/primitiva';
import { area, mancha, noMundo } from './vocabulario';

export const FUNDO = {
  relvaEscura: '#0a3019',
  relvaClara: '#0f3d22',
  corte: '#0a2013',
  ceu: '#061a0f',
  horizonte: '#1b4a2e',
} as const;

const FAIXAS = 10;

/** What lies under the markings. It is laid around what shows, so that no pan uncovers an edge. */
export function fundo(f: Frame): Primitiva[] {
  const [de, ate] = [f.toScene({ x: -VB_W, y: -VB_H }), f.toScene({ x: 2 * VB_W, y: 2 * VB_H })];
  // The height stops at 0 when the given top lies below the lower edge, since a rectangle cannot
  // have a negative one.
  const banda = (fill: string, y = de.y, h = Math.max(0, ate.y - y)): Primitiva => {
    return { k: 'rect', x: de.x, y, w: ate.x - de.x, h, fill };
  };
  if (f.camera) {
    const { horizon } = f.camera;
    return [banda(FUNDO.ceu), banda(FUNDO.relvaClara, horizon), banda(FUNDO.horizonte, horizon, 2)];
  }
  if (f.elev && isSideCut(f.template)) return [banda(FUNDO.corte), banda(FUNDO.relvaClara, f.elev.groundY)];
  if (f.elev || f.template === 'quadrado') return [banda(FUNDO.relvaClara)];

  const fundura = f.mod.L / FAIXAS;
  // Stripe i spans i to i + 1 tenths of the length, counted from the goal line; the light ones are
  // 1, 3, 5, 7 and 9.
  const faixa = (i: number) => area(f.mod.W, fundura).map(([x, y]) => [x, y + i * fundura] as const);
  // The dark stripes are the ground itself.
  const claras = Array.from({ length: FAIXAS / 2 }, (_, i) => noMundo(f, faixa(2 * i + 1), true));
  return [banda(FUNDO.relvaEscura), mancha(claras.join(''), FUNDO.relvaClara)];
}
