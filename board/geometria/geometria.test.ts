/*
 * Checks the board's geometry from metres to canvas points and back: templates fitted into a box,
 * the camera, pinches, zoom limits, grid steps, and whether a view is kept or fitted again. World
 * points go through `w2s`, the scene's zoom and the canvas scaling, and are then compared with
 * fixed numbers or with where the fingers are. The last group feeds requests to `telaAjustada` and
 * `telaPara`, and compares frames by identity where nothing may move. Its tests share starting
 * states, which they copy and do not change.
 */
import { describe, expect, test } from 'vitest';
import { type Eixo, type Elemento, modDims } from '@/catalogue/diagrama';
import { clipSegment, makeCamera, NEAR, planeAt, project, toCam } from './camara';
import {
  caixaDosElementos,
  chaveDoEnquadramento,
  type Ecra,
  enquadrar,
  frameMovido,
  frameNoEcra,
  MARGENS_AO_ALTO,
  MARGENS_DEITADO,
  paraViewBox,
  safeDe,
  semelhanca,
} from './enquadramento';
import { type PedidoDaTela, telaAjustada, telaPara } from './estadoDaTela';
import { createFrame, type Frame, fitView, frameAjustado, zoomAt } from './frame';
import type { PontoDoMundo } from './medidas';
import { TEMPLATES, type TemplateId, templateAMostrar } from './templates';

const F11 = modDims('f11');
const SAFE = safeDe(MARGENS_AO_ALTO);
const TELEFONE: Ecra = { dims: F11, template: 'area', margens: MARGENS_AO_ALTO, largura: 390, altura: 560 };
/**
 * Turns expected numbers into tolerant matchers, so one object can be checked in a single
 * comparison. One decimal place allows a difference below 0.05, and none allows one below 0.5.
 */
const perto = (valores: Record<string, number>, casas = 1) =>
  Object.fromEntries(Object.entries(valores).map(([nome, valor]) => [nome, expect.closeTo(valor, casas)]));

/**
 * Two scalings follow each other: the scene's own zoom and shift give viewBox units, then
 * `enquadrar` fits the viewBox into the canvas. Leaving out the first would hide errors in the
 * front and perspective views, which zoom by the scene.
 */
function noEcra(f: Frame, p: PontoDoMundo) {
  const { k, dx, dy } = enquadrar(TELEFONE.largura, TELEFONE.altura);
  const q = f.w2s(p);
  return { x: dx + (q.x * f.scene.k + f.scene.tx) * k, y: dy + (q.y * f.scene.k + f.scene.ty) * k };
}
const aVista = ({ x, y }: { x: number; y: number }) => x > 0 && x < 390 && y > 0 && y < 560;

describe('fitting a template', () => {
  const larga = { x0: 16, y0: 16, x1: 984, y1: 684 };
  // Only the listed fields are compared. In the turned pitch the middle, 52.5 m out, must land at
  // x 500, so `ox` is 500 - 52.5 × 8.611 = 47.92. For `perspE`, `ty` is 350 - 700 × 0.8857 / 2 =
  // 40.
  test.each([
    ['area', SAFE, { plan: perto({ s: 20.725, ox: 500, oy: 176.94 }) }],
    ['inteiro', SAFE, { plan: { ...perto({ s: 8.611, ox: 47.92, oy: 350 }), rot: true } }],
    ['perspE', SAFE, { scene: perto({ k: 0.8857, tx: 57.14, ty: 40 }, 2) }],
    ['baliza', larga, { elev: perto({ fpm: 105.79, groundY: 438.99 }) }],
    ['cantoFE', larga, { elev: perto({ fpm: 22.28, centerX: 837.92 }) }],
    ['perfil', SAFE, { elev: perto({ fpm: 50.91, groundY: 614, sideX: 100 }) }],
  ] as const)('%s', (template, safe, esperado) => {
    expect(frameAjustado(F11, template, safe)).toMatchObject(esperado);
  });

  test('the whole pitch shows both goals on an upright phone', () => {
    const f = frameNoEcra({ ...TELEFONE, template: 'inteiro' });
    expect([noEcra(f, [0, -F11.gd]), noEcra(f, [0, F11.L + F11.gd])].every(aVista)).toBe(true);
  });

  test('an unknown template shows as the first of its view', () => {
    expect(templateAMostrar('novo', 'frente')).toBe('baliza');
    // `constructor` is a name that plain objects inherit, so a bare lookup would find something
    // there that is no template.
    expect(templateAMostrar('constructor', 'persp')).toBe('perspE');
    expect(templateAMostrar('meio', 'frente')).toBe('meio');
  });
});

describe('the camera', () => {
  // The two sides mirror each other about x = 500: the point 11 m out shows at 587.2 from side -1
  // and at 412.8 from side 1, at the same height.
  test.each([-1, 1] as const)('frames the goal end from side %i', (lado) => {
    const camera = makeCamera(F11, lado);
    expect(camera).toMatchObject(perto({ f: 1094, horizon: -165.1 }, 0));
    expect(project(camera, [0, 11])).toEqual(perto({ x: 500 - lado * 87.2, y: 190.7 }));
    expect(project(camera, [lado * 34, 0])).toEqual(perto({ x: 500 + lado * 355.1, y: 643.8 }));
  });

  test('cuts a line where it passes the eye, and reads the sky as far but finite', () => {
    const camera = makeCamera(F11, -1);
    expect(clipSegment(camera, [-90, -60], [-80, -70])).toBeUndefined();
    const [, corte] = clipSegment(camera, [0, 0], [-90, -60]) ?? [];
    // The cut is a point of the image, so it is taken back to the ground before its depth is
    // measured; that depth must be `NEAR`.
    expect(toCam(camera, planeAt(camera, corte?.x ?? 0, corte?.y ?? 0)).z).toBeCloseTo(NEAR);
    // Row -900 lies above the horizon at about -165, where no ground is seen, so it must read the
    // same as the row 4 units below the horizon.
    expect(planeAt(camera, 500, -900)).toEqual(planeAt(camera, 500, camera.horizon + 4));
  });
});

describe.each(Object.values(TEMPLATES).map((t) => t.id))('in %s', (template) => {
  const inicio = frameNoEcra({ ...TELEFONE, template });
  const ponto = [2, 5, 1.5] as const;
  const centro = noEcra(inicio, ponto);
  const movido = frameMovido(inicio, { fator: 2, centro, dx: 30, dy: -45 }, 390, 560);

  test('a pinch doubles the picture and keeps the pitch under the fingers, where a touch finds it again', () => {
    const dedos = { x: centro.x + 30, y: centro.y - 45 };
    expect(noEcra(movido, ponto)).toEqual(perto(dedos, 5));
    expect(semelhanca(inicio, movido).escala).toBeCloseTo(2);
    // Axes that the view can tell start as 99, so `s2w` must replace them; the others keep their
    // true value, which no touch can give. From above the base is [99, 99, 1.5].
    const esquecido = (eixo: Eixo) => (movido.axes().includes(eixo) ? 99 : ponto[eixo]);
    const base = [esquecido(0), esquecido(1), esquecido(2)] as const;
    const tocado = movido.s2w(movido.toScene(paraViewBox(dedos.x, dedos.y, 390, 560)), base);
    expect(tocado).toEqual(ponto.map((valor) => expect.closeTo(valor, 5)));
  });
});

// Each kind of view zooms through a field of its own, hence the reader in each row. For `area`,
// 20.725 × 0.001 is held at 1.4 and 20.725 × 1000 at 420.
test.each([
  ['area', (f: Frame) => f.plan.s, 1.4, 420],
  ['baliza', (f: Frame) => f.scene.k, 0.5, 9],
  ['perspD', (f: Frame) => f.focal, 0.6, 7],
] as const)('the zoom of %s has limits', (template, ler, min, max) => {
  const f = frameAjustado(F11, template, SAFE);
  expect([0.001, 1000].map((fator) => ler(createFrame({ ...f, ...zoomAt(f, fator) })))).toEqual([min, max]);
});

test('the grid gets finer as the top view comes closer', () => {
  const f = frameAjustado(F11, 'area', SAFE);
  // The span is 1400 / s metres: about 163, 68, 14 and 9.3 here, one value for each step of the
  // grid.
  const passos = [8.6, 20.7, 100, 150].map((s) => createFrame({ ...f, plan: { ...f.plan, s } }).gridStep());
  expect(passos).toEqual([10, 5, 1, 0.5]);
  expect(frameAjustado(F11, 'perspE', SAFE).gridStep()).toBe(0);
});

describe('framing on the elements', () => {
  const peca = (x: number, y: number, fim?: Partial<Elemento>): Elemento => ({ id: 1, t: 'gk', x, y, z: 0, ...fim });
  const pedido = (mudado: Partial<PedidoDaTela> = {}): PedidoDaTela => {
    const p = { ...TELEFONE, passos: [[peca(0, 1)], [peca(3, 6)]], apresentar: false, ...mudado };
    // The key is worked out after the changes are merged, so a new template, size or margin also
    // brings a new key, as a real request would.
    return { ...p, chave: chaveDoEnquadramento(p.dims.id, p.template, p.dims, p.margens) };
  };

  test.each<TemplateId>(['area', 'inteiro'])('%s shows every step and both ends of a line', (template) => {
    const passos = [[peca(-30, 2)], [peca(0, 10, { t: 'pass', x2: 25, y2: 80 })]];
    const f = frameNoEcra({ ...TELEFONE, template }, caixaDosElementos(passos, F11));
    expect([noEcra(f, [-30, 2]), noEcra(f, [25, 80])].every(aVista)).toBe(true);
  });

  test('what lies more than 40 m outside the pitch is left out, and alone it shows the template', () => {
    // `nota` stands 36 m beyond the touchline, which is 34 m from the middle, and still counts;
    // `perdida` is far past the 40 m.
    const [perdida, nota] = [peca(0, 5000), peca(-70, 10)];
    expect(caixaDosElementos([[perdida, nota]], F11)).toEqual(caixaDosElementos([[nota]], F11));
    const { alvo, frame } = telaAjustada(pedido({ passos: [[perdida]] }), 'elementos');
    expect([alvo, frame.plan]).toEqual(['template', frameNoEcra(TELEFONE).plan]);
  });

  test('one piece alone is not blown up', () => {
    const f = frameNoEcra(TELEFONE, caixaDosElementos([[peca(4, 4)]], F11));
    expect(f.plan.s).toBe(fitView(F11, 'area', SAFE).plan.s);
    expect(noEcra(f, [4, 4])).toEqual(perto({ x: 195, y: 280 }));
  });

  const aberta = telaAjustada(pedido(), 'elementos');
  // The flag alone makes it count as zoomed, since `telaPara` looks at `tocada` and not at the
  // frame.
  const ampliada = { ...aberta, tocada: true };
  const vazia = telaAjustada(pedido({ passos: [[]] }), 'elementos');
  test('presenting shows all that was drawn from nearby, and drawing goes on where it was', () => {
    const passos = [[peca(0, 2), peca(9, 14)]];
    const perto = { ...vazia, frame: createFrame({ ...vazia.frame, ...zoomAt(vazia.frame, 4) }), tocada: true };
    const maior = pedido({ passos, altura: 700, apresentar: true });
    // The canvas grows during the presentation, so the kept drawing state has to survive a refit
    // as well.
    const apresentada = telaPara(telaPara(perto, pedido({ passos, apresentar: true })), maior);
    expect(apresentada.frame.plan).toEqual(frameNoEcra(maior, caixaDosElementos(passos, F11)).plan);
    // A zoom made while presenting must not leak into the drawing view. The size is again that of
    // `perto`, so the very same frame comes back.
    expect(telaPara({ ...apresentada, tocada: true }, pedido({ passos })).frame).toBe(perto.frame);
  });

  const deitado = { margens: MARGENS_DEITADO, largura: 700, altura: 390 };
  // The last column says what the view shows afterwards; `igual` means the same frame object. In
  // the last row the opening and the template both change, and the opening must win because it is
  // tested first.
  test.each([
    ['an edit moves nothing', aberta, { passos: [[peca(30, 50)]] }, 'igual'],
    ['a larger canvas keeps a zoom', ampliada, { altura: 700 }, 'igual'],
    ['a larger canvas fits an untouched view again', aberta, { altura: 700 }, 'elementos'],
    ['… to the template, if the drawing opened empty', vazia, { altura: 700 }, 'template'],
    ['turning the phone drops a zoom', ampliada, deitado, 'elementos'],
    ['another template shows whole', aberta, { template: 'meio' }, 'template'],
    ['another pitch size shows whole', ampliada, { dims: modDims('f11', { W: 50 }) }, 'template'],
    ['a loaded drawing is framed, whatever its template', vazia, { abertura: 1, template: 'meio' }, 'elementos'],
  ] as const)('%s', (_, antes, mudanca, fica) => {
    const novo = pedido(mudanca as Partial<PedidoDaTela>);
    const caixa = fica === 'elementos' ? caixaDosElementos(novo.passos, novo.dims) : undefined;
    const depois = telaPara(antes, novo);
    if (fica === 'igual') expect(depois.frame).toBe(antes.frame);
    else expect(depois).toMatchObject({ tocada: false, frame: { plan: frameNoEcra(novo, caixa).plan } });
    // Asking again with the same request must give the same object, or a caller that compares
    // states would see a change each time.
    expect(telaPara(depois, novo)).toBe(depois);
  });
});
