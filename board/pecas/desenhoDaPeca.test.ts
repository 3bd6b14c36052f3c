/*
 * Checks how a piece becomes shapes, words, scale, turn and stem, and where an arrow's visible
 * ends fall among the pieces of its step. Helpers build a frame and a bare piece; the cases pass
 * these to `desenhoDaPeca` or `linhaAVista` and compare texts, positions or sizes. `pxPorUnidade`
 * decides much: without it, words keep their natural size and realistic figures never give way to
 * symbols. Figures come out of caches shared across tests, so the lists must not be changed in
 * place.
 */
import { expect, test } from 'vitest';
import { type Elemento, modDims, PECAS } from '@/catalogue/diagrama';
import { FERRAMENTAS, pecaDaFerramenta } from '../ferramentas/ferramentas';
import {
  caixaDosElementos,
  enquadrar,
  frameNoEcra,
  janelaDe,
  MARGENS_AO_ALTO,
  MARGENS_DEITADO,
} from '../geometria/enquadramento';
import { createFrame, type Frame, frameAjustado, planoCom, zoomAt } from '../geometria/frame';
import { type TemplateId, templatesOfView } from '../geometria/templates';
import { caixaDoTexto } from './caixaDoTexto';
import { desenhoDaPeca } from './desenhoDaPeca';
import { linhaAVista } from './linhaAVista';
import type { Primitiva } from './primitiva';
import { realista, registoAUsar } from './realista';
import { simbolo } from './simbolo';

const vista = (template: TemplateId) => frameAjustado(modDims('f11'), template, { x0: 20, y0: 40, x1: 980, y1: 660 });
/**
 * A top view with 26 scene units to the metre at `escala` 1 and pitch x = 0 at scene x = 500,
 * which is why the arrow tests subtract 500.
 */
const deCima = (escala: number) =>
  createFrame({ ...vista('area'), ...planoCom(26 * escala, false, [0, 0], { x: 500, y: 0 }) });
const ampliada = (f: Frame, fator: number) => createFrame({ ...f, ...zoomAt(f, fator) });
const peca = (t: string, resto?: Partial<Elemento>): Elemento => ({ id: 1, t, x: 0, y: 5, z: 0, ...resto });
const textos = (ps: readonly Primitiva[]) => ps.flatMap((p) => (p.k === 'texto' ? p.txt : []));

test('every piece but the angle has a symbol, and people, ball and cone a figure, from above and upright', () => {
  for (const dePe of [false, true]) {
    // `filter` keeps the order of `PECAS`, so reordering the catalogue can break the list of
    // figures below even if no drawing changes.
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
  // Unknown kinds give an empty list. 'toString' stands for names that a lookup on a plain object
  // would find on its prototype, but a `Map` does not.
  expect([simbolo('move'), simbolo('toString')]).toEqual([[], []]);
});

test('a tool has an outline exactly when it has no symbol to show', () => {
  for (const { id, glifo } of FERRAMENTAS) {
    // A tool that places no piece is looked up by its own id, finds no symbol and so must bring a
    // `glifo`.
    expect(simbolo(pecaDaFerramenta(id)?.t ?? id).length === 0, id).toBe(glifo !== undefined);
  }
});

test.each([
  ['from above, on the smallest of canvases', deCima(0.42), 0.3, true],
  ['with no canvas to measure on', deCima(0.42), undefined, true],
  ['in a wide front view', vista('cantoF'), 1, false],
  ['there after zooming in', ampliada(vista('cantoF'), 3), 1, true],
])('a realistic goalkeeper %s', (_, f, pxPorUnidade, real) => {
  const { figura } = desenhoDaPeca(peca('gk'), { f, registo: 'real', pxPorUnidade });
  expect(figura).toEqual((real ? realista : simbolo)('gk', f.view !== 'cima'));
});

// The limit is inclusive: 60 points still show the realistic figure, 59.9 do not. An unknown
// height counts as tall enough, and 'sym' is kept at any height.
test.each([
  ['sym', 500, 'sym'],
  ['real', undefined, 'real'],
  ['real', 60, 'real'],
  ['real', 59.9, 'sym'],
] as const)('%s at %s points shows as %s', (registo, altura, mostra) => {
  expect(registoAUsar(registo, altura)).toBe(mostra);
});

test('a piece without a figure keeps its symbol among realistic ones', () => {
  expect(desenhoDaPeca(peca('hurdle'), { f: deCima(2), registo: 'real' }).figura).toEqual(simbolo('hurdle'));
});

// The last two columns are the texts on the figure and the free words. A label too long for its
// disc, like 'Rita', leaves the usual letter there and goes underneath; one already written, like
// '9', is not added again. An added label comes after the piece's own words, hence 'T' before
// 'Ana'.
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
  ['mate', { lbl: 'Mariana', pos: 'med' }, 'area', 'sym', ['M'], ['Mariana']],
  ['att', { lbl: 'Rita' }, 'area', 'sym', ['A'], ['Rita']],
  ['mate', { lbl: 'Mariana' }, 'area', 'real', [], ['Mariana']],
  ['mate', { lbl: 'Mariana' }, 'baliza', 'sym', [], ['Mariana']],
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
      // Font size times piece scale times scene scale gives window units; half a pixel for each
      // makes 10 points, so a font must measure 20 units there.
      expect(tam * escala * f.scene.k * 0.5).toBeCloseTo(10);
      // Baselines must lie further apart than capitals rise, 0.75 of the font size. The first word
      // is compared with minus infinity and passes.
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
  // `haste` is in the piece's own units, so it is scaled before being added to `y`; the sum must
  // land on the ground point under the ball.
  expect([rot, y + haste * escala]).toEqual([0, expect.closeTo(f.w2s([0, 5]).y)]);
  // A height of 0.1 is under the 0.15 from which a piece counts as raised.
  expect(desenhoDaPeca({ ...bola, z: 0.1 }, { f }).haste).toBe(0);
});

// In scene units: a metre is 26, the player's rim lies 20 from his middle, and an arrow's head takes 13.6.
test.each([
  ['from his middle shows from his rim', 0, 6, 20, 156],
  ['from his side, across him, shows beyond him', -0.5, 6, 20, 156],
  ['that only passes him is whole', -3, 6, -78, 156],
  ['to him ends at his rim', -3, 0, -78, -20],
  ['of a metre has a shaft beyond his rim', 0, 1, 20, 39.6],
  ['without length is left alone', 0, 0, 0, 0],
  ['to the ball ends at its rim', -3, 4, -78, 94],
  ['from the ball shows from its rim', 4, 6, 114, 156],
  ['from the ball to him shows between the two', 4, 0, 94, 20],
])("a player's arrow %s", (_, x, x2, de, ate) => {
  const seta = peca('move', { x, x2, y2: 5 });
  // The ladder has no rim to trim an arrow, so lines from x = -3 still start at -78. The ball at
  // 104 with a rim of 10 cuts only lines that begin or end on it, giving 94 and 114.
  const passo = [peca('mate'), peca('ladder', { x: -3 }), peca('ball', { x: 4 }), seta];
  const pontas = linhaAVista(seta, passo, { f: deCima(1), pxPorUnidade: 1 });
  expect(pontas.map((p) => p.x - 500)).toEqual([expect.closeTo(de), expect.closeTo(ate)]);
});

test.each([
  ['on its own side', 0.5, 6, 30, 156],
  ['on the other', -0.5, 6, 20, 156],
  ['and a short pass still points away from him', 0.5, 1.7, 30, 49.6],
])("an arrow begins where a ball at somebody's feet is drawn: %s", (_, x, x2, de, ate) => {
  const seta = peca('pass', { x, x2, y2: 5 });
  const pontas = linhaAVista(seta, [peca('mate'), peca('ball', { x }), seta], { f: deCima(1), pxPorUnidade: 1 });
  // The table reckons with the 13.6 head of a 'move', but a pass has one of 12. The short pass
  // starts at 30 and needs 12 + 6 of length, so it ends at 48 rather than 49.6.
  const maisPonta = ate === 156 ? 0 : 12 - 13.6;
  expect(pontas.map((p) => p.x - 500)).toEqual([expect.closeTo(de), expect.closeTo(ate + maisPonta)]);
});

test.each([
  [390, 560],
  [320, 330],
  [700, 340],
])('on a canvas of %d by %d, before any zoom, players and their letters can be read from above', (largura, altura) => {
  const pxPorUnidade = enquadrar(largura, altura).k;
  const margens = largura > altura ? MARGENS_DEITADO : MARGENS_AO_ALTO;
  for (const { id } of templatesOfView('cima')) {
    const f = frameNoEcra({ dims: modDims('f11'), template: id, margens, largura, altura });
    for (const t of ['gk', 'mate', 'att', 'joker', 'coach']) {
      const { escala, figura } = desenhoDaPeca(peca(t, { pos: 'av' }), { f, pxPorUnidade });
      const letras = figura.flatMap((p) => (p.k === 'texto' ? p.tam * escala * pxPorUnidade : []));
      expect(36 * escala * pxPorUnidade).toBeGreaterThan(24);
      // Comparing with a list of one also demands exactly one text on the disc; the maximum makes
      // it at least 9 points high.
      expect(letras).toEqual([expect.closeTo(Math.max(9, ...letras))]);
    }
    // The last shape of the realistic player is his tag, which `desenhoDaPeca` moves from `figura`
    // to `palavras`.
    expect(desenhoDaPeca(peca('mate'), { f, pxPorUnidade, registo: 'real' }).figura).toEqual(
      realista('mate').slice(0, -1),
    );
    expect(104 * desenhoDaPeca(peca('ladder'), { f, pxPorUnidade }).escala * pxPorUnidade).toBeGreaterThan(24);
    // A note's scale is not raised for small canvases; only its font size grows.
    expect(desenhoDaPeca(peca('text'), { f, pxPorUnidade }).escala).toBe(f.pieceScale([0, 5]));
  }
});

test.each(['cantoFE', 'perfil', 'baliza'] as const)('in %s a note on the ground lies below the tags', (template) => {
  const ecra = { dims: modDims('f11'), template, margens: MARGENS_AO_ALTO, largura: 390, altura: 560 };
  const olhar = { f: frameNoEcra(ecra), pxPorUnidade: 0.8 };
  // Destructuring relies on one word from each piece. The third note is raised, so it has a stem
  // and stays about its own middle instead of moving below the tags.
  const [etiqueta, nota, noAr] = [peca('mate'), peca('text'), peca('text', { z: 1 })].flatMap((e) =>
    desenhoDaPeca(e, olhar).palavras.map(caixaDoTexto),
  );
  // If the tag were absent, the comparison with NaN would fail instead of passing unnoticed.
  expect(nota?.y0).toBeGreaterThan(etiqueta?.y1 ?? Number.NaN);
  expect(noAr?.y0).toBeLessThan(0);
});

test('neither a drag nor a zoom makes a figure anew', () => {
  const figura = (x: number, escala: number) =>
    desenhoDaPeca(peca('mate', { x, lbl: '9' }), { f: deCima(escala), registo: 'real', pxPorUnidade: 1 }).figura;
  // `toBe` asks for the same list, not an equal one: the caches are keyed by kind, view and label,
  // so position and scale must not enter into them.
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
    f: frameNoEcra(ecra, caixaDosElementos([[peca('gk'), nota]], ecra.dims)),
  });
  const fim = Math.max(...palavras.map((p) => x + caixaDoTexto(p).x1 * escala));
  // With no words the maximum would be minus infinity and the next check would pass for nothing;
  // this one rules that out.
  expect(fim).toBeGreaterThan(x);
  expect(fim).toBeLessThan(janelaDe(320, 500).x1);
});
