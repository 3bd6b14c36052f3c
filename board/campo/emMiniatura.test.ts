/*
 * Checks the small pictures at two levels: the rewriting of paths into relative commands, on which
 * the merging of shapes rests, and the finished layers of a template. The layer tests compare
 * numbers of shapes and recompute positions from the transform, so they don't depend on how any
 * symbol looks.
 */
import { expect, test } from 'vitest';
import { type Elemento, modDims, PECAS } from '@/catalogue/diagrama';
import { frameAjustado } from '../geometria/frame';
import type { TemplateId } from '../geometria/templates';
import { aPartirDaqui } from '../pecas/emPoucasFormas';
import { simbolo } from '../pecas/simbolo';
import { emMiniatura } from './emMiniatura';

const vista = (template: TemplateId) => frameAjustado(modDims('f11'), template, { x0: 16, y0: 16, x1: 984, y1: 684 });
const formas = (template: TemplateId, passo: Elemento[]) =>
  emMiniatura(vista(template), passo, 0).flatMap(({ ps }) => ps);
/**
 * Pieces stand in rows of five, with x from -2 to 2 and rows 2 apart; `resto` comes last and
 * overrides these places.
 */
const pecas = (tipos: readonly string[], resto?: Partial<Elemento>): Elemento[] =>
  tipos.map((t, i) => ({ id: i + 1, t, x: (i % 5) - 2, y: 2 * Math.floor(i / 5), z: 0, ...resto }));

// Closing a path takes the pen back to its start: in the third case it returns to (3, 5), so a
// move to (1, 1) becomes -2 -4.
test.each([
  ['M-13 0L13 0L0 -30Z', 'm-13 0l26 0l-13 -30z'],
  ['M-4 2V-6H4V2M1 1L2 2', 'm-4 2v-8h8v8m-3 -1l1 1'],
  ['M5 5m-2 0a2 2 0 1 0 4 0a2 2 0 1 0 -4 0ZM1 1L2 1', 'm5 5m-2 0a2 2 0 1 0 4 0a2 2 0 1 0 -4 0zm-2 -4l1 0'],
  ['M0 0A3 3 0 0 1 3 3L4 4', 'm0 0a3 3 0 0 1 3 3l1 1'],
])('%s from wherever the pen is', (d, solta) => expect(aPartirDaqui(d)).toBe(solta));

test('every symbol is written in commands that can be moved', () => {
  const caminhos = PECAS.flatMap((t) => [...simbolo(t), ...simbolo(t, true)]).flatMap((p) =>
    p.k === 'linha' ? p.d : [],
  );
  expect(caminhos.filter((d) => /[^MLHVAZmahvz\d\s.,-]/.test(d))).toEqual([]);
});

test.each(['area', 'baliza', 'perfil'] as const)('forty players on «%s» take no more shapes than four', (template) => {
  const quatro = ['gk', 'mate', 'att', 'coach'];
  const quarenta = pecas(Array.from({ length: 10 }, () => quatro).flat(), { lbl: '7' });
  expect(formas(template, quarenta)).toHaveLength(formas(template, pecas(quatro)).length);
});

test.each([
  ['area', 0],
  ['area', 60],
  ['inteiro', 200],
  ['perspE', 0],
  ['cantoF', 60],
] as const)('a piece on «%s», turned by %i°, stands where the template has it', (template, rot) => {
  const f = vista(template);
  const [cone] = pecas(['cone'], { x: 7, y: 9, rot });
  // With no lines in the step, the layer of lines is dropped as empty, and the piece's own layer
  // comes last.
  const camada = emMiniatura(f, cone ? [cone] : [], 0).at(-1);
  const [, graus = 0, escala = 0] = (camada?.transform?.match(/rotate\((.+)\) scale\((.+)\)/) ?? []).map(Number);
  const [forma] = camada?.ps ?? [];
  const [x = 0, y = 0] = (forma?.k === 'linha' ? forma.d : '').match(/-?[\d.]+/g)?.map(Number) ?? [];
  const a = (graus * Math.PI) / 180;
  const onde = f.w2s([7, 9]);
  // Scaling and then turning the path's first point must land on the frame's own position, to
  // within half a unit.
  expect(escala * (x * Math.cos(a) - y * Math.sin(a))).toBeCloseTo(onde.x, 0);
  expect(escala * (x * Math.sin(a) + y * Math.cos(a))).toBeCloseTo(onde.y, 0);
});
