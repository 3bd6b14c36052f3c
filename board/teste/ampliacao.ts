import type { Movimento } from '../geometria/enquadramento';
import { entre } from '../geometria/medidas';

export interface Ampliacao {
  x: number;
  y: number;
  zoom: number;
}

export const ampliada = (inicio: Ampliacao, { fator, dx, dy }: Movimento): Ampliacao => ({
  x: inicio.x + dx,
  y: inicio.y + dy,
  zoom: entre(inicio.zoom * fator, 0.4, 4),
});

/** Whether the page scrolled under a gesture, by more than a tremor. */
export const rolou = (antes: number, depois: number) => Math.abs(depois - antes) > 2;
