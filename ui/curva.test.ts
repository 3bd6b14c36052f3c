/*
 * Checks the points of a series in a box 120 high, with margins of 10.
 */
import { expect, test } from 'vitest';
import { curva } from './curva';

test('a series fills the box, and equal values lie at the bottom', () => {
  expect(curva([10, 30, 20], 120)).toEqual([
    { x: 10, y: 110 },
    { x: 150, y: 10 },
    { x: 290, y: 60 },
  ]);
  expect(curva([5, 5], 120).map(({ y }) => y)).toEqual([110, 110]);
});
