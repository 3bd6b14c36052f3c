import { expect, test } from 'vitest';
import { camaraDe, escaloesDe, melhorFps, veredicto } from './cadencias';

const formato = (maxFps: number, videoWidth = 640, videoHeight = 480) => ({ maxFps, videoWidth, videoHeight });
const camara = (position: string, ...fps: number[]) =>
  camaraDe({ id: position, name: '', position, formats: fps.map((f) => formato(f)) });

test('formats are grouped by their rounded rate, each group with the first of its largest', () => {
  const formatos = [formato(29.97), formato(60), formato(30, 1920, 1080), formato(240), formato(30, 1080, 1920)];
  expect(escaloesDe(formatos)).toEqual([
    { fps: 240, larg: 640, alt: 480, total: 1 },
    { fps: 60, larg: 640, alt: 480, total: 1 },
    { fps: 30, larg: 1920, alt: 1080, total: 3 },
  ]);
});

test.each([
  ['119.5 counts as 120', [camara('back', 30, 119.5)], 'bom'],
  ['59.4 is not 60', [camara('back', 59.4)], 'mau'],
  ['the rear camera decides', [camara('front', 120), camara('back', 60), camara('back', 240)], 'medio'],
  ['without one, the first does', [camara('front', 30), camara('external', 120)], 'mau'],
  ['a rear camera without formats gives none', [camara('front', 120), camara('back')], undefined],
])('verdict: %s', (_, camaras, tom) => {
  const fps = melhorFps(camaras);
  expect(fps && veredicto(fps, 'pt').tom).toBe(tom);
});
