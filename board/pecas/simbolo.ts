/*
 * Draws the schematic sign of each kind of piece as a list of shapes, and a few simpler glyphs for
 * the palette. Colours, stroke styles and body paths are kept as constants, so that a figure, its
 * rim and its dashed ghost fit over one another. The table `SIMBOLOS` holds functions rather than
 * finished shapes, since some take a label, and `desenhosPorTipo` turns it into the exported
 * lookup. In every list the order is the stacking order, from back to front.
 */
import type { TipoDePeca } from '@/catalogue/diagrama';
import { BRANCO, COACH_SYM, GRADIENTE, KIT, OBJ } from './cores';
import { type Desenhos, desenhosPorTipo } from './desenhosPorTipo';
import { disco, elipse, etiqueta, forma, HALO, letras, par, parDeRodas, placa, REDONDO, risco, roda } from './formas';
import type { Primitiva } from './primitiva';

// Symbols are drawn around the point where their piece stands, y downwards. A metre is 26 units from above and 57.8
// upright.

const OURO = OBJ.dourado;
const TINTA = '#0d1a11';
const SOBRE_OURO = '#12200f';
const CLARO = '#F4F7F2';
const VEU_DOURADO = 'rgba(230,197,124,.10)';
const SOMBRA = 'rgba(0,0,0,.3)';
/**
 * Two ways to outline a shape: `suave` lets the colour beneath show through, `aTinta` is opaque.
 * Both take only the width, so their result can be spread into other options.
 */
const suave = (sw: number) => ({ stroke: 'rgba(0,0,0,.45)', sw });
const aTinta = (sw: number) => ({ stroke: TINTA, sw });
const DO_CONE = { stroke: 'rgba(0,0,0,.35)', sw: 1.4 };

/**
 * Two or more characters get the smaller size to stay inside the disc: 'A' is set at 13, '10' at
 * 11.5.
 */
const noDisco = (txt: string, fill: string) => letras(txt, 5, txt.length > 1 ? 11.5 : 13, fill);

/**
 * A closed outline that narrows from 26 units at the shoulders to 20 at the hips. `figura` fills
 * it, while the rim and the ghost stroke it, so a change here moves all three.
 */
const TRONCO = 'M-13 -78L13 -78L10 -40L-10 -40Z';
const BRACOS_CAIDOS = par('M13 -74L28 -44');

/**
 * An upright person in one colour with the feet near y 0, so the piece stands on its point. Raised
 * arms end at y -100 and get light discs for hands; otherwise the arms hang and the legs stand
 * closer together.
 */
function figura(cor: string, bracosNoAr = false): Primitiva[] {
  const membro = (d: string, sw: number) => risco(d, cor, sw, REDONDO);
  const membros = bracosNoAr
    ? [
        membro(par('M13 -76L33 -100'), 9),
        forma(parDeRodas(36, -103, 8), CLARO, suave(1.2)),
        membro(par('M9 -42L16 -2'), 9),
      ]
    : [membro(BRACOS_CAIDOS, 8), membro(par('M8 -42L11 -2'), 9)];
  // Limbs come first so that the trunk covers their upper ends. The head, centred at -92 with
  // radius 12, reaches from -104 to -80, just above the shoulders at -78.
  return [...membros, forma(TRONCO, cor, suave(1.2)), disco(12, cor, { cy: -92, ...suave(1.2) })];
}

/**
 * The rim's width, doubled in the strokes below because half of a stroke falls inward: legs of 9
 * get 9 + 6.8 = 15.8, which leaves 3.4 on either side. The team-mate's disc from above uses it as
 * a plain stroke, so radius 18 ends at 18 + 1.7 = 19.7, the radius of its thin dark ring. Change
 * those numbers together.
 */
const ARO = 3.4;
/** Behind a standing team-mate: the white rim of the own team's discs, for who can't tell the kits' colours apart. */
const aroDaFigura = [
  risco(BRACOS_CAIDOS + par('M8 -42L11 -2'), BRANCO, 9 + 2 * ARO, REDONDO),
  risco(TRONCO + roda(0, -92, 12), BRANCO, 2 * ARO, REDONDO),
];

/**
 * `atras` is spread before the figure and therefore lies behind it; only the team-mate passes one.
 * The drawing from above comes from the caller, but the label falls back to `letra` in both views.
 */
const jogador = (cor: string, letra: string, deCima: (rotulo: string) => Primitiva[], atras: Primitiva[] = []) => ({
  deCima: (rotulo = letra) => deCima(rotulo),
  dePe: (rotulo = letra) => [...atras, ...figura(cor), etiqueta(rotulo, CLARO)],
});

/**
 * Three sides of a box, left open at y `boca`: half-width 78 and depth 31.2 give 'M-78
 * 0V-31.2H78V0'. The path isn't closed, so a stroke leaves the mouth, or the ground of an upright
 * goal, free.
 */
const armacao = (meia: number, fundo: number, boca = 0) => `M${-meia} ${boca}V${-fundo}H${meia}V${boca}`;

/**
 * The frame is solid and the mouth a separate dashed line, since one path can't mix both. `boca`
 * has to reach both of them, or the dashes would part from the posts.
 */
const balizaDeCima = (meia: number, fundo: number, sw: number, dash: string, boca = 0) => [
  forma(armacao(meia, fundo, boca), 'rgba(255,255,255,.07)', { stroke: OBJ.baliza, sw, join: 'round' }),
  risco(`M${-meia} ${boca}H${meia}`, OBJ.baliza, sw, { dash }),
];

/**
 * The net is a pattern fill, so a pattern with this id has to be defined in the SVG where the
 * shapes are rendered. It lies under the posts. The full goal spans 2 × 173.33 = 346.66 by 115.56
 * units, which at 57.8 per metre is about 6 by 2 metres; from above its 156 units at 26 per metre
 * are the same 6.
 */
const balizaDePe = (meia: number, altura: number, sw: number) => [
  placa([-meia, -altura, 2 * meia, altura], 0, 'url(#oq-net)'),
  risco(armacao(meia, altura), OBJ.baliza, sw, REDONDO),
];

/**
 * The type demands an entry for each kind of piece except `angle`, so a new kind fails to compile
 * until it is drawn here. `dePe` may be left out, as the ball and the ladder do.
 */
const SIMBOLOS: Required<Pick<Desenhos, Exclude<TipoDePeca, 'angle'>>> = {
  gk: {
    // The fill points to a gradient by id, which must be defined in the SVG around it. The inner
    // ring has no fill of its own, so the gradient shows through.
    deCima: () => [
      disco(21, `url(#${GRADIENTE.id})`, aTinta(2)),
      disco(15.5, 'none', aTinta(1.6)),
      letras('GR', 5, 12.5, SOBRE_OURO, { peso: 800 }),
    ],
    dePe: () => figura(KIT.gk.main, true),
  },
  att: jogador(KIT.att.main, 'A', (rotulo) => [disco(18, KIT.att.main, suave(1.5)), noDisco(rotulo, '#fff')]),
  mate: jogador(
    KIT.mate.main,
    'J',
    (rotulo) => [
      disco(18, KIT.mate.main, { stroke: BRANCO, sw: ARO }),
      disco(19.7, 'none', { stroke: 'rgba(0,0,0,.35)', sw: 1 }),
      noDisco(rotulo, TINTA),
    ],
    aroDaFigura,
  ),
  joker: jogador(KIT.joker.main, 'N', (rotulo) => [
    disco(18, KIT.joker.main, { stroke: BRANCO, sw: 2.4, dash: '5 3.5' }),
    noDisco(rotulo, '#fff'),
  ]),
  coach: {
    deCima: () => [placa([-17, -17, 34, 34], 8, COACH_SYM, { stroke: SOMBRA, sw: 1.5 }), noDisco('T', SOBRE_OURO)],
    dePe: () => [...figura(COACH_SYM), etiqueta('T', OURO)],
  },
  ball: { deCima: () => [disco(9, '#fff', aTinta(1.6)), forma('M0 -5L4.8 -1.5L3 4L-3 4L-4.8 -1.5Z', TINTA)] },
  cone: {
    deCima: () => [forma('M0 -15L11 11L-11 11Z', OBJ.cone, DO_CONE)],
    dePe: () => [forma('M-13 0L13 0L0 -30Z', OBJ.cone, DO_CONE)],
  },
  hurdle: {
    // `par` gets one leg only. The bar is 32 units wide in both views, but upright it sits at -26
    // so that the legs end on the ground line, y 0.
    deCima: () => [risco(`M-16 -6L16 -6${par('M14 -6L14 7')}`, OURO, 4, REDONDO)],
    dePe: () => [risco(`M-16 -26L16 -26${par('M14 -26L14 0')}`, OURO, 4, REDONDO)],
  },
  ladder: {
    // The rungs at -26, 0 and 26 cut the 104 units into four fields of 26, one metre each at the
    // scale from above.
    deCima: () => [
      placa([-52, -16, 104, 32], 3, VEU_DOURADO, { stroke: OURO, sw: 2.4 }),
      risco('M-26 -16V16M0 -16V16M26 -16V16', OURO, 2.4),
    ],
  },
  ghost: {
    deCima: () => [disco(20, VEU_DOURADO, { stroke: OURO, sw: 2.2, dash: '6 5' }), risco(par('M-7 -7L7 7'), OURO, 2)],
    // Head, trunk, legs and arms are joined into one path, so a single dashed stroke draws the
    // whole outline without any fill.
    dePe: () => [risco(roda(0, -92, 12) + TRONCO + par('M9 -40L12 -2') + BRACOS_CAIDOS, OURO, 2.4, { dash: '6 5' })],
  },
  post: { deCima: (rotulo = 'poste') => [risco('M0 -18V18', OURO, 3.5, REDONDO), letras(rotulo, -24, 13, OURO, HALO)] },
  steps3: {
    // The dashed links run roughly from rim to rim: the first starts at (-22, 11), about 9.4 from
    // the centre of a circle of radius 9. Circles that are moved or resized need new links.
    deCima: () => [
      risco(roda(-30, 16, 9) + roda(0, 0, 9) + roda(30, -16, 9), OURO, 2.4),
      risco('M-22 11L-8 3M8 -4L22 -12', OURO, 2.4, { dash: '4 4' }),
    ],
  },
  minigoal: { deCima: () => balizaDeCima(14.44, 25.42, 2.2, '5 4'), dePe: () => balizaDePe(14.44, 25.42, 3) },
  goal: { deCima: () => balizaDeCima(78, 31.2, 3, '6 5'), dePe: () => balizaDePe(173.33, 115.56, 4) },
  text: { deCima: (rotulo = 'nota') => [letras(rotulo, 6, 19, CLARO, { stroke: 'rgba(6,18,11,.75)', sw: 4 })] },
  dummy: {
    deCima: () => [placa([-17, -7, 34, 14], 7, OBJ.manequim, suave(1.4)), disco(3.5, TINTA)],
    dePe: () => [
      elipse(0, 0, 12, 3, SOMBRA),
      risco('M0 0V-12', TINTA, 3),
      placa([-15, -88, 30, 76], 12, OBJ.manequim, suave(1.4)),
      disco(10, OBJ.manequim, { cy: -97, ...suave(1.4) }),
    ],
  },
  pole: {
    deCima: () => [disco(6.5, OBJ.estaca, aTinta(1.6)), disco(2, TINTA)],
    // The pole rises from y 0 to -92, and the two dark bands are painted over it with the same
    // width of 4, so they must come after it.
    dePe: () => [
      elipse(0, 0, 7, 2, SOMBRA),
      risco('M0 0V-92', OBJ.estaca, 4, REDONDO),
      risco('M0 -28V-38M0 -60V-70', TINTA, 4),
    ],
  },
  hoop: {
    deCima: () => [disco(20, 'none', { stroke: OBJ.arco, sw: 4 })],
    dePe: () => [elipse(0, 0, 20, 3.5, 'none', { stroke: OBJ.arco, sw: 3.5 })],
  },
  box: {
    // The inner edge is inset by 5 on each side: 34.67 - 10 = 24.67 wide and 28.89 - 10 = 18.89
    // deep.
    deCima: () => [
      placa([-17.33, -14.44, 34.67, 28.89], 2, OBJ.caixa, aTinta(1.4)),
      placa([-12.33, -9.44, 24.67, 18.89], 1, 'none', { stroke: 'rgba(255,255,255,.28)', sw: 1.2 }),
    ],
    dePe: () => [
      placa([-17.33, -26, 34.67, 26], 2, OBJ.caixa, aTinta(1.4)),
      risco('M-15.33 -22H15.33', 'rgba(255,255,255,.3)', 1.4),
    ],
  },
  mat: {
    deCima: () => [
      placa([-26, -13, 52, 26], 4, OBJ.colchao, aTinta(1.4)),
      risco('M0 -13V13', 'rgba(255,255,255,.35)', 1.4),
    ],
    // Both views show the same 2 metres of length, 52 units at 26 and 115.56 at 57.8, so the mat
    // looks over twice as wide here.
    dePe: () => [placa([-57.78, -11.56, 115.56, 11.56], 3, OBJ.colchao, aTinta(1.4))],
  },
};

/** The diagram sign of a kind of piece, from above or upright; empty for `angle` and for what is no piece. */
export const simbolo = desenhosPorTipo(SIMBOLOS);

// The palette's glyphs, on a box of 56 units, for what would be too wide or too faint as its symbol.

export function glifoDeMaterial(t: string): Primitiva[] | undefined {
  // The goal's 156 units wouldn't fit the box, so it shrinks to 46. With `boca` at 6 and the back
  // at -8 it stays near the middle of the box. Other kinds yield undefined, which leaves the
  // choice of another drawing to the caller.
  if (t === 'goal') return balizaDeCima(23, 8, 3, '5 4', 6);
  if (t !== 'mat') return undefined;
  return [placa([-22, -11, 44, 22], 4, OBJ.colchao, aTinta(1.6)), risco('M0 -11V11', 'rgba(255,255,255,.4)', 1.4)];
}

/**
 * Longer labels are smaller and sit higher: 'A' is 21 at y 7, two letters are 18 at y 6. The disc
 * of radius 24 with its widest stroke reaches 25.5, inside the box's half of 28.
 */
export function glifoDePosicao(t: 'mate' | 'att', letra: string): Primitiva[] {
  const [y, tam] = letra.length > 1 ? [6, 18] : [7, 21];
  const [aro, cor] = t === 'mate' ? [{ stroke: BRANCO, sw: 3 }, TINTA] : [suave(1.5), '#fff'];
  return [disco(24, KIT[t].main, aro), letras(letra, y, tam, cor, { peso: 800 })];
}
