import type { Ponto } from '@/platform/camara.tipos';
import type { PosePoint } from '../camara/PoseChannel';
import { confiavel } from '../camara/pontos';

const PESO_DO_NOVO = 0.6;

/** Where a marker goes next. It has no place while its point can't be trusted, and then returns without gliding. */
export function suavizar(antes: Ponto | undefined, ponto: PosePoint | undefined): Ponto | undefined {
  if (!confiavel(ponto)) return undefined;
  const { x, y } = antes ?? ponto;
  return { x: x + PESO_DO_NOVO * (ponto.x - x), y: y + PESO_DO_NOVO * (ponto.y - y) };
}
