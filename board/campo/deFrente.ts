/*
 * Draws the goal from the front, and in side section, as marks in scene units. The `Alcado` that
 * each drawing receives holds the frame, the ground's height on the picture, the units per metre
 * and the visible window. Small helpers turn metres into columns and rows, and the goal, the
 * ground line and the height scale are shared between the drawings. Later marks lie over earlier
 * ones, so the order of each returned list matters, and `ocupa` boxes tell where the ironwork and
 * the ground line already stand.
 */
import { fmt } from '@/catalogue/diagrama';
import type { Frame } from '../geometria/frame';
import type { XY } from '../geometria/medidas';
import { finuraDe } from '../geometria/noEcra';
import type { Elevation, Lado } from '../geometria/templates';
import { caminho } from '../pecas/primitiva';
import type { Vidro } from './rotulos';
import {
  ABAIXO,
  ACIMA,
  BOJO,
  type Bola,
  bandeira,
  CAMPO,
  CONTORNO,
  caixaDe,
  cal,
  guia,
  LADOS,
  ladoDaBola,
  type Marca,
  mancha,
  nomesDosPostes,
  REDE,
  type Rotulo,
  rotulo,
  segmento,
  traco,
  voo,
} from './vocabulario';

/** A front frame with the measures that its markings use. */
export interface Alcado extends Elevation, Vidro {
  f: Frame;
}

/**
 * Column and row are read apart, each with the other measure at zero. That holds only while the
 * frame maps width and height independently, as a front view does.
 */
const coluna = ({ f }: Alcado, x: number) => f.w2s([x, 0]).x;
const linha = ({ f }: Alcado, z: number) => f.w2s([0, 0, z]).y;
const bocaDe = (a: Alcado) => ({
  xL: coluna(a, -a.f.mod.gw / 2),
  xR: coluna(a, a.f.mod.gw / 2),
  yT: linha(a, a.f.mod.gh),
  g: a.groundY,
});
/**
 * The limit itself is included when it is a multiple: a step of 2 up to 9.5 gives 2, 4, 6 and 8. A
 * negative limit gives an empty list instead of an invalid length.
 */
const multiplos = (passo: number, ate: number) =>
  Array.from({ length: Math.max(0, Math.floor(ate / passo)) }, (_, i) => (i + 1) * passo);

const DISCRETO = { fill: CAMPO.linha, peso: 400 } as const;

/** The label of a height scale whose lines are `passo` metres apart; a crowded scale names every second or third. */
function rotuloDaAltura(a: Alcado, h: number, passo: number, onde: XY, estilo: Partial<Rotulo>): Marca[] {
  // Names need 1.7 letter heights between them. With letters of 12 and 15 units to the metre, 20.4
  // / 15 rounds up to 2, so a scale of single metres names only the even ones. The heights passed
  // in are whole numbers, which keeps the remainder exact.
  const salto = passo * Math.ceil((1.7 * a.letra(12)) / (passo * a.fpm));
  return h % salto ? [] : [rotulo(`${h} m`, onde, { ...DISCRETO, tam: 12, dispensavel: true, ...estilo })];
}

function balizaDeFrente(a: Alcado, sw = 9): Marca[] {
  const { xL, xR, yT, g } = bocaDe(a);
  const boca = { k: 'rect', x: xL, y: yT, w: xR - xL, h: g - yT } as const;
  // The first and last points stand on the ground and the middle two at the bar, so the path goes
  // up one post, across and down the other, and stays open along the ground.
  const ferros = caminho([xL, xL, xR, xR].map((x, i) => ({ x, y: i % 3 ? yT : g })));
  // Post and bar get a box each, widened by half the stroke. One box around the whole goal would
  // also claim its mouth, where the zone names are written.
  const ferro = (x0: number, x1: number, y1: number) => ({ x0: x0 - sw / 2, y0: yT - sw / 2, x1: x1 + sw / 2, y1 });
  return [
    { ...boca, fill: 'rgba(255,255,255,.06)' },
    { ...boca, fill: REDE },
    {
      ...traco(ferros, { stroke: CAMPO.baliza, sw, join: 'round' }),
      ocupa: [ferro(xL, xL, g), ferro(xR, xR, g), ferro(xL, xR, yT + sw / 2)],
    },
  ];
}

function linhaDoChao({ groundY: g, janela }: Alcado): Marca {
  // The line runs at least 1000 units past each side of the window, so that its ends stay out of
  // sight even when the window is wider than the scene.
  const [x0, x1] = [Math.min(-2000, janela.x0 - 1000), Math.max(3000, janela.x1 + 1000)];
  return { ...cal(segmento(x0, g, x1, g), 3), ocupa: [{ x0, y0: g - 2, x1, y1: g + 2 }] };
}

function postes(a: Alcado, bola: Bola | undefined): Marca[] {
  const { xL, xR, g } = bocaDe(a);
  const [esquerdo, direito] = nomesDosPostes(ladoDaBola(a.f.mod, bola));
  return [rotulo(esquerdo, { x: xL, y: g + 32 }, { tam: 14 }), rotulo(direito, { x: xR, y: g + 32 }, { tam: 14 })];
}

export function zonasDaBaliza(a: Alcado, bola: Bola | undefined): Marca[] {
  const { xL, xR, yT, g } = bocaDe(a);
  // The mouth is cut into nine cells, but only the bottom and top rows are named; their names sit
  // in the middle of each column, at i + 0.5 widths.
  const [cw, ch] = [(xR - xL) / 3, (g - yT) / 3];
  const terco = (d: string) => traco(d, { stroke: CAMPO.baliza, sw: 1.6, dash: '8 8', op: 0.45 });
  const estilo = { op: 0.7, peso: 600 };
  return [
    ...[1, 2].map((i) => terco(segmento(xL + i * cw, yT, xL + i * cw, g))),
    ...[1, 2].map((i) => terco(segmento(xL, yT + i * ch, xR, yT + i * ch))),
    ...balizaDeFrente(a),
    linhaDoChao(a),
    ...['esq.', 'cen.', 'dir.'].flatMap((nome, i) => [
      rotulo(`baixo ${nome}`, { x: xL + cw * (i + 0.5), y: g - 22 }, estilo),
      rotulo(`alto ${nome}`, { x: xL + cw * (i + 0.5), y: yT + 32 }, estilo),
    ]),
    ...postes(a, bola),
  ];
}

export function alturasDaBaliza(a: Alcado, bola: Bola | undefined): Marca[] {
  const { xL, xR, yT, g } = bocaDe(a);
  const { gh, gw } = a.f.mod;
  const altura = (h: number): Marca[] => {
    const y = linha(a, h);
    const estilo = { anchor: 'end', op: 0.55 } as const;
    return [
      guia(segmento(xL, y, xR, y)),
      h === gh
        ? rotulo(`${fmt(h)} m · barra`, { x: xL - 8, y: y + 5 }, { ...estilo, foge: ACIMA })
        : rotulo(`${fmt(h)} m`, { x: xL - 8, y: y + 5 }, { ...estilo, dispensavel: true }),
    ];
  };
  // A round height within 0.05 of the bar, or above it, gives way to the bar's own line. With a
  // goal 2 high, the scale is 0.5, 1 and 1.5, then the bar; with 2.44, all four round heights
  // stay.
  return [
    ...[...[0.5, 1, 1.5, 2].filter((h) => h < gh - 0.05), gh].flatMap(altura),
    guia(segmento(a.centerX, yT - 4, a.centerX, g + 10), { sw: 1.2, dash: '3 8' }),
    ...balizaDeFrente(a),
    linhaDoChao(a),
    ...postes(a, bola),
    rotulo(`${fmt(gw)} m`, { x: a.centerX, y: g + 32 }, { fill: CAMPO.linha, op: 0.6 }),
  ];
}

function pontaDoVoo(pontos: XY[], finura: number): Marca[] {
  const [antes, fim] = pontos.slice(-2);
  if (!antes || !fim) return [];
  // Dividing by `finura` makes (ux, uy) a step of that length and not of one unit, so the head
  // scales with it: a `finura` of 2 gives a head 26 long instead of 13. Two equal points count as
  // 1 apart, to avoid dividing by zero.
  const comprimento = (Math.hypot(fim.x - antes.x, fim.y - antes.y) || 1) / finura;
  const [ux, uy] = [(fim.x - antes.x) / comprimento, (fim.y - antes.y) / comprimento];
  const farpas = LADOS.map((s) => ({ x: fim.x - 13 * ux - s * 5.46 * uy, y: fim.y - 13 * uy + s * 5.46 * ux }));
  return [mancha(caminho([fim, ...farpas], true), CAMPO.dourado, 0.85)];
}

function trajetorias(a: Alcado, lado: number): Marca[] {
  const { W, gw } = a.f.mod;
  // Without a side the ball comes from the left, yet the post names are still chosen with the
  // plain `lado`, zero included.
  const s = lado || -1;
  const [esquerdo, direito] = nomesDosPostes(lado);
  // Each name keeps to its post's half: where a zoomed view cuts that off, it would be pulled in beside the other one.
  const poste = (x: number) => ({
    x,
    nome: x < 0 ? esquerdo : direito,
    foge: { x: Math.sign(x), y: 0 },
    nomeia: caixaDe([a.f.w2s([0, 0, 0]), a.f.w2s([Math.sign(x) * W, 0, 11])]),
  });
  // The near post is the one on the corner's own side, so both its x and the far post's change
  // sign with s, while each name is picked by the sign of x.
  const alvos = [
    { ...poste((s * gw) / 2), z: 1.7, bojo: BOJO.primeiroPoste },
    { x: 0, nome: 'zona do penálti', foge: ACIMA, z: 2.1, bojo: BOJO.penalti },
    { ...poste((-s * gw) / 2), z: 1.8, bojo: BOJO.segundoPoste },
  ];
  // What is left in `lugar`, the direction to flee in and perhaps the named box, goes straight
  // into the label's style.
  return alvos.flatMap(({ x, z, bojo, nome, ...lugar }) => {
    const pontos = voo([s * (W / 2 - 0.4), 0, 0.15], [x, 0, z], bojo, 30).map(a.f.w2s);
    return [
      guia(caminho(pontos), { sw: 2.8, dash: '11 8', op: 0.85 }),
      ...pontaDoVoo(pontos, finuraDe(a.f)),
      rotulo(nome, { x: coluna(a, x), y: linha(a, z) - 16 }, { op: 0.95, ...lugar, ...CONTORNO }),
    ];
  });
}

const NOME_DO_LADO = { '-1': 'canto esquerdo', 0: 'os dois cantos', 1: 'canto direito' };

/** `lado` is the corner that the template shows, `ladoDosVoos` the one from which the ball comes. */
export function cantoDeFrente(a: Alcado, lado: Lado, ladoDosVoos: number): Marca[] {
  const { f, fpm, groundY: g, janela } = a;
  const { gaW, paW, W } = f.mod;
  // The scale ends at 11 metres or 20 units below the safe top, whichever is lower. With the
  // ground 600 below that top, 50 units to the metre allow 11 and steps of 2; 80 allow 7.25 and
  // steps of 1.
  const topo = Math.min(11, (g - f.safe.y0 - 20) / fpm);
  const passo = topo > 9 ? 2 : 1;
  // At the scale of an upright phone a true pole would be shorter than its flag.
  const haste = Math.max(22, 1.8 * fpm);
  // The distance to the nearer edge of the window is negative outside it, so a column out of view
  // fails for every margin used here.
  const aVista = (x: number, margem: number) => Math.min(x - janela.x0, janela.x1 - x) * f.scene.k >= margem;
  const colunasDe = (largura: number) =>
    LADOS.filter((s) => lado === 0 || s === lado)
      .map((s) => ({ s, x: coluna(a, (s * largura) / 2) }))
      .filter(({ x }) => aVista(x, 10));

  const degrau = (h: number): Marca[] => {
    const y = linha(a, h);
    const x = janela.x0 + 16 / f.scene.k;
    return [
      // The line begins after its label, or it would strike it through.
      cal(segmento(x + 2.6 * a.letra(12), y, janela.x1 - 20 / f.scene.k, y), 1.1, { dash: '4 10', op: 0.38 }),
      ...rotuloDaAltura(a, h, passo, { x, y: y + a.letra(12) / 3 }, { anchor: 'start', op: 0.38 }),
    ];
  };
  // A template that shows both corners writes the name once, at the left edge of the area.
  const nomeDaArea = (nome: string, largura: number, y: number): Marca[] => {
    const x = coluna(a, ((lado || -1) * largura) / 2);
    return aVista(x, 20) ? [rotulo(nome, { x, y }, { ...DISCRETO, op: 0.55, tam: 12.5 })] : [];
  };
  const legenda = `linha de baliza · ${NOME_DO_LADO[lado]} · mesma escala nos dois eixos`;

  return [
    ...multiplos(passo, topo).flatMap(degrau),
    ...balizaDeFrente(a, 6),
    ...[gaW, paW].flatMap(colunasDe).map(({ x }) => cal(segmento(x, g - 3 * fpm, x, g), 1.4, { dash: '6 7', op: 0.4 })),
    ...nomeDaArea('pequena área', gaW, g + 22),
    ...nomeDaArea('grande área', paW, g + 40),
    linhaDoChao(a),
    ...colunasDe(W).flatMap(({ s, x }) => [
      traco(segmento(x, g, x, g - haste), { stroke: CAMPO.linha, sw: 3 }),
      bandeira({ x, y: g - haste }, -18 * s, 6),
      rotulo('canto', { x, y: g + 22 }),
    ]),
    ...trajetorias(a, ladoDosVoos),
    rotulo(legenda, { x: (janela.x0 + janela.x1) / 2, y: g + 62 }, { ...DISCRETO, op: 0.5, tam: 12.5 }),
  ];
}

/**
 * The goal line stands at `sideX`, with the net to its left and the pitch to its right. Dashed
 * columns mark distances from the goal, and the rows mark every metre of height.
 */
export function corteLateral(a: Alcado): Marca[] {
  const { f, fpm, groundY: g, sideX } = a;
  const { gaD, spot, paD, gd, gh } = f.mod;
  const { x0, x1 } = f.safe;
  const [fundo, topo] = [sideX - gd * fpm, linha(a, gh)];
  // The scale stands behind the net where there is room, so that the heights that a goalkeeper reaches can be read too.
  const cabeAtras = fundo - 10 - 2 * a.letra(12) >= a.janela.x0;
  // Behind the net the column keeps 10 units clear of it; otherwise it falls back to the place
  // near the safe edge, 8 units before the dashed lines begin.
  const colunaDaEscala = cabeAtras ? Math.min(x0 + 44, fundo - 10) : x0 + 44;

  const degrau = (h: number): Marca[] => {
    const y = linha(a, h);
    return [
      cal(segmento(x0 + 52, y, x1 - 20, y), 1.2, { dash: '4 10', op: 0.4 }),
      ...rotuloDaAltura(a, h, 1, { x: colunaDaEscala, y: y + 5 }, { anchor: 'end', op: 0.4 }),
    ];
  };
  const distancia = (d: number, nome: string): Marca[] => {
    const { x } = f.w2s([0, d]);
    // A distance too close to the right edge loses both its column and its name, so smaller views
    // simply show fewer of them.
    if (x > x1 - 20) return [];
    return [
      guia(segmento(x, g - 6 * fpm, x, g), { sw: 1.4, dash: '6 8', op: 0.5 }),
      rotulo(nome, { x, y: g + 30 }, { op: 0.5, foge: ABAIXO }),
    ];
  };
  const ferros = [
    { x: sideX, y: g },
    { x: sideX, y: topo },
    { x: fundo, y: topo },
  ];
  // The ironwork stays an open line from the foot of the post to the back of the net; only the
  // fill adds the back corner on the ground and closes.
  const rede = caminho([...ferros, { x: fundo, y: g }], true);

  return [
    ...multiplos(1, (g - 40) / fpm)
      .filter((h) => h * fpm < g - 40)
      .flatMap(degrau),
    ...distancia(0, 'linha de baliza'),
    ...distancia(gaD, `${fmt(gaD)} m`),
    ...distancia(spot, `${fmt(spot)} m · penálti`),
    ...distancia(paD, `${fmt(paD)} m · área`),
    mancha(rede, 'rgba(255,255,255,.08)'),
    mancha(rede, REDE),
    {
      ...traco(caminho(ferros), { stroke: CAMPO.baliza, sw: 8, join: 'round', cap: 'round' }),
      ocupa: [{ x0: fundo - 4, y0: topo - 4, x1: sideX + 4, y1: g }],
    },
    linhaDoChao(a),
    rotulo(`${fmt(gh)} m`, { x: (sideX + fundo) / 2, y: topo - 16 }, { fill: CAMPO.linha, op: 0.7, peso: 600 }),
  ];
}
