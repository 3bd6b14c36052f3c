import { expect, test } from 'vitest';
import { type Elemento, modDims, PECAS } from '@/catalogue/diagrama';
import { caixaDoTexto } from '../campo/rotulos';
import { caixaDosElementos, frameNoEcra, janelaDe, MARGENS_AO_ALTO } from '../geometria/enquadramento';
import { createFrame, type Frame, frameAjustado, planoCom, zoomAt } from '../geometria/frame';
import type { TemplateId } from '../geometria/templates';
import { desenhoDaPeca } from './desenhoDaPeca';
import type { Primitiva } from './primitiva';
import { realista } from './realista';
import { recuoDaLinha } from './recuoDaLinha';
import { simbolo } from './simbolo';

const vista = (template: TemplateId) => frameAjustado(modDims('f11'), template, { x0: 20, y0: 40, x1: 980, y1: 660 });
const deCima = (escala: number) =>
  createFrame({ ...vista('area'), ...planoCom(26 * escala, false, [0, 0], { x: 500, y: 0 }) });
const ampliada = (f: Frame, fator: number) => createFrame({ ...f, ...zoomAt(f, fator) });
const peca = (t: string, resto?: Partial<Elemento>): Elemento => ({ id: 1, t, x: 0, y: 5, z: 0, ...resto });
const textos = (ps: readonly Primitiva[]) => ps.flatMap((p) => (p.k === 'texto' ? p.txt : []));

test('every piece but the angle has a symbol, and people, ball and cone a figure, from above and upright', () => {
  for (const dePe of [false, true]) {
    expect(PECAS.filter((t) => simbolo(t, dePe).length === 0)).toEqual(['angle']);
    expect(PECAS.filter((t) => realista(t, dePe).length > 0)).toEqual([
      'gk',
      'ball',
      'att',
      'mate',
      'coach',
      'cone',
      'joker',
    ]);
  }
  expect([simbolo('move'), simbolo('toString')]).toEqual([[], []]);
});

test.each([
  ['small from above', deCima(0.57), 1, false],
  ['large enough from above', deCima(0.58), 1, true],
  ['the same on a small canvas', deCima(0.58), 0.9, false],
  ['with no canvas to measure on', deCima(0.42), undefined, true],
  ['in a wide front view', vista('cantoF'), 1, false],
  ['there after zooming in', ampliada(vista('cantoF'), 3), 1, true],
])('a realistic goalkeeper %s', (_, f, pxPorUnidade, real) => {
  const { figura } = desenhoDaPeca(peca('gk'), { f, registo: 'real', pxPorUnidade });
  expect(figura).toEqual((real ? realista : simbolo)('gk', f.view !== 'cima'));
});

test('a piece without a figure keeps its symbol among realistic ones', () => {
  expect(desenhoDaPeca(peca('hurdle'), { f: deCima(2), registo: 'real' }).figura).toEqual(simbolo('hurdle'));
});

test.each([
  ['mate', { lbl: '9' }, 'area', 'sym', ['9'], []],
  ['att', { pos: 'ala' }, 'area', 'sym', ['AL'], []],
  ['att', { lbl: '' }, 'area', 'sym', ['A'], []],
  ['mate', { lbl: 'AV' }, 'area', 'real', [], ['AV']],
  ['cone', { lbl: 'A' }, 'area', 'sym', [], ['A']],
  ['gk', { lbl: 'Rita' }, 'area', 'sym', ['GR'], ['Rita']],
  ['gk', {}, 'baliza', 'sym', [], []],
  ['coach', { lbl: 'Ana' }, 'baliza', 'sym', [], ['T', 'Ana']],
  ['joker', { lbl: 'R' }, 'area', 'sym', ['R'], []],
  ['joker', { lbl: '7' }, 'baliza', 'sym', [], ['7']],
] as const)('what is written on and under %s %o in %s, %s', (t, resto, template, registo, dentro, fora) => {
  const { figura, palavras } = desenhoDaPeca(peca(t, resto), { f: vista(template), registo });
  expect([textos(figura), textos(palavras)]).toEqual([dentro, fora]);
});

test.each(['inteiro', 'cantoF', 'perspE'] as const)('words are ten points high in %s, and keep apart', (template) => {
  const f = vista(template);
  for (const t of ['text', 'post', 'cone', 'coach']) {
    const { palavras, escala } = desenhoDaPeca(peca(t, { lbl: 'Ana' }), { f, pxPorUnidade: 0.5 });
    expect(palavras.at(-1)?.txt).toBe('Ana');
    palavras.forEach(({ tam, y }, i) => {
      expect(tam * escala * f.scene.k * 0.5).toBeCloseTo(10);
      expect(y - (palavras[i - 1]?.y ?? Number.NEGATIVE_INFINITY)).toBeGreaterThan(0.75 * tam);
    });
  }
});

test('a piece turns only from above, and has a stem down to the ground only from elsewhere', () => {
  const bola = peca('ball', { z: 2, rot: 180 });
  expect(desenhoDaPeca(bola, { f: vista('area') })).toMatchObject({ rot: 180, haste: 0 });
  expect(desenhoDaPeca(bola, { f: vista('perspE') }).rot).toBe(0);
  const f = vista('baliza');
  const { rot, y, haste, escala } = desenhoDaPeca(bola, { f });
  expect([rot, y + haste * escala]).toEqual([0, expect.closeTo(f.w2s([0, 5]).y)]);
  expect(desenhoDaPeca({ ...bola, z: 0.1 }, { f }).haste).toBe(0);
});

test.each([
  ['from his middle shows from his rim', { x: 0, x2: 6 }, 20],
  ['from his side, across him, shows beyond him', { x: -0.5, x2: 6 }, 33],
  ['that only passes him is whole', { x: -3, x2: 6 }, 0],
  ['that ends on him keeps its head', { x: 0, x2: 1 }, 12.4],
  ['without length is left alone', { x: 0, x2: 0 }, 0],
])("a player's arrow %s", (_, pontas, recuo) => {
  const seta = peca('move', { ...pontas, y2: 5 });
  expect(recuoDaLinha(seta, [peca('mate'), peca('ladder', { x: -3 }), seta], deCima(1))).toBeCloseTo(recuo);
});

test('neither a drag nor a zoom makes a figure anew', () => {
  const figura = (x: number, escala: number) =>
    desenhoDaPeca(peca('mate', { x, lbl: '9' }), { f: deCima(escala), registo: 'real', pxPorUnidade: 1 }).figura;
  expect(figura(3, 2)).toBe(figura(0, 0.7));
});

test('a drawing opens with the whole of a note that is wider than the rest of it', () => {
  const nota = peca('text', { lbl: 'Agarra: baixa, ao peito e por fim alta' });
  const ecra = {
    dims: modDims('f11'),
    template: 'quadrado',
    margens: MARGENS_AO_ALTO,
    largura: 320,
    altura: 500,
  } as const;
  const { x, escala, palavras } = desenhoDaPeca(nota, {
    f: frameNoEcra(ecra, caixaDosElementos([[peca('gk'), nota]])),
  });
  const fim = Math.max(...palavras.map((p) => x + caixaDoTexto(p).x1 * escala));
  expect(fim).toBeGreaterThan(x);
  expect(fim).toBeLessThan(janelaDe(320, 500).x1);
});
