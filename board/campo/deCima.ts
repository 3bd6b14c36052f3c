/*
 * Builds the markings of a pitch seen from above as a flat list of marks, from the full pitch down
 * to the guides of single templates. Points are written in world units, with the goal line at y =
 * 0, and go through the frame before they are styled, so line widths follow the frame while some
 * label offsets and poles are fixed in scene units. Marks may also carry the boxes that they
 * occupy or name, which the labels' placing can use.
 */
import type { Frame } from '../geometria/frame';
import type { PontoDoMundo } from '../geometria/medidas';
import {
  ABAIXO,
  arco,
  arcoDoCanto,
  area,
  type Bola,
  bandeira,
  CAMPO,
  caixaDe,
  cal,
  guia,
  LADOS,
  ladoDaBola,
  larguraLinha,
  type Marca,
  mancha,
  meiaLua,
  noMundo,
  nomesDosPostes,
  REDE,
  type Rotulo,
  rotulo,
  segmento,
  traco,
} from './vocabulario';

const reta = (f: Frame, a: PontoDoMundo, b: PontoDoMundo) => noMundo(f, [a, b]);

function marcaNoChao(f: Frame, y: number): Marca {
  const p = f.w2s([0, y]);
  return { k: 'circulo', cx: p.x, cy: p.y, r: Math.max(2, 1.2 * larguraLinha(f)), fill: CAMPO.linha };
}

/** `noTopo` turns a distance from this end's goal line into the pitch's y. */
function topoDoCampo(f: Frame, noTopo: (y: number) => number): Marca[] {
  const { mod } = f;
  const lw = larguraLinha(f);
  // Both ends share one set of measures, since each point's y passes through `noTopo`. With L =
  // 100, a spot at 11 is drawn at 11 for one end and at 89 for the other.
  const caminhoDe = (pontos: PontoDoMundo[], fechado = false) =>
    noMundo(
      f,
      pontos.map(([x, y]) => [x, noTopo(y)]),
      fechado,
    );
  // The negative depth puts the net behind the goal line, outside the pitch; at the far end
  // `noTopo` carries it beyond L in the same way.
  const rede = area(mod.gw, -mod.gd);
  const baliza = caminhoDe(rede, true);
  return [
    cal(caminhoDe(area(mod.paW, mod.paD)), lw),
    cal(caminhoDe(area(mod.gaW, mod.gaD)), lw),
    marcaNoChao(f, noTopo(mod.spot)),
    cal(caminhoDe(meiaLua(mod)), lw),
    ...LADOS.map((lado) => cal(caminhoDe(arcoDoCanto(mod, lado, 8)), lw)),
    mancha(baliza, 'rgba(255,255,255,.10)'),
    mancha(baliza, REDE),
    {
      ...traco(baliza, { stroke: CAMPO.baliza, sw: Math.max(2.4, 1.5 * lw), join: 'round' }),
      ocupa: [caixaDe(rede.map(([x, y]) => f.w2s([x, noTopo(y)])))],
    },
  ];
}

export function campoInteiro(f: Frame): Marca[] {
  const { W, L, circ } = f.mod;
  const lw = larguraLinha(f);
  return [
    cal(noMundo(f, area(W, L), true), lw),
    cal(reta(f, [-W / 2, L / 2], [W / 2, L / 2]), lw),
    cal(noMundo(f, arco(0, L / 2, circ, 0, 2 * Math.PI, 44)), lw),
    marcaNoChao(f, L / 2),
    ...topoDoCampo(f, (y) => y),
    ...topoDoCampo(f, (y) => L - y),
  ];
}

export function quadradoDeTrabalho(f: Frame): Marca[] {
  // Moved one unit away from the goal line, the 12 by 8 square runs from y = 1 to y = 9, and its
  // middle lines cross at (0, 5).
  const cantos = area(12, 8).map(([x, y]): PontoDoMundo => [x, y + 1]);
  return [
    cal(noMundo(f, cantos, true), larguraLinha(f), { op: 0.7, dash: '14 10' }),
    cal(reta(f, [0, 1], [0, 9]), 1.4, { op: 0.3 }),
    cal(reta(f, [-6, 5], [6, 5]), 1.4, { op: 0.3 }),
    rotulo('zona de trabalho', f.w2s([0, 0.3]), { fill: CAMPO.linha, tam: 14 }),
  ];
}

/** Each name stands beside its own post or is left out: anywhere else it would name the other one. */
function postes(f: Frame, lado: number, estilo?: Partial<Rotulo>): Marca[] {
  const { gw, gaD, paW, paD } = f.mod;
  // The name starts 1.2 outside its post and may only flee outwards. Its `nomeia` box reaches from
  // the post to the penalty area's edge on the same side, so it never covers the other post.
  const poste = (s: -1 | 1, nome: string) =>
    rotulo(nome, f.w2s([s * (gw / 2 + 1.2), 0.9 * gaD]), {
      anchor: s < 0 ? 'end' : 'start',
      foge: { x: s, y: 0 },
      nomeia: caixaDe([f.w2s([(s * gw) / 2, -gaD]), f.w2s([(s * paW) / 2, paD])]),
      ...estilo,
    });
  const [esquerdo, direito] = nomesDosPostes(lado);
  return [poste(-1, esquerdo), poste(1, direito)];
}

/**
 * The arcs grow with the penalty area: a depth of 16 gives radii of 8.8, 16 and 27.2. The post
 * names follow the ball's side here, not the corner's.
 */
export function guiasDeAngulo(f: Frame, bola: Bola | undefined): Marca[] {
  const { paD, gw } = f.mod;
  return [
    ...[0.55, 1, 1.7].map((raio) => guia(noMundo(f, arco(0, 0, raio * paD, -Math.PI / 2, Math.PI / 2, 24)))),
    ...LADOS.map((s) => guia(reta(f, [(s * gw) / 2, 0], [s * (gw / 2 + 0.75 * paD), 1.9 * paD]))),
    guia(reta(f, [0, 0], [0, 2 * paD]), { dash: '3 9' }),
    ...postes(f, ladoDaBola(f.mod, bola), { tam: 15, op: 0.4675 }),
  ];
}

function canto(f: Frame, s: number): Marca[] {
  const { W, corner } = f.mod;
  const pe = f.w2s([(s * W) / 2, 0]);
  const bola = f.w2s([s * (W / 2 - 0.9 * corner), 0.9 * corner]);
  const anel = { r: Math.max(3, 0.35 * f.plan.s), stroke: CAMPO.dourado, sw: 2, dash: '4 4', fill: 'none' };
  // The box leaves 3 more units under the ring than on its other sides.
  const ocupado = { x0: bola.x - anel.r, y0: bola.y - anel.r, x1: bola.x + anel.r, y1: bola.y + anel.r + 3 };
  return [
    traco(segmento(pe.x, pe.y, pe.x, pe.y - 26), { stroke: CAMPO.linha, sw: 2 }),
    bandeira({ x: pe.x, y: pe.y - 26 }, -14 * s, 5),
    { k: 'circulo', cx: bola.x, cy: bola.y, ...anel, ocupa: [ocupado] },
    rotulo('canto', f.w2s([s * (W / 2 - 3.2), corner + 2.4]), { foge: ABAIXO }),
  ];
}

export const marcasDeCanto = (f: Frame, ladoCanto: number): Marca[] => [
  ...LADOS.flatMap((s) => canto(f, s)),
  rotulo('pequena área', f.w2s([0, 0.75 * f.mod.gaD]), { nomeia: caixaDe(area(f.mod.gaW, f.mod.gaD).map(f.w2s)) }),
  ...postes(f, ladoCanto),
];
