/*
 * Exercises the finger's gestures against a small in-memory board, with real geometry and editing
 * functions but a faked clock. Each test builds a board with `prancheta`, turns pitch coordinates
 * into canvas points with `em`, sends touches, and then reads the drawing, the selection and the
 * opened sheet from `visto`. The `mesa` handed to `criarDedo` stays live: its getters show every
 * edit to the next gesture, and a test may change its tool or grid between two gestures.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type Elemento, modDims, novoDiagrama, type Passo } from '@/catalogue/diagrama';
import { enquadrar, frameNoEcra, MARGENS_AO_ALTO } from '../geometria/enquadramento';
import { createFrame, zoomAt } from '../geometria/frame';
import type { PontoDoMundo, XY } from '../geometria/medidas';
import type { TemplateId } from '../geometria/templates';
import { criarDedo, type Mesa } from './criarDedo';
import { noPasso } from './edicao';

// Long presses run on a timer, so tests move the clock by hand to either side of the threshold.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const ECRA = { largura: 390, altura: 600 };
const peca = (id: number, t: string, x: number, y: number, z = 0): Elemento => ({ id, t, x, y, z });
const mais = ({ x, y }: XY, dx: number, dy: number) => ({ x: x + dx, y: y + dy });

function prancheta(steps: Passo[], opcoes: Partial<Mesa> & { template?: TemplateId; zoom?: number } = {}) {
  // `selecao` is kept out of `resto`: spread over the board, it would replace the getter with a
  // fixed value, and later selections would go unseen.
  const { template = 'quadrado', zoom = 1, selecao: _, ...resto } = opcoes;
  const ajustado = frameNoEcra({ dims: modDims('f11'), template, margens: MARGENS_AO_ALTO, ...ECRA });
  const f = createFrame({ ...ajustado, ...zoomAt(ajustado, zoom) });
  // An undefined `selecao` means that nothing has touched the selection, whereas null means that a
  // gesture cleared it. Several tests depend on the difference.
  const visto = { desenho: novoDiagrama({ steps }), selecao: opcoes.selecao, folha: undefined as unknown };
  const mesa: Mesa = {
    ...ECRA,
    cabecalho: 0,
    frame: () => f,
    get passos() {
      return visto.desenho.steps;
    },
    get selecao() {
      return visto.selecao ?? null;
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
    ...resto,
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
      // The way back from what the finger code does with a touch: pitch to scene, scene to viewBox
      // by the scene's scale and shift, then viewBox to canvas by the fit.
      const { k, dx, dy } = enquadrar(ECRA.largura, ECRA.altura);
      const { x, y } = f.w2s(ponto);
      return { x: (x * f.scene.k + f.scene.tx) * k + dx, y: (y * f.scene.k + f.scene.ty) * k + dy };
    },
    // Without a path it is a tap, lifted where it landed. The clock stands still throughout, so it
    // never becomes a long press.
    gesto(de: XY, ...caminho: XY[]) {
      umDedo.pousar(de);
      for (const ponto of caminho) umDedo.mover(ponto);
      umDedo.levantar(caminho.at(-1) ?? de);
    },
  };
}

test('a piece lands where the finger did, with an id beyond those of every step', () => {
  // The 7 sits in the second step, so the first new piece gets 8 although its own step is empty.
  // Dragging on to (6, 9) makes no difference: with nothing to drag, the landing point counts.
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

test('a line needs a drag of 1.2 m', () => {
  const p = prancheta([[]], { ferramenta: 'pass' });
  p.gesto(p.em(0, 5));
  // 1.15 m is too short, and the tap before it draws nothing either. The line of 6 m then gets id
  // 1, as neither attempt left anything behind.
  p.gesto(p.em(-0.1, 5), p.em(1.05, 5));
  expect(p.mesa.passos[0]).toEqual([]);
  p.gesto(p.em(0, 5), p.em(6, 5));
  expect(p.visto.selecao).toBe(1);
  expect(p.mesa.passos[0]).toMatchObject([{ t: 'pass', x: 0, y: 5, x2: 6, y2: 5 }]);
});

const linha = (id: number, t: string, x: number, y: number, x2: number, y2: number): Elemento => ({
  ...peca(id, t, x, y),
  x2,
  y2,
  z2: 0,
});

// Points beside a team-mate at (0, 5), beside the middle of a pass, or beside the edge of a zone.
test.each<[Mesa['ferramenta'], 'tap' | 'hold' | 'drag', 'mate' | 'pass' | 'zone', number, string]>([
  ['select', 'tap', 'mate', 21, 'selects 1'],
  ['select', 'tap', 'mate', 23, 'selects null'],
  ['select', 'tap', 'pass', 21, 'selects 2'],
  ['select', 'hold', 'pass', 21, 'opens 2'],
  ['select', 'drag', 'pass', 21, 'moves 2'],
  ['select', 'tap', 'zone', -21, 'selects 3'],
  ['select', 'tap', 'zone', 30, 'selects null'],
  ['erase', 'tap', 'pass', 21, 'erases 2'],
  ['erase', 'hold', 'pass', 21, 'erases 2'],
  ['erase', 'drag', 'mate', 21, 'moves 1'],
  ['mate', 'tap', 'mate', 11, 'selects 1'],
  ['mate', 'tap', 'mate', 15, 'places 4'],
  ['mate', 'hold', 'mate', 21, 'opens 1'],
  ['mate', 'drag', 'mate', 21, 'moves 1'],
  ['mate', 'drag', 'mate', 23, 'places 4'],
  ['mate', 'drag', 'pass', 0, 'places 4'],
  ['shot', 'tap', 'mate', 11, 'selects 1'],
  ['shot', 'hold', 'mate', 11, 'opens 1'],
  ['shot', 'hold', 'mate', 21, ''],
  ['shot', 'drag', 'mate', 11, 'draws 4 from 0,5'],
  ['shot', 'drag', 'mate', 21, 'draws 4 from 1,5'],
])('with %s a %s beside a %s, by %d points: %s', (ferramenta, gesto, oQue, desvio, efeito) => {
  // The pass runs straight up at x = -7, so a sideways offset is its true distance from the
  // finger. The zone's left edge is at x = 3: there a negative offset lies outside and a positive
  // one inside.
  const passo = [peca(1, 'mate', 0, 5), linha(2, 'pass', -7, 1, -7, 7), linha(3, 'zone', 3, 8, 8, 12)];
  const p = prancheta([passo], { ferramenta });
  const lugares = { mate: p.em(0, 5), pass: p.em(-7, 4), zone: p.em(3, 10) };
  const de = mais(lugares[oQue], desvio, 0);
  // 60 points are well past the 12 that still count as a tap, and going straight up changes `y`,
  // by which a moved element is recognised below.
  if (gesto === 'drag') p.gesto(de, mais(de, 0, -60));
  else {
    p.pousar(de);
    // 500 ms outlasts the 420 of a long press. Where nothing is there to open, as with the eraser,
    // the lift still counts as a tap.
    vi.advanceTimersByTime(gesto === 'hold' ? 500 : 0);
    p.levantar(de);
  }
  const depois = p.mesa.passos[0] ?? [];
  const novo = depois.find(({ id }) => id > 3);
  const movido = depois.find((e) => passo.some((antes) => antes.id === e.id && antes.y !== e.y));
  const apagado = passo.find(({ id }) => !depois.some((e) => e.id === id));
  const { folha, selecao } = p.visto;
  // The order matters, as only the first effect found is compared. Drawing, moving and erasing
  // also change the selection, so that comes last.
  const efeitos = [
    novo && (novo.x2 === undefined ? `places ${novo.id}` : `draws ${novo.id} from ${Math.round(novo.x)},${novo.y}`),
    movido && `moves ${movido.id}`,
    apagado && `erases ${apagado.id}`,
    folha !== undefined && `opens ${folha}`,
    selecao !== undefined && `selects ${selecao}`,
  ];
  expect(efeitos.find(Boolean) ?? '').toBe(efeito);
});

test('a line begins exactly at its ball, off the grid and in the air, and the ball stays', () => {
  const bola = peca(1, 'ball', 1.07, 4.93, 0.55);
  const p = prancheta([[bola]], { ferramenta: 'shot' });
  p.gesto(mais(p.em(1.07, 4.93), -8, 8), p.em(4, 1.1));
  // The start is copied from the ball unrounded. The end takes over the ball's height too, but
  // goes through the grid, hence 0.6 from 0.55.
  expect(p.mesa.passos[0]).toEqual([bola, { ...linha(2, 'shot', 1.07, 4.93, 4, 1), z: 0.55, z2: 0.6 }]);
});

test.each([
  ['the ball', 0, 1],
  ['the arrow just beyond it', 10, 2],
])('the eraser, where an arrow begins at its ball, takes what it touches: %s', (_, desvio, apagado) => {
  const p = prancheta([[peca(1, 'ball', 0, 5), linha(2, 'shot', 0, 5, 6, 5)]], { ferramenta: 'erase' });
  p.gesto(mais(p.em(0, 5), desvio, 0));
  // With ids 1 and 2, the one left over is 3 minus the one erased.
  expect(p.mesa.passos[0]?.map(({ id }) => id)).toEqual([3 - apagado]);
});

test("a ball at somebody's feet is picked and dragged from his rim, where it is drawn", () => {
  const p = prancheta([[peca(1, 'mate', 0, 5), peca(2, 'ball', 0.25, 5)]]);
  const naBorda = mais(p.em(0, 5), 13, 0);
  p.gesto(naBorda);
  expect(p.visto.selecao).toBe(2);
  // The drag is reckoned from where the ball is drawn, not from its stored x of 0.25, so it ends
  // where the finger does.
  p.gesto(naBorda, p.em(5, 8));
  expect(p.mesa.passos[0]).toEqual([peca(1, 'mate', 0, 5), peca(2, 'ball', 5, 8)]);
});

test.each<[string, Partial<Mesa>, Elemento]>([
  ['turns it, before the piece there', {}, linha(2, 'pass', 0, 5, 3, 2)],
  ['never makes it shorter than 1.2 m', {}, linha(2, 'pass', 0, 5, 1.25, 5)],
  ['draws the next one from there with a line tool', { ferramenta: 'pass' }, linha(2, 'pass', 0, 5, 6, 5)],
])('a drag from the head of the selected line %s', (_, opcoes, esperada) => {
  // The cone stands exactly on the arrow's head: in a tie the handle wins over the piece.
  const p = prancheta([[peca(1, 'cone', 6, 5), linha(2, 'pass', 0, 5, 6, 5)]], { selecao: 2, ...opcoes });
  // Landing and lifting are both 10 points off, so the offset cancels out. In the short case the
  // finger goes on to 0.3 m from the start, but the line stops at 1.25.
  p.gesto(mais(p.em(6, 5), 10, 0), mais(p.em(esperada.x2 === 1.25 ? 0.3 : 3, esperada.y2 ?? 0), 10, 0));
  expect(p.mesa.passos[0]?.slice(0, 2)).toEqual([peca(1, 'cone', 6, 5), esperada]);
  expect(p.mesa.passos[0]).toHaveLength(opcoes.ferramenta ? 3 : 2);
});

test.each([
  ['on his letter moves him', 0, 1],
  ["on the arrow's head beside him turns the pass", -16, 2],
])('a drag %s', (_, desvio, movido) => {
  const passo = [peca(1, 'mate', 6, 5), linha(2, 'pass', 0, 5, 6, 5)];
  const p = prancheta([passo], { selecao: 2 });
  p.gesto(mais(p.em(6, 5), desvio, 0), mais(p.em(6, 5), desvio, 60));
  // Keeps only the elements that differ from the original step, so the match also proves that the
  // other one stayed put.
  expect(p.mesa.passos[0]?.filter((e, n) => JSON.stringify(e) !== JSON.stringify(passo[n]))).toMatchObject([
    { id: movido },
  ]);
});

test('what is dragged under the header or over the dock stays in sight', () => {
  const p = prancheta([[peca(1, 'mate', 0, 10)]], { cabecalho: 44, grelha: false });
  const levado = () => {
    const { x = 0, y = 0 } = p.mesa.passos[0]?.[0] ?? {};
    return p.em(x, y);
  };
  p.gesto(levado(), { x: 100, y: 0 });
  // The header's 44 points plus the border of 18 make 62; at the bottom 600 - 18 leaves 582.
  expect(levado().y).toBeCloseTo(62, 0);
  p.gesto(levado(), { x: 100, y: 700 });
  expect(levado().y).toBeCloseTo(582, 0);
});

test('the sky takes neither a piece nor a line, and what is dragged there stops 40 m beside the pitch', () => {
  const ceu = { x: 200, y: 3 };
  const p = prancheta([[peca(1, 'mate', 0, 10)]], { template: 'perspE', ferramenta: 'cone' });
  p.gesto(ceu);
  p.mesa.ferramenta = 'pass';
  p.gesto(ceu, p.em(0, 20));
  expect(p.mesa.passos[0]).toEqual([peca(1, 'mate', 0, 10)]);
  p.gesto(p.em(0, 10), ceu);
  p.mesa.ferramenta = 'select';
  p.gesto(p.em(0, 10), ceu);
  const [ele, passe] = p.mesa.passos[0] ?? [];
  for (const [x = 0, y = 0] of [
    [ele?.x, ele?.y],
    [passe?.x2, passe?.y2],
  ]) {
    // The pitch reaches 34 m to either side of its middle and 105 m in length, so these are the
    // metres beyond the touchline and the goal line. The larger one must be 40.
    const fora = [Math.abs(x) - 34, y - 105].map((metros) => Math.round(metros));
    expect(Math.max(...fora)).toBe(40);
  }
});

test('a drag shows at once, reaches the drawing at the lift, and leaves the same id in another step alone', () => {
  const p = prancheta([[peca(1, 'gk', 0, 2)], [peca(1, 'gk', 0, 2)]], { atual: 1 });
  const antes = p.visto.desenho;
  p.pousar(p.em(0.2, 2));
  for (let x = 1; x <= 4.2; x += 0.1) p.mover(p.em(x, 2));
  // He was taken hold of 0.2 m off his centre and keeps that distance, so a finger near 4.2 shows
  // him at 4.
  expect(p.emCurso()).toMatchObject({ elemento: { x: 4, y: 2 } });
  // Compared by identity: not even an equal copy of the drawing may have been written before the
  // lift.
  expect(p.visto.desenho).toBe(antes);
  p.levantar(p.em(4.2, 2));
  expect(p.mesa.passos).toEqual([[peca(1, 'gk', 0, 2)], [peca(1, 'gk', 4, 2)]]);
  expect(p.emCurso()).toBeUndefined();
});

test('the eraser takes the nearest piece on a tap, and none that was dragged away and back', () => {
  const p = prancheta([[peca(1, 'cone', 0, 2), peca(2, 'ball', 0.5, 2), peca(3, 'pole', 0.5, 2)]], {
    ferramenta: 'erase',
  });
  // It ends close to where it began, yet counts as a drag because the cone was already following
  // the finger. So the cone moves to 2.25 and isn't erased.
  p.gesto(p.em(0, 2), p.em(3, 2), p.em(0, 2.25));
  p.pousar(p.em(0.4, 2));
  // Far longer than a long press, but the eraser has nothing to open, so the lift still erases.
  vi.advanceTimersByTime(1000);
  p.levantar(p.em(0.4, 2));
  expect(p.mesa.passos[0]).toEqual([peca(1, 'cone', 0, 2.25), peca(3, 'pole', 0.5, 2)]);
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
  // Once the sheet has opened, the gesture is over and lifting far away moves nothing. In the
  // other two cases the same lift drags the piece to (5, 5), even with the cone tool.
  p.levantar(p.em(5, 5));
  vi.runAllTimers();
  expect(p.visto.folha).toBe(folha);
  expect(p.mesa.passos[0]).toEqual([folha ? peca(1, 'gk', 0, 2) : peca(1, 'gk', 5, 5)]);
});

test('a cancelled touch leaves nothing behind', () => {
  const p = prancheta([[peca(1, 'gk', 0, 2)]], { ferramenta: 'shot' });
  // `visto` is changed in place, so the comparison needs a copy.
  const antes = { ...p.visto };
  for (const [de, ate] of [
    [p.em(0, 2), p.em(0, 2)],
    [p.em(0, 2), p.em(5, 5)],
    [p.em(-5, 5), p.em(5, 5)],
  ] as const) {
    p.pousar(de);
    p.mover(ate);
    p.cancelar();
    // Would fire a long press that the cancelling had left pending.
    vi.runAllTimers();
    expect(p.emCurso()).toBeUndefined();
  }
  expect(p.visto).toEqual(antes);
});

test('turning the phone lets go of what the finger holds', () => {
  const p = prancheta([[peca(1, 'gk', 0, 2)]]);
  p.pousar(p.em(0, 2));
  p.mover(p.em(3, 4));
  // Swapping width and height is what lets go: `usar` with the same size would keep the gesture.
  p.usar({ ...p.mesa, largura: ECRA.altura, altura: ECRA.largura });
  p.levantar(p.em(5, 5));
  expect([p.emCurso(), p.mesa.passos[0]]).toEqual([undefined, [peca(1, 'gk', 0, 2)]]);
});

test('from the front a ball rises by tenths, and comes down to the ground wherever it was taken hold of', () => {
  const p = prancheta([[peca(1, 'ball', 1, 6)]], { template: 'alturas' });
  p.gesto(p.em(1, 0, 0), p.em(2, 0, 1.63));
  expect(p.mesa.passos[0]).toEqual([peca(1, 'ball', 2, 6, 1.6)]);
  // Taken hold of at 1.2 and brought to -1, the ball goes down by 2.2 from its 1.6. That would be
  // -0.6, and it stops at 0.
  p.gesto(p.em(2, 0, 1.2), p.em(2, 0, -1));
  expect(p.mesa.passos[0]).toEqual([peca(1, 'ball', 2, 6, 0)]);
});

test('in perspective a raised ball stays under the finger', () => {
  const p = prancheta([[peca(1, 'ball', 0, 6, 2.5)]], { template: 'perspE' });
  // Both points are given at the ball's own height of 2.5. Moving it must keep that height for the
  // finger's point to mean (-6, 10).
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
    // Presenting reports each touch, first the tap and then the drag, even when editing is not
    // allowed. Both end at the same point, hence the same x. A board that is merely locked ignores
    // the touch from the start and reports nothing.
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
