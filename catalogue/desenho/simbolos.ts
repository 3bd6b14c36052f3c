/*
 * Draws the signs of the pieces and gives the stroke styles of the arrows. `simbolo` picks a
 * builder by kind, which makes its primitives around the origin, adds a caption where the builder
 * doesn't show the label, and keeps the list in a cache shared by the whole module. Callers get
 * that same list back, so it must not be changed. A kind that comes as a plain string has to pass
 * `temSimbolo` before the lookup, while arrows go through `estiloDaLinha`.
 */
import { isLine, type TipoDeLinha, type TipoDePeca } from '../diagrama/elementos';
import type { Primitiva } from './primitivas';

export const OURO = '#E6C57C';
const TINTA = '#0d1a11';
const BALIZA = '#F4F7F2';
const SOMBRA = 'rgba(0,0,0,.45)';

/**
 * A single character is written at 13 and longer text at 11.5, so 'A' is larger than 'AL'; a
 * caller can still set its own size.
 */
const rotulo = (txt: string, fill: string, tam = txt.length > 1 ? 11.5 : 13): Primitiva => ({
  k: 'texto',
  y: 5,
  txt,
  tam,
  fill,
});

/**
 * Each segment starts with its own M, so separate strokes share one path and one primitive without
 * being joined to each other.
 */
const tracos = (sw: number, ...linhas: [x: number, y: number, x2: number, y2: number][]): Primitiva => ({
  k: 'linha',
  d: linhas.map(([x, y, x2, y2]) => `M${x} ${y}L${x2} ${y2}`).join(''),
  stroke: OURO,
  sw,
});

/** A goal seen from above: the frame behind the mouth, which lies on y 0. */
const baliza = (meia: number, fundo: number, sw: number): Primitiva[] => [
  {
    k: 'linha',
    d: `M${-meia} 0L${-meia} ${-fundo}L${meia} ${-fundo}L${meia} 0`,
    fill: 'rgba(255,255,255,.07)',
    stroke: BALIZA,
    sw,
  },
  { k: 'linha', d: `M${-meia} 0L${meia} 0`, stroke: BALIZA, sw, dash: '6 5' },
];

const TAMANHO_DA_NOTA = 19;
/**
 * Widths are estimated as a share of the font size, in three classes, so no rendered text has to
 * be measured. For 'nota' the sum is 0.61 + 0.61 + 0.34 + 0.61 = 2.17, which gives 19 * 2.17 + 14,
 * about 55 units.
 */
const larguraDaLetra = (letra: string) => {
  if (" .,:;!'«»ijlftr".includes(letra)) return 0.34;
  return 'mwMW'.includes(letra) ? 0.9 : 0.61;
};
/** About how wide a note is with its background, in the units of the signs. */
export const larguraDaNota = (lbl = 'nota') =>
  TAMANHO_DA_NOTA * [...lbl].reduce((soma, letra) => soma + larguraDaLetra(letra), 0) + 14;

/** The signs of the pieces seen from above, around the point where they stand; 26 units are a metre. */
const SIMBOLOS: Record<Exclude<TipoDePeca, 'angle'>, (lbl: string | undefined) => Primitiva[]> = {
  gk: () => [
    { k: 'circulo', r: 21, fill: OURO, stroke: TINTA, sw: 2 },
    { k: 'circulo', r: 15.5, stroke: TINTA, sw: 1.6 },
    rotulo('GR', TINTA, 12.5),
  ],
  att: (lbl = 'A') => [{ k: 'circulo', r: 18, fill: '#D64B3C', stroke: SOMBRA, sw: 1.5 }, rotulo(lbl, '#fff')],
  mate: (lbl = 'J') => [
    { k: 'circulo', r: 19.7, stroke: 'rgba(0,0,0,.35)', sw: 1 },
    { k: 'circulo', r: 18, fill: '#3FA45F', stroke: '#F7F9F6', sw: 3.4 },
    rotulo(lbl, TINTA),
  ],
  joker: (lbl = 'N') => [
    { k: 'circulo', r: 18, fill: '#3D7FE0', stroke: '#F7F9F6', sw: 2.4, dash: '5 3.5' },
    rotulo(lbl, '#fff'),
  ],
  coach: () => [
    { k: 'rect', x: -17, y: -17, w: 34, h: 34, rx: 8, fill: '#C39A4A', stroke: 'rgba(0,0,0,.3)', sw: 1.5 },
    rotulo('T', TINTA),
  ],
  ball: () => [
    { k: 'circulo', r: 9, fill: '#fff', stroke: TINTA, sw: 1.6 },
    { k: 'linha', d: 'M0 -5L4.8 -1.5L3 4L-3 4L-4.8 -1.5Z', fill: TINTA },
  ],
  cone: () => [{ k: 'linha', d: 'M0 -15L11 11L-11 11Z', fill: '#F0873C', stroke: 'rgba(0,0,0,.35)', sw: 1.4 }],
  hurdle: () => [tracos(4, [-16, -6, 16, -6], [-14, -6, -14, 7], [14, -6, 14, 7])],
  // 104 units make the ladder 4 m long, and the rungs at -26, 0 and 26 cut it into four cells of 1
  // m.
  ladder: () => [
    { k: 'rect', x: -52, y: -16, w: 104, h: 32, rx: 3, fill: 'rgba(230,197,124,.10)', stroke: OURO, sw: 2.4 },
    tracos(2.4, [-26, -16, -26, 16], [0, -16, 0, 16], [26, -16, 26, 16]),
  ],
  ghost: () => [
    { k: 'circulo', r: 20, fill: 'rgba(230,197,124,.10)', stroke: OURO, sw: 2.2, dash: '6 5' },
    tracos(2, [-7, -7, 7, 7], [7, -7, -7, 7]),
  ],
  text: (lbl = 'nota') => {
    const w = larguraDaNota(lbl);
    return [
      { k: 'rect', x: -w / 2, y: -14, w, h: 28, rx: 8, fill: 'rgba(6,18,11,.72)' },
      { k: 'texto', y: 6, txt: lbl, tam: TAMANHO_DA_NOTA, fill: BALIZA },
    ];
  },
  post: (lbl = 'poste') => [
    tracos(3.5, [0, -18, 0, 18]),
    { k: 'texto', y: -24, txt: lbl, tam: 13, fill: OURO, stroke: 'rgba(6,18,11,.75)', sw: 3 },
  ],
  // The circles climb to the right: x -30, 0 and 30 give y 16, 0 and -16. The strokes start about
  // 9.4 units from a centre, just off the radius of 9, so they link the circles without crossing
  // them.
  steps3: () => [
    ...[-30, 0, 30].map((x): Primitiva => ({ k: 'circulo', cx: x, cy: (-16 * x) / 30, r: 9, stroke: OURO, sw: 2.4 })),
    tracos(2.4, [-22, 11, -8, 3], [8, -4, 22, -12]),
  ],
  minigoal: () => baliza(14.4, 25.4, 2.2),
  // 78 is half the mouth: 156 units are 6 m wide, and 31.2 units are 1.2 m deep.
  goal: () => baliza(78, 31.2, 3),
  dummy: () => [
    { k: 'rect', x: -17, y: -7, w: 34, h: 14, rx: 7, fill: '#AEB9C2', stroke: SOMBRA, sw: 1.4 },
    { k: 'circulo', r: 3.5, fill: TINTA },
  ],
  pole: () => [
    { k: 'circulo', r: 6.5, fill: '#F2D53C', stroke: TINTA, sw: 1.6 },
    { k: 'circulo', r: 2, fill: TINTA },
  ],
  hoop: () => [{ k: 'circulo', r: 20, stroke: '#E85D9A', sw: 4 }],
  box: () => [
    { k: 'rect', x: -17.3, y: -14.4, w: 34.7, h: 28.9, rx: 2, fill: '#8C6A45', stroke: TINTA, sw: 1.4 },
    { k: 'rect', x: -12.3, y: -9.4, w: 24.7, h: 18.9, rx: 1, stroke: 'rgba(255,255,255,.28)', sw: 1.2 },
  ],
  mat: () => [
    { k: 'rect', x: -26, y: -13, w: 52, h: 26, rx: 4, fill: '#2F6FB0', stroke: TINTA, sw: 1.4 },
    { k: 'linha', d: 'M0 -13L0 13', stroke: 'rgba(255,255,255,.35)', sw: 1.4 },
  ],
};

/**
 * `Object.hasOwn` keeps out inherited names such as 'toString', which the `in` operator would
 * accept although they are no signs.
 */
export const temSimbolo = (t: string): t is keyof typeof SIMBOLOS => Object.hasOwn(SIMBOLOS, t);

/**
 * These kinds write the label inside their own builder. A new builder that uses `lbl` must be
 * listed here too, or `simbolo` would write the label a second time as a caption.
 */
const MOSTRAM_O_ROTULO = ['att', 'mate', 'joker', 'text', 'post'];
/**
 * Nothing is ever removed, so the map grows by one entry for each new pair of kind and label.
 */
const feitos = new Map<string, readonly Primitiva[]>();

/** Always the same list for the same sign, so that a piece which only moves isn't drawn anew. */
export function simbolo(t: keyof typeof SIMBOLOS, lbl?: string): readonly Primitiva[] {
  const chave = `${t} ${lbl ?? ''}`;
  const feito = feitos.get(chave);
  if (feito) return feito;
  // The builder returns a fresh array on each call, so the push below touches this list alone. It
  // has to come before the list is stored and handed out.
  const ps = SIMBOLOS[t](lbl);
  if (lbl && !MOSTRAM_O_ROTULO.includes(t))
    ps.push({ k: 'texto', y: 36, txt: lbl, tam: 13, fill: BALIZA, stroke: 'rgba(6,18,11,.75)', sw: 3 });
  feitos.set(chave, ps);
  return ps;
}

export interface EstiloDeLinha {
  cor: string;
  largura: number;
  tracejado?: string;
  ondulado?: boolean;
}
/**
 * `pass` and `arc` look the same here, so a change to one parts them. 'zone' has no entry and must
 * be filtered out before the lookup.
 */
const ESTILOS: Record<Exclude<TipoDeLinha, 'zone'>, EstiloDeLinha> = {
  move: { cor: OURO, largura: 2.4 },
  drib: { cor: OURO, largura: 2.4, ondulado: true },
  pass: { cor: BALIZA, largura: 2.2, tracejado: '7 5' },
  shot: { cor: '#EF6A66', largura: 3.2 },
  arc: { cor: BALIZA, largura: 2.2, tracejado: '7 5' },
};

/** How a line with an arrow head is drawn; pieces and zones have no such style. */
export const estiloDaLinha = (t: string): EstiloDeLinha | undefined =>
  isLine(t) && t !== 'zone' ? ESTILOS[t] : undefined;
