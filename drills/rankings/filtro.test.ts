/*
 * Checks how `lerFiltro` turns address parameters into a filter, including missing, unknown and
 * malformed ones.
 */
import { expect, test } from 'vitest';
import { lerFiltro } from './filtro';

// Each row holds the request, then the expected drill, level, speed and mode. '3.7' is cut to 3,
// while '12' and '-1' name no speed and give the default, 2. In the row with 'xyz' the drill falls
// back to 'pose', which has no level 't10', so the level becomes 0.
test.each([
  [{}, 'pose', 0, 2, 0],
  [{ drill: 'pose', levelId: 'elite', speed: '0', tm: 'sequencialVermelhos' }, 'pose', 3, 0, 2],
  [{ drill: 'reacao', levelId: 't10', speed: '3.7', tm: 'x' }, 'reacao', 2, 3, 0],
  [{ drill: 'xyz', levelId: 't10', speed: '12' }, 'pose', 0, 2, 0],
  [{ drill: 'simon', speed: '-1' }, 'simon', 0, 2, 0],
])('%j opens its table, or the first where it names none', (pedido, drill, nivel, speed, modo) => {
  const filtro = lerFiltro(pedido);
  expect([filtro.drill.id, filtro.nivel, filtro.speed, filtro.modo]).toEqual([drill, nivel, speed, modo]);
});
