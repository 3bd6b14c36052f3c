import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type Elemento, modDims, novoDiagrama, type Passo } from '@/catalogue/diagrama';
import { enquadrar, frameNoEcra, MARGENS_AO_ALTO } from '../geometria/enquadramento';
import { createFrame, zoomAt } from '../geometria/frame';
import type { PontoDoMundo, XY } from '../geometria/medidas';
import type { TemplateId } from '../geometria/templates';
import { criarDedo, type Mesa } from './criarDedo';
import { noPasso } from './edicao';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const ECRA = { largura: 390, altura: 600 };
const peca = (id: number, t: string, x: number, y: number, z = 0): Elemento => ({ id, t, x, y, z });
const mais = ({ x, y }: XY, dx: number, dy: number) => ({ x: x + dx, y: y + dy });

function prancheta(steps: Passo[], opcoes: Partial<Mesa> & { template?: TemplateId; zoom?: number } = {}) {
  const { template = 'quadrado', zoom = 1 } = opcoes;
  const ajustado = frameNoEcra({ dims: modDims('f11'), template, margens: MARGENS_AO_ALTO, ...ECRA });
  const f = createFrame({ ...ajustado, ...zoomAt(ajustado, zoom) });
  const visto = { desenho: novoDiagrama({ steps }), selecao: undefined as unknown, folha: undefined as unknown };
  const mesa: Mesa = {
    ...ECRA,
    frame: () => f,
    get passos() {
      return visto.desenho.steps;
    },
    atual: 0,
    ferramenta: 'select',
    grelha: true,
    apresentar: false,
    editavel: true,
    editar: (n, edicao) => Object.assign(visto, { desenho: noPasso(visto.desenho, n, edicao) }),
    selecionar: (selecao) => Object.assign(visto, { selecao }),
    abrirPeca: ({ id }) => Object.assign(visto, { folha: id }),
    apontar: vi.fn(),
    ...opcoes,
  };
  const { umDedo, emCurso, usar } = criarDedo(mesa);
  return {
    ...umDedo,
    emCurso,
    usar,
    mesa,
    visto,
    /** Where a point of the pitch is on the canvas. */
    em(...ponto: PontoDoMundo): XY {
      const { k, dx, dy } = enquadrar(ECRA.largura, ECRA.altura);
      const { x, y } = f.w2s(ponto);
      return { x: (x * f.scene.k + f.scene.tx) * k + dx, y: (y * f.scene.k + f.scene.ty) * k + dy };
    },
    gesto(de: XY, ...caminho: XY[]) {
      umDedo.pousar(de);
      for (const ponto of caminho) umDedo.mover(ponto);
      umDedo.levantar(caminho.at(-1) ?? de);
    },
  };
}

test('a piece lands where the finger did, with an id beyond those of every step', () => {
  const p = prancheta([[], [peca(7, 'cone', 0, 0)]], { ferramenta: 'att.ala' });
  p.gesto(p.em(2.1, 4.9), p.em(6, 9));
  p.mesa.grelha = false;
  p.gesto(p.em(-3.13, 2.07));
  expect(p.mesa.passos[0]).toEqual([
    { ...peca(8, 'att', 2, 5), pos: 'ala' },
    { ...peca(9, 'att', -3.13, 2.07), pos: 'ala' },
  ]);
  expect(p.visto.selecao).toBeUndefined();
});

test('a line needs a drag of 1.2 m, and is picked by its start only', () => {
  const p = prancheta([[]], { ferramenta: 'pass' });
  p.gesto(p.em(0, 5));
  p.gesto(p.em(-0.1, 5), p.em(1.05, 5));
  expect(p.mesa.passos[0]).toEqual([]);
  p.gesto(p.em(0, 5), p.em(6, 5));
  expect(p.visto.selecao).toBe(1);
  p.mesa.ferramenta = 'erase';
  p.gesto(p.em(3, 5));
  p.gesto(p.em(6, 5));
  p.gesto(p.em(0, 5), p.em(-2, 6));
  expect(p.mesa.passos[0]).toMatchObject([{ t: 'pass', x: -2, y: 6, x2: 4, y2: 6 }]);
});

test('a drag shows at once, reaches the drawing at the lift, and leaves the same id in another step alone', () => {
  const p = prancheta([[peca(1, 'gk', 0, 2)], [peca(1, 'gk', 0, 2)]], { atual: 1 });
  const antes = p.visto.desenho;
  p.pousar(p.em(0.2, 2));
  for (let x = 1; x <= 4.2; x += 0.1) p.mover(p.em(x, 2));
  expect(p.emCurso()).toMatchObject({ elemento: { x: 4, y: 2 } });
  expect(p.visto.desenho).toBe(antes);
  p.levantar(p.em(4.2, 2));
  expect(p.mesa.passos).toEqual([[peca(1, 'gk', 0, 2)], [peca(1, 'gk', 4, 2)]]);
  expect(p.emCurso()).toBeUndefined();
});

test('the eraser takes the nearest piece on a tap, and none that was dragged away and back', () => {
  const p = prancheta([[peca(1, 'cone', 0, 2), peca(2, 'ball', 0.5, 2), peca(3, 'gk', 0.5, 2)]], {
    ferramenta: 'erase',
  });
  p.gesto(p.em(0, 2), p.em(3, 2), p.em(0, 2.25));
  p.pousar(p.em(0.4, 2));
  vi.advanceTimersByTime(1000);
  p.levantar(p.em(0.4, 2));
  expect(p.mesa.passos[0]).toEqual([peca(1, 'cone', 0, 2.25), peca(3, 'gk', 0.5, 2)]);
  expect(p.visto).toMatchObject({ selecao: null, folha: undefined });
});

test.each([
  ['held', 420, 11, 1],
  ['lifted sooner', 419, 0, undefined],
  ['moved first', 420, 13, undefined],
])('a long press, %s', (_, ms, desvio, folha) => {
  const p = prancheta([[peca(1, 'gk', 0, 2)]], { ferramenta: 'cone' });
  p.pousar(p.em(0, 2));
  p.mover(mais(p.em(0, 2), desvio, 0));
  vi.advanceTimersByTime(ms);
  p.levantar(p.em(5, 5));
  vi.runAllTimers();
  expect(p.visto.folha).toBe(folha);
  expect(p.mesa.passos[0]).toEqual([folha ? peca(1, 'gk', 0, 2) : peca(1, 'gk', 5, 5)]);
});

test('a cancelled touch leaves nothing behind', () => {
  const p = prancheta([[peca(1, 'gk', 0, 2)]], { ferramenta: 'shot' });
  const antes = { ...p.visto };
  for (const [de, ate] of [
    [p.em(0, 2), p.em(0, 2)],
    [p.em(0, 2), p.em(5, 5)],
    [p.em(-5, 5), p.em(5, 5)],
  ] as const) {
    p.pousar(de);
    p.mover(ate);
    p.cancelar();
    vi.runAllTimers();
    expect(p.emCurso()).toBeUndefined();
  }
  expect(p.visto).toEqual(antes);
});

test('turning the phone lets go of what the finger holds', () => {
  const p = prancheta([[peca(1, 'gk', 0, 2)]]);
  p.pousar(p.em(0, 2));
  p.mover(p.em(3, 4));
  p.usar({ ...p.mesa, largura: ECRA.altura, altura: ECRA.largura });
  p.levantar(p.em(5, 5));
  expect([p.emCurso(), p.mesa.passos[0]]).toEqual([undefined, [peca(1, 'gk', 0, 2)]]);
});

test('from the front a ball rises by tenths, and comes down to the ground wherever it was taken hold of', () => {
  const p = prancheta([[peca(1, 'ball', 1, 6)]], { template: 'alturas' });
  p.gesto(p.em(1, 0, 0), p.em(2, 0, 1.63));
  expect(p.mesa.passos[0]).toEqual([peca(1, 'ball', 2, 6, 1.6)]);
  p.gesto(p.em(2, 0, 1.2), p.em(2, 0, -1));
  expect(p.mesa.passos[0]).toEqual([peca(1, 'ball', 2, 6, 0)]);
});

test('in perspective a raised ball stays under the finger', () => {
  const p = prancheta([[peca(1, 'ball', 0, 6, 2.5)]], { template: 'perspE' });
  p.gesto(p.em(0, 6, 2.5), p.em(-6, 10, 2.5));
  expect(p.mesa.passos[0]).toEqual([peca(1, 'ball', -6, 10, 2.5)]);
});

test.each([1, 6])('a front view zoomed %d times picks no piece a metre away', (zoom) => {
  const p = prancheta([[peca(1, 'ball', 0, 0, 1)]], { template: 'baliza', zoom });
  p.gesto(p.em(1, 0, 1));
  expect(p.visto.selecao).toBeNull();
  p.gesto(p.em(0.6, 0, 1));
  expect(p.visto.selecao).toBe(1);
});

test.each([{ editavel: false }, { apresentar: true }, { editavel: false, apresentar: true }])(
  '%o edits nothing',
  (modo) => {
    const p = prancheta([[peca(1, 'gk', 0, 2)]], { ferramenta: 'cone', ...modo });
    const antes = { ...p.visto };
    p.gesto(p.em(5, 5));
    p.gesto(p.em(0, 2), p.em(5, 5));
    expect(p.visto).toEqual(antes);
    const { x } = p.em(5, 5);
    expect(vi.mocked(p.mesa.apontar).mock.calls).toEqual(
      p.mesa.apresentar
        ? [
            [x, false],
            [x, true],
          ]
        : [],
    );
  },
);
