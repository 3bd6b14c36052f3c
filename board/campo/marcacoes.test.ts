/*
 * Checks the words and shapes that `marcacoes` yields for the templates, by reading the primitives
 * and never rendering them. The first tests use a frame without a canvas, where labels stay
 * exactly where the template puts them. The later ones pass `ecra`, which turns on resizing,
 * shifting and leaving out, and compare label boxes with the window, with each other and with what
 * a drawing occupies. Positions go through `w2s`, `s2w` and `toScene`, so that limits can be given
 * in metres or in window edges.
 */
import { describe, expect, test } from 'vitest';
import { type Elemento, MOD_IDS, type ModId, modDims } from '@/catalogue/diagrama';
import {
  enquadrar,
  frameMovido,
  frameNoEcra,
  janelaDe,
  MARGENS_AO_ALTO,
  MARGENS_DEITADO,
  safeDe,
} from '../geometria/enquadramento';
import { frameAjustado } from '../geometria/frame';
import { TEMPLATES, type TemplateId } from '../geometria/templates';
import { caixaDoTexto } from '../pecas/caixaDoTexto';
import { coneDeAngulo } from '../pecas/coneDeAngulo';
import type { Primitiva } from '../pecas/primitiva';
import { type ContextoDoCampo, marcacoes } from './marcacoes';
import { ocupadoPor } from './ocupadoPor';
import { sobrepoem } from './rotulos';

const frame = (template: TemplateId, mod: ModId = 'f11') =>
  frameAjustado(modDims(mod), template, safeDe(MARGENS_AO_ALTO));
const textos = (ps: Primitiva[]) => ps.filter((p) => p.k === 'texto');
const palavras = (ps: Primitiva[]) => textos(ps).map((p) => p.txt);

// A ball counts only where it is nearer to one post by 0.25 m or more. In a goal of 7.32 m, a ball
// at x = 0.1 is 3.76 m and 3.56 m from the posts, a difference of 0.20, so both are plain 'poste';
// at 0.2 the difference is 0.40 and the right post is the first. That row also shows that
// 'alturas' goes by the ball and not by `ladoCanto`, while 'canto' does the reverse.
test.each<[TemplateId, ContextoDoCampo, string]>([
  ['angulo', {}, 'poste, poste'],
  ['angulo', { bola: [-10, 5] }, '1.º poste, 2.º poste'],
  ['baliza', { bola: [0.1, 0] }, 'poste, poste'],
  ['alturas', { bola: [0.2, 0], ladoCanto: -1 }, '2.º poste, 1.º poste'],
  ['canto', { bola: [-10, 5], ladoCanto: 1 }, '2.º poste, 1.º poste'],
  ['cantoFE', { ladoCanto: 1 }, '1.º poste, 2.º poste'],
  ['cantoFD', {}, '2.º poste, 1.º poste'],
  ['cantoF', {}, 'poste, poste'],
  ['cantoF', { ladoCanto: 1 }, '2.º poste, 1.º poste'],
])('%s with %j names the posts, from the left: %s', (template, ctx, nomes) => {
  const postes = textos(marcacoes(frame(template), ctx)).filter((p) => p.txt.endsWith('poste'));
  // Sorted by x because the names must be right from left to right, whatever order they are drawn
  // in.
  expect(palavras(postes.sort((a, b) => (a.x ?? 0) - (b.x ?? 0))).join(', ')).toBe(nomes);
});

// Without a canvas nothing sorts the labels, so these strings fix the drawing order as well as the
// words. In f7 the bar is itself at 2 m, and that height is named once.
test.each([
  ['alturas', 'f11', '0,5 m|1 m|1,5 m|2 m|2,44 m · barra|7,32 m'],
  ['alturas', 'f7', '0,5 m|1 m|1,5 m|2 m · barra|6 m'],
  ['cantoFE', 'f11', '2 m|4 m|6 m|8 m|10 m'],
  ['perfil', 'f11', '1 m|2 m|3 m|4 m|5 m|6 m|7 m|8 m|9 m|10 m|11 m|5,5 m|11 m · penálti|16,5 m · área|2,44 m'],
] as const)('the measures of %s in %s', (template, mod, medidas) => {
  const lidas = palavras(marcacoes(frame(template, mod))).filter((txt) => /\d m/.test(txt));
  expect(lidas.join('|')).toBe(medidas);
});

test('a corner to the near post flies almost 8 m high', () => {
  const f = frame('cantoFE');
  const [voo] = marcacoes(f).flatMap((p) => (p.k === 'linha' && p.dash === '11 8' ? [p.d] : []));
  // The numbers that follow a space are the y of each point. Heights grow as scene y falls, so the
  // smallest y is the top of the flight.
  const linhas = [...(voo ?? '').matchAll(/ ([\d.]+)/g)].map(([, y]) => Number(y));
  expect(f.s2w({ x: 0, y: Math.min(...linhas) })[2]).toBeCloseTo(7.95, 1);
});

test('the angle is cut a third of the way out, at most 4,5 m, and only where there are posts', () => {
  const f = frame('angulo');
  // The circle marks the cut, and its centre is turned back into metres from the goal line. From
  // 20 m out a third would pass the limit, so the cut stays at 4.50.
  const cortes = [20, 10, 0].flatMap((y) => coneDeAngulo(0, y, { f }).filter((p) => p.k === 'circulo'));
  expect(cortes.map(({ cy = 0 }) => f.s2w({ x: 0, y: cy })[1].toFixed(2))).toEqual(['4.50', '3.40', '0.00']);
  expect([...coneDeAngulo(0, 9, { f: frame('baliza') }), ...coneDeAngulo(0, 9, { f: frame('quadrado') })]).toEqual([]);
});

describe.each([
  { largura: 320, altura: 380 },
  { largura: 390, altura: 560 },
  { largura: 390, altura: 790 },
  { largura: 700, altura: 340 },
  { largura: 1850, altura: 1000 },
])('on a canvas of $largura by $altura', (ecra) => {
  const margens = ecra.largura > ecra.altura ? MARGENS_DEITADO : MARGENS_AO_ALTO;
  const janela = janelaDe(ecra.largura, ecra.altura);
  // A bare measure such as '0,5 m' is a step of a scale and may be left out; '2,44 m · barra' is
  // not one and has to be there.
  const deEscala = (txt: string) => /^[\d,]+ m$/.test(txt);

  test('every word of every template is there, whole, of 10 points or more, and clear of the others', () => {
    // Failures are gathered rather than thrown, so that one run names every template and label at
    // fault.
    const faltas: string[] = [];
    for (const mod of MOD_IDS) {
      for (const { id: template } of Object.values(TEMPLATES)) {
        const f = frameNoEcra({ dims: modDims(mod), template, margens, ...ecra });
        const [de, ate] = [f.toScene({ x: janela.x0, y: janela.y0 }), f.toScene({ x: janela.x1, y: janela.y1 })];
        const rotulos = textos(marcacoes(f, { ladoCanto: 1, ecra }));
        const falta = (txt: string, qual: string) => faltas.push(`${mod} ${template} "${txt}": ${qual}`);
        // The labels drawn without a canvas are the full list to look for. A caption broken in two
        // has lost its ' · ', and joining with the same sign restores it.
        for (const txt of palavras(marcacoes(f, { ladoCanto: 1 }))) {
          if (!deEscala(txt) && !palavras(rotulos).join(' · ').includes(txt)) falta(txt, 'missing');
        }
        for (const r of rotulos) {
          const caixa = caixaDoTexto(r);
          // A scale can run on above the window, and a label that is wholly out of sight is left
          // there, so its place and size do not matter.
          if (deEscala(r.txt) && caixa.y1 <= de.y) continue;
          // Scene units times the zoom times the points per viewBox unit gives the size in points;
          // 9.999 leaves room for rounding at exactly 10.
          if (r.tam * f.scene.k * enquadrar(ecra.largura, ecra.altura).k < 9.999) falta(r.txt, 'small');
          if (caixa.x0 < de.x || caixa.x1 > ate.x || caixa.y0 < de.y || caixa.y1 > ate.y) falta(r.txt, 'cut');
          if (rotulos.some((outro) => outro !== r && sobrepoem(caixa, caixaDoTexto(outro)))) falta(r.txt, 'covered');
        }
      }
    }
    expect(faltas).toEqual([]);
  });

  const noEcra = (template: TemplateId) => frameNoEcra({ dims: modDims('f11'), template, margens, ...ecra });

  // The note is put on the label's own place. The first expectation proves that the two would
  // collide, without which the second could pass for nothing. The note is in the second step, as
  // labels must avoid those of all steps.
  test.each(['canto', 'baliza', 'perspE'] as const)("no label of %s lies under a drawing's note", (template) => {
    const f = noEcra(template);
    const { x = 0, y = 0 } = textos(marcacoes(f, { ecra })).find(({ txt }) => /pequena|alto cen/.test(txt)) ?? {};
    const lugar = f.s2w({ x, y });
    const nota: Elemento = { id: 1, t: 'text', x: lugar[0], y: lugar[1], z: lugar[2], lbl: 'Sai' };
    const caixas = ocupadoPor(nota, { f, pxPorUnidade: enquadrar(ecra.largura, ecra.altura).k });
    const tapados = (ctx: ContextoDoCampo) =>
      textos(marcacoes(f, ctx)).filter((r) => caixas.some((caixa) => sobrepoem(caixa, caixaDoTexto(r))));
    expect(tapados({ ecra })).not.toEqual([]);
    expect(tapados({ ecra, desenho: { steps: [[], [nota]], style: 'sym' } })).toEqual([]);
  });

  test.each(['cantoFE', 'cantoF', 'perfil'] as const)('%s stands about the middle, not along the foot', (template) => {
    const { w2s, scene } = noEcra(template);
    // The place in the window of a point 4 m above the middle of the goal line, as a share of the
    // height from the top: it must fall between 0.3 and 0.7.
    const altura = (w2s([0, 0, 4]).y + scene.ty - janela.y0) / (janela.y1 - janela.y0);
    expect(Math.abs(altura - 0.5)).toBeLessThan(0.2);
  });
});

test('a label keeps clear of what floats over the canvas, and is not pulled in when its place is out of sight', () => {
  const ecra = { largura: 1000, altura: 700 };
  const f = frame('canto');
  const canto = (ps: Primitiva[]) => textos(ps).flatMap((p) => (p.txt === 'canto' ? [caixaDoTexto(p)] : []));
  const tapado = canto(marcacoes(f));
  // The boxes are found in scene units and handed back as canvas points, so this needs a canvas
  // size at which the two agree.
  const desviados = canto(marcacoes(f, { ecra: { ...ecra, tapado } }));
  expect(desviados.map((caixa) => tapado.some((outra) => sobrepoem(caixa, outra)))).toEqual([false, false]);

  // Magnified three times, both corners leave the window; their labels must stay with them and not
  // gather at its edge.
  const ampliado = frameMovido(f, { fator: 3, centro: { x: 500, y: 300 }, dx: 0, dy: 0 }, 1000, 700);
  expect(canto(marcacoes(ampliado, { ecra }))).toEqual(canto(marcacoes(ampliado)));
});

test('a label that gives way to a note does not cover the goal', () => {
  const ecra = { largura: 320, altura: 420 };
  const f = frameNoEcra({ dims: modDims('f11'), template: 'canto', margens: MARGENS_AO_ALTO, ...ecra });
  const nota: Elemento = { id: 1, t: 'text', x: 0, y: 3.5, z: 0, lbl: 'Sai à bola' };
  const rotulos = textos(marcacoes(f, { ecra, desenho: { steps: [[nota]], style: 'sym' } }));
  // The box is 6 m wide and reaches 1.8 m behind the line, a little inside the posts, so names
  // beside the goal do not count as covering it.
  const [a, b] = [f.w2s([-3, -1.8]), f.w2s([3, 0])];
  const baliza = { x0: a.x, y0: a.y, x1: b.x, y1: b.y };
  expect(palavras(rotulos.filter((r) => sobrepoem(caixaDoTexto(r), baliza)))).toEqual([]);
});

test('the name of the small area keeps clear of arrows, and is left out rather than put elsewhere', () => {
  const ecra = { largura: 390, altura: 624 };
  const f = frameNoEcra({ dims: modDims('f11'), template: 'canto', margens: MARGENS_AO_ALTO, ...ecra });
  const passe = (y: number): Elemento => ({ id: y, t: 'pass', x: -34, y, z: 0, x2: 20, y2: y, z2: 0 });
  const alturas = (...passo: Elemento[]) =>
    textos(marcacoes(f, { ecra, desenho: { steps: [passo], style: 'sym' } }))
      .filter(({ txt }) => txt === 'pequena área')
      .map((p) => f.s2w({ x: 0, y: p.y })[1]);
  const [livre = 0] = alturas();
  // A pass half a metre from the label's free place forces it to move, yet it must stay between
  // the goal line and 5.5 m, the depth of the area that it names.
  const [desviado = 0] = alturas(passe(livre - 0.5));
  expect(desviado).not.toBeCloseTo(livre);
  expect(desviado).toBeGreaterThan(0);
  expect(desviado).toBeLessThan(5.5);
  // Passes at 1, 3 and 5 m leave no strip wide enough for the words.
  expect(alturas(passe(1), passe(3), passe(5))).toEqual([]);
});

test("a post's name that finds no room on its own side of the goal is left out, not put at the other post", () => {
  const ecra = { largura: 390, altura: 624 };
  const f = frameNoEcra({ dims: modDims('f11'), template: 'canto', margens: MARGENS_AO_ALTO, ...ecra });
  // These passes fill the ground left of the goal's middle, every 2 m, and stop at x = -1. With
  // the corner on the right, the left post is the second, so only its name is lost.
  const passes = [-6, -4, -2, 0, 2, 4, 6, 8, 10, 12, 14, 16].map(
    (y): Elemento => ({ id: y, t: 'pass', x: -34, y, z: 0, x2: -1, y2: y, z2: 0 }),
  );
  const rotulos = textos(marcacoes(f, { ladoCanto: 1, ecra, desenho: { steps: [passes], style: 'sym' } }));
  expect(palavras(rotulos).filter((txt) => txt.endsWith('poste'))).toEqual(['1.º poste']);
});

// Each `dx` pushes the far post out of the window: the right one for 'cantoFE', the left one for
// 'cantoFD'.
test.each([
  ['cantoFE', 313, 45],
  ['cantoFD', 77, -45],
] as const)('zoomed in on %s, a post that is cut off does not have its name beside the other', (template, x, dx) => {
  const ecra = { largura: 390, altura: 560 };
  const f = frameNoEcra({ dims: modDims('f11'), template, margens: MARGENS_AO_ALTO, ...ecra });
  const postes = (desvio: number) => {
    const ampliado = frameMovido(f, { fator: 2, centro: { x, y: 300 }, dx: desvio, dy: 0 }, 390, 560);
    return palavras(marcacoes(ampliado, { ecra })).filter((txt) => txt.endsWith('poste'));
  };
  expect(postes(0)).toEqual(['1.º poste', '2.º poste']);
  expect(postes(dx)).toEqual(['1.º poste']);
});

test('zoomed in on a wide front view, the goal has the posts of a goal and not of a wall', () => {
  const ecra = { largura: 390, altura: 560 };
  const f = frameNoEcra({ dims: modDims('f11'), template: 'cantoFE', margens: MARGENS_AO_ALTO, ...ecra });
  const postes = [1, 6].map((fator) => {
    const ampliado = frameMovido(f, { fator, centro: { x: 330, y: 300 }, dx: 0, dy: 0 }, 390, 560);
    // The first line with a `join` is taken as the goal's frame.
    return marcacoes(ampliado, { ecra }).flatMap((p) => (p.k === 'linha' && p.join ? p.sw : []))[0] ?? 0;
  });
  expect(postes[0]).toBe(6);
  // One decimal of precision accepts anything within 0.05 m of the real 12 cm.
  expect((postes[1] ?? 0) / f.ppm()).toBeCloseTo(0.12, 1);
});

test('a crowded height scale names every second line, down to the heights inside the goal', () => {
  const ecra = { largura: 390, altura: 560 };
  const f = frameNoEcra({ dims: modDims('f11'), template: 'perfil', margens: MARGENS_AO_ALTO, ...ecra });
  // The pattern takes a single digit, so '10 m' would not be listed even if drawn.
  const alturas = palavras(marcacoes(f, { ecra })).filter((txt) => /^\d m$/.test(txt));
  expect(alturas).toEqual(['2 m', '4 m', '6 m', '8 m']);
});
