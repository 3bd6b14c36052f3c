/*
 * Builds a standing figure from the front as primitives in paint order, later shapes hiding the
 * joins of earlier ones. The feet are on y = 0 and up is negative, with the curls ending near
 * -114. Path strings hold one side or one half, which helpers mirror; the functions pick and
 * colour them by kit and options, and the last one stacks legs, forearms, shirt, gloves, head and
 * crossed arms over a ground shadow.
 */
import type { Kit } from './cores';
import { BRILHO, bloco, CORPO, contorno, type OpcoesDoCorpo, SOMBREADO } from './corpo';
import { disco, elipse, espelho, forma, par, parDeRodas, REDONDO, risco, roda, simetrico } from './formas';
import type { Primitiva } from './primitiva';

// Each outline is written for the figure's right side on screen, and mirrored.

const COXA = 'M4.4 -40L13.2 -41C15.8 -36.5 17.8 -32 17.9 -27.6L9.6 -27C8.8 -31.5 5.6 -35 4.4 -40Z';
/**
 * Starts at y -28, just above the lower edge of the thigh, so that no gap opens at the knee.
 */
const MEIA = 'M9.5 -28L18 -28C19.2 -21 16.8 -13 16 -6L9.9 -6C10.1 -13 8.4 -21 9.5 -28Z';
const PERNA_POR_DENTRO =
  'M4.6 -39L13.9 -40.2L14.8 -38L8.4 -36.4C12.6 -30 10.8 -18 11.8 -6.4L9.9 -6.4C10.1 -13 8.4 -21 9.5 -28C8.4 -32 5.6 -35 4.6 -39Z';
const CHUTEIRA = 'M9.6 -7Q12.8 -5.4 16 -7C16.4 -4.8 19.6 -4.6 19.6 -1.4L8.6 -1.4Q8.4 -4.4 9.6 -7Z';
const SOLA = 'M8.4 -1.4L19.6 -1.4L19.2 0L8.8 0Z';
/**
 * A half that starts and ends on x = 0, as simetrico gets them here; par gets pieces that belong
 * to one side.
 */
const CALCOES = 'M0 -57L11.5 -57Q13.4 -49 14 -40Q9.6 -38.2 4.8 -38.4Q2 -43.4 0 -46';
const CALCAS =
  'M0 -57L11.6 -57C13.4 -46 11.6 -36 11.9 -27Q12.4 -14 11.5 -3.5L4 -3.5C3.4 -12 4 -20 3.4 -27Q2.4 -37 0 -44';

const OMBRO = 'M0 -86L4.6 -86Q9.4 -84.2 14.5 -83';
/**
 * Continues from the armpit at (13.6, -73.4). Each shirt below must arrive at that point before
 * this is appended, or the flank bends.
 */
const FLANCO = 'C12.6 -68 11.4 -63 12.6 -55.5Q6.4 -54 0 -54';
const CAMISOLAS = {
  curta: `${OMBRO}C18.4 -82.2 21.8 -80 25 -76.6L20 -70.2Q17 -72.4 13.6 -73.4${FLANCO}`,
  comprida: `${OMBRO}C19 -82 22.4 -76.6 25.4 -72.6L31.4 -77.2L33.4 -71Q29.6 -66.8 26 -64.8C22.4 -63.4 17.6 -68.6 13.6 -73.4${FLANCO}`,
  semMangas: `${OMBRO}L13.6 -73.4${FLANCO}`,
};
const TRONCO_NA_SOMBRA = 'M13.2 -73.6C12.2 -68 11 -63 12.2 -55.8Q9 -54.9 5.6 -54.7C9.4 -60 8.6 -68 13.2 -73.6Z';

/** A little bent at the elbow, the hand open and relaxed: a player who marks. */
const ANTEBRACO =
  'M24 -76.8Q25.6 -75 27 -74.6L31.2 -74.4Q33.6 -75.6 35.6 -74.6Q38.4 -72.8 39 -69.8Q38.4 -68 36.6 -69Q35.6 -67.6 33.8 -68.6Q32 -69.2 30.8 -70Q27.6 -68.8 24.8 -68.8Q22.4 -69.4 20.2 -71.4Z';
const LUVA =
  'M32.4 -76.8Q31.2 -80.4 31.4 -83.6Q32.8 -85.4 34 -83.4L35 -81.2Q37 -85.4 39 -86.4C42.4 -86.6 45.6 -83 44.8 -79.8C42.4 -75 38.6 -71.4 33.4 -70.2Z';
const PUNHO_DA_LUVA = 'M30.6 -77.8L33.6 -76.8Q34.4 -73.4 32.6 -70L29.4 -70.6Q31 -74 30.6 -77.8Z';
/**
 * The outline is left open at the shoulder: the fill closes it, but no stroke separates the arm
 * from the shirt there.
 */
const BRACO_CRUZADO =
  'M11 -83.8C16.4 -83.2 18 -79 18.2 -71C18.2 -66 15.4 -64.4 11 -65.4C4 -66.8 -3 -69.4 -9.6 -72.6L-7.4 -78C-1 -75.2 5 -73.4 11.2 -72.6Q11.8 -75 11.4 -78';

const CABELO = 'M0 -110.6C7 -110.6 11.8 -105 10.4 -96Q9.2 -99 8.4 -102.8Q4.6 -105 0 -104.4';
const CARACOIS = parDeRodas(5.6, -109.2, 3.1) + roda(0, -110.6, 3.3) + parDeRodas(9.2, -104.6, 2.6);

/**
 * Stroked as the rim around the figure. It repeats the outlines of the short-sleeved player with
 * curls, so a change to any of those moves the rim as well.
 */
const SILHUETA =
  par(COXA + MEIA + CHUTEIRA + ANTEBRACO) +
  simetrico(CALCOES) +
  simetrico(CAMISOLAS.curta) +
  roda(0, -98, 10.2) +
  CARACOIS;

/**
 * The band in the kit's dark colour, 3.4 wide around y -27, covers the seam between thigh and
 * sock. The shorts come after the legs because they reach down to about -38 while the thighs begin
 * at -41.
 */
const pernasEquipadas = (kit: Kit, { shorts = CORPO.calcoes }: OpcoesDoCorpo): Primitiva[] => [
  forma(par(COXA), CORPO.pele),
  forma(par(MEIA), CORPO.meias),
  risco(par('M9.3 -27Q13.8 -26.2 18.2 -27.6'), kit.dark, 3.4, { cap: 'butt' }),
  forma(par(PERNA_POR_DENTRO), SOMBREADO),
  forma(par(CHUTEIRA + SOLA), CORPO.chuteiras, { stroke: CORPO.pitoes, sw: 1 }),
  risco(par('M9.5 0L9.5 1.6M13.5 0L13.5 1.6M17.5 0L17.5 1.6'), CORPO.pitoes, 1.6, { cap: 'butt' }),
  forma(simetrico(CALCOES), shorts, contorno(1.1)),
  risco(par('M10.6 -54Q12 -48 12.4 -40.8'), kit.main, 1.2),
];

/**
 * Takes the place of thighs, socks, boots and shorts together. The shoes start at -3.6, just above
 * the hem at -3.5, and are painted over it.
 */
const calcas = (kit: Kit, o: OpcoesDoCorpo): Primitiva[] => [
  forma(simetrico(CALCAS), kit.dark, contorno(1, o.contorno)),
  risco(par('M9.8 -53C11 -44 9.6 -36 9.9 -27Q10.4 -14 9.7 -5'), kit.main, 2),
  forma(par('M4 -3.6L11.5 -3.6Q15.5 -3 15.5 0L3.8 0Z'), CORPO.sapatos, contorno(1, o.contorno)),
];

/** Shirt and sleeves are one outline. */
function camisola(kit: Kit, o: OpcoesDoCorpo): Primitiva[] {
  // Crossed arms win over this choice: with longs and arms both set, the shirt is sleeveless and
  // bracosCruzados brings the sleeves.
  const mangas = o.gk || o.longs ? 'comprida' : 'curta';
  const ps = [
    forma(simetrico(CAMISOLAS[o.arms ? 'semMangas' : mangas]), kit.main, contorno(1.2, o.contorno)),
    forma(par(TRONCO_NA_SOMBRA), SOMBREADO),
    risco('M-11.4 -58.5Q0 -55.7 11.4 -58.5', 'rgba(0,0,0,.22)', 1.6),
  ];
  // This highlight runs out along the sleeve to x 21, where a sleeveless shirt has no cloth
  // beneath it.
  if (!o.arms) ps.push(risco(par('M7 -83.4Q16 -82.4 21 -77.6'), BRILHO, 1.6));
  if (o.stripe) ps.push(forma('M-3.4 -85.6L3.4 -85.6L4.2 -54.6L-4.2 -54.6Z', kit.dark, { op: 0.92 }));
  if (o.bib) ps.push(forma('M-13.6 -76Q0 -74 13.6 -76L12.2 -68Q0 -66 -12.2 -68Z', kit.dark, { op: 0.9 }));
  // The collar goes last, since the stripe starts at -85.6 and would cover it.
  return [...ps, risco('M-4.4 -85Q0 -79.5 4.4 -85', 'rgba(255,255,255,.45)', 2)];
}

const COSTURA = { stroke: CORPO.costura, sw: 1 };
const luvas = () => [
  forma(par(LUVA), CORPO.luvas, COSTURA),
  forma(par(PUNHO_DA_LUVA), CORPO.luvas, COSTURA),
  risco(par('M38 -80.4L41 -85.4M40 -78.4L43.6 -82.8'), CORPO.costura, 1),
];

const bone = (cor: string, aro?: string) => [
  forma(simetrico('M0 -109.8C6.6 -109.8 10.2 -106.4 10.2 -101.4L0 -104'), cor, contorno(0.8, aro)),
  forma(simetrico('M0 -105.2Q8 -105 11.2 -100Q6.4 -102.6 0 -102.6'), cor, contorno(0.8, aro)),
];

/**
 * Neck and ears come before the head disc, which spans -108.2 to -87.8 and hides their inner
 * edges. A cap replaces both hair and curls, and the brows then take a fixed brown instead of the
 * hair's colour.
 */
function cabeca({ cap, hair = CORPO.cabelo, contorno: aro }: OpcoesDoCorpo): Primitiva[] {
  return [
    forma(simetrico('M0 -88.5L3.8 -88.5L3.4 -84.6Q2 -82.8 0 -82.8'), CORPO.peleNaSombra),
    forma(par('M9.8 -99.2C13 -100 13 -94.4 9.4 -94.8Z'), CORPO.pele),
    disco(10.2, CORPO.pele, { cy: -98 }),
    // The shade under the cheeks makes a jaw of the round head.
    forma(par('M10.2 -98C10.2 -92.4 5.6 -87.8 0 -87.8C4.4 -88.6 8.6 -92.6 9 -99Z'), SOMBREADO),
    ...(cap ? bone(cap, aro) : [forma(simetrico(CABELO), hair), forma(CARACOIS, hair)]),
    risco(par('M5.6 -100.6Q4.2 -101.6 2.2 -100.8'), cap ? '#3a2c1c' : hair, 1.1),
    forma(parDeRodas(3.6, -98, 1.05), '#26201a'),
    risco('M-0.8 -94.9Q0 -94.4 0.8 -94.9M-2 -92.4Q0 -91.2 2 -92.4', CORPO.peleNaSombra, 1),
  ];
}

/**
 * The mirrored arm is painted first, so the other one lies across it; the hands come last, on top
 * of both.
 */
const bracosCruzados = (kit: Kit, o: OpcoesDoCorpo) => [
  forma(espelho(BRACO_CRUZADO), kit.main, contorno(1, o.contorno)),
  forma(BRACO_CRUZADO, kit.main, contorno(1, o.contorno)),
  risco(par('M12.6 -82Q16 -80.6 16.2 -71'), BRILHO, 1.4),
  forma(par('M7.4 -77.8Q10.4 -80.6 13.6 -80C15.6 -78.6 14.6 -75.4 9.6 -73Q7.6 -75 7.4 -77.8Z'), CORPO.pele, {
    stroke: CORPO.peleNaSombra,
    sw: 0.6,
  }),
];

/** A player standing on y = 0, seen from the front. */
export function corpoDeFrente(kit: Kit, o: OpcoesDoCorpo = {}): Primitiva[] {
  // The rim must be first: it is 6 wide, and the body painted over it leaves about 3 showing
  // outside. Bare forearms precede the shirt so that the sleeve's hem overlaps them, and they are
  // left out for the goalkeeper, who gets gloves, and for crossed arms.
  const corpo = [
    ...(o.aro ? [risco(SILHUETA, o.aro, 6)] : []),
    ...(o.longs ? calcas : pernasEquipadas)(kit, o),
    ...(o.gk || o.arms ? [] : [forma(par(ANTEBRACO), CORPO.pele, { stroke: CORPO.peleNaSombra, sw: 0.6 })]),
    ...camisola(kit, o),
    ...(o.gk ? luvas() : []),
    ...cabeca(o),
    ...(o.arms === 'cross' ? bracosCruzados(kit, o) : []),
  ];
  const ps: Primitiva[] = [elipse(0, 0, 21, 4.5, 'rgba(0,0,0,.34)'), { k: 'grupo', ...REDONDO, ps: corpo }];
  // Painted over the whole body. The pivot (-18, -66) lies inside the sheet, so the clipboard
  // tilts in place; without ox and oy it would swing around the feet.
  if (o.board)
    ps.push({
      k: 'grupo',
      rot: 8,
      ox: -18,
      oy: -66,
      ps: bloco([-26, -75, 14, 18], 'M-23 -70h8m-8 4h8m-8 4h6', [-22, -76.6, 6, 3]),
    });
  return ps;
}
