import type { EstiloDeTraco } from '../ferramentas/notacao';
import type { XY } from '../geometria/medidas';
import { ondulado } from './ondulado';
import { PONTA_POR_LARGURA, pontaDeSeta } from './pontaDeSeta';
import { caminho } from './primitiva';

/** `finura` is that of `finuraDe`: the line is drawn larger and then shrunk, with its dashes, waves and head. */
export type EstiloFino = EstiloDeTraco & { finura?: number };

/** A line's shaft as path data, and its head as a polygon's points, through some points of the scene. */
export function percursoDoTraco(pontos: readonly XY[], { seta = true, forma, largura, finura = 1 }: EstiloFino) {
  const ampliados = pontos.map(({ x, y }) => ({ x: x / finura, y: y / finura }));
  const [penultimo, ultimo] = ampliados.slice(-2);
  if (!penultimo || !ultimo) return undefined;
  const ponta = seta ? pontaDeSeta(penultimo, ultimo, PONTA_POR_LARGURA * largura) : undefined;
  const fim = ponta?.fim ?? ultimo;
  const d = forma === 'ondulado' ? ondulado(penultimo, fim) : caminho([...ampliados.slice(0, -1), fim]);
  return { d, ponta: ponta?.pontos };
}
