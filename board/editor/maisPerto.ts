import { type Elemento, pointOf } from '@/catalogue/diagrama';
import type { Frame } from '../geometria/frame';
import type { XY } from '../geometria/medidas';

/** In scene units. `ppm` already counts the scene's scale, which would otherwise count twice on screen. */
export const raioDaPeca = (f: Frame) => Math.max(10, 0.55 * f.ppm()) / f.scene.k;

/** The element nearest to a scene point and inside the radius; of two as near, the earlier. A line counts by its start. */
export function maisPerto(elementos: readonly Elemento[], f: Frame, ponto: XY, raio: number): Elemento | undefined {
  let melhor: Elemento | undefined;
  let menor = raio;
  for (const e of elementos) {
    const { x, y } = f.w2s(pointOf(e));
    const distancia = Math.hypot(x - ponto.x, y - ponto.y);
    if (distancia < menor) [melhor, menor] = [e, distancia];
  }
  return melhor;
}
