import type { Kit } from './cores';
import { bloco, CORPO, contorno, type OpcoesDoCorpo } from './corpo';
import { disco, elipse, forma, par, parDeRodas, REDONDO, risco, roda } from './formas';
import type { Primitiva } from './primitiva';

const CAMISOLA =
  'M0 -86Q8 -85.6 14.5 -81.5C14.4 -73 11.6 -66 12.6 -55.5Q0 -53.5 -12.6 -55.5C-11.6 -66 -14.4 -73 -14.5 -81.5Q-8 -85.6 0 -86Z';
const MANGAS_COMPRIDAS = par('M11 -83C17 -83.4 25 -80.4 32.8 -76.8L30.4 -70.4C24 -72.8 18 -74.2 11 -73Z');
const MANGAS_CURTAS = par('M11 -83C16 -83.4 21 -82 25.8 -80L22.8 -72.4Q17 -74.2 11 -73Z');

const pernasEquipadas = (kit: Kit, { shorts = CORPO.calcoes }: OpcoesDoCorpo): Primitiva[] => [
  forma(par('M4.2 -42L12.9 -43C15.4 -37.5 17.6 -32 17.8 -27L9.6 -26C8.6 -31 5.4 -35.5 4.2 -42Z'), CORPO.pele),
  forma(par('M9.5 -28L18.1 -28C19 -21 17 -13 16 -6L9.8 -6C10 -13 8.6 -21 9.5 -28Z'), CORPO.meias),
  risco(par('M9.4 -27.4Q13.8 -26.8 18.1 -28'), kit.dark, 3.4, { cap: 'butt' }),
  forma(
    par(
      'M9.6 -7Q12.8 -5.4 16 -7C16.4 -4.8 19.6 -4.4 19.6 -1.4L8.6 -1.4Q8.4 -4.4 9.6 -7ZM8.4 -1.4L19.6 -1.4L19.2 0L8.8 0Z',
    ),
    CORPO.chuteiras,
    contorno(1, CORPO.pitoes),
  ),
  risco(par('M9.5 0L9.5 1.6M13.5 0L13.5 1.6M17.5 0L17.5 1.6'), CORPO.pitoes, 1.6, { cap: 'butt' }),
  forma('M-11.5 -57L11.5 -57L14 -40L4.8 -38.4L0 -46L-4.8 -38.4L-14 -40Z', shorts, contorno(1.1)),
  risco(par('M10.4 -55L12.4 -41.2'), kit.main, 1.2),
];

const calcas = (kit: Kit, o: OpcoesDoCorpo): Primitiva[] => [
  forma(
    'M-11.6 -57L11.6 -57C13.4 -44 12.6 -22 11.5 -3.5L4 -3.5Q3.4 -26 0 -43Q-3.4 -26 -4 -3.5L-11.5 -3.5C-12.6 -22 -13.4 -44 -11.6 -57Z',
    kit.dark,
    contorno(1, o.contorno),
  ),
  forma(par('M4 -4L11.4 -4Q15.5 -3 15.5 0L3.8 0Z'), CORPO.sapatos, contorno(1, o.contorno)),
];

function mangas(kit: Kit, o: OpcoesDoCorpo): Primitiva[] {
  // Folded arms come later, over the shirt.
  if (o.arms === 'cross') return [];
  if (o.gk || o.longs) return [forma(MANGAS_COMPRIDAS, kit.main, contorno(1, o.contorno))];
  return [
    forma(par('M23 -80C27 -79.2 30 -77 33 -75.4L31 -70.4C28 -72 24 -72.6 21 -74Z'), CORPO.pele),
    forma(MANGAS_CURTAS, kit.main, contorno(1, o.contorno)),
  ];
}

function camisola(kit: Kit, o: OpcoesDoCorpo): Primitiva[] {
  const ps = [
    forma(CAMISOLA, kit.main, contorno(1.2, o.contorno)),
    risco('M-11.6 -58.5Q0 -55.7 11.6 -58.5', 'rgba(0,0,0,.22)', 1.6),
  ];
  if (o.stripe) ps.push(forma('M-3.4 -85.6L3.4 -85.6L4.2 -55L-4.2 -55Z', kit.dark, { op: 0.92 }));
  if (o.bib) ps.push(forma('M-13.6 -76Q0 -74 13.6 -76L12.4 -68Q0 -66 -12.4 -68Z', kit.dark, { op: 0.9 }));
  return [...ps, risco('M-4.6 -85Q0 -79.5 4.6 -85', 'rgba(255,255,255,.45)', 2)];
}

function maos(o: OpcoesDoCorpo): Primitiva[] {
  if (o.arms === 'cross') return [];
  if (!o.gk) return [forma(parDeRodas(33.5, -72.5, 4), CORPO.pele, contorno(0.8, CORPO.peleNaSombra))];
  const polegar = 'M31.4 -77Q30 -81.4 31.4 -83.4Q33.4 -84 34.4 -80Z';
  const palma = 'M30.4 -76.8C33 -79 35 -84 38.6 -85C42.6 -85 45 -81 43.4 -77.4C41 -73 36 -70.6 31.6 -70.6Z';
  const costura = contorno(1, CORPO.costura);
  return [
    forma(par(polegar), CORPO.luvas, costura),
    forma(par(palma), CORPO.luvas, costura),
    risco(par('M37 -79.4L40 -84.2M39 -77.4L42.8 -81.6'), CORPO.costura, 1),
  ];
}

function cabeca({ cap, hair = CORPO.cabelo, contorno: aro }: OpcoesDoCorpo): Primitiva[] {
  const cabelo =
    'M-10.4 -96C-12 -105 -7 -110.6 0 -110.6C7 -110.6 12 -105 10.4 -96Q9 -99.4 8 -103Q0 -106 -8 -103Q-9 -99.4 -10.4 -96Z';
  const caracois = parDeRodas(5.6, -109.2, 3.1) + roda(0, -110.6, 3.3) + parDeRodas(9.2, -104.6, 2.6);
  const cimo = cap
    ? [
        forma('M-10.2 -101C-10.2 -112 10.2 -112 10.2 -101Z', cap, contorno(0.8, aro)),
        forma('M-11.2 -99.4Q0 -106 11.2 -99.4Q0 -102 -11.2 -99.4Z', cap, contorno(0.8, aro)),
      ]
    : [forma(cabelo, hair), forma(caracois, hair)];
  return [
    forma('M-3.8 -88.5L3.8 -88.5L3.2 -84.4Q0 -81.6 -3.2 -84.4Z', CORPO.peleNaSombra),
    forma(parDeRodas(10, -97, 2.2), CORPO.pele),
    disco(10.2, CORPO.pele, { cy: -98 }),
    ...cimo,
    risco(par('M5.4 -100.6L2.4 -101.4'), cap ? '#3a2c1c' : hair, 1.3),
    forma(parDeRodas(3.6, -98, 1.05), '#26201a'),
    risco('M-1.6 -92.6Q0 -91.4 1.6 -92.6', CORPO.peleNaSombra, 1.1),
  ];
}

function bracosCruzados(kit: Kit, o: OpcoesDoCorpo): Primitiva[] {
  const braco = (d: string) => [risco(d, o.contorno ?? CORPO.contorno, 8.6), risco(d, kit.main, 7)];
  return [
    ...braco('M-14 -78C-21 -58 -6 -66 9 -78'),
    ...braco('M14 -78C21 -58 6 -64 -9 -76'),
    forma(roda(10.5, -79.5, 3) + roda(-10.5, -77.5, 3), CORPO.pele),
  ];
}

/** A player standing on y = 0, seen from the front. */
export function corpoDeFrente(kit: Kit, o: OpcoesDoCorpo = {}): Primitiva[] {
  const corpo = [
    ...(o.longs ? calcas : pernasEquipadas)(kit, o),
    ...mangas(kit, o),
    ...camisola(kit, o),
    ...maos(o),
    ...cabeca(o),
    ...(o.arms === 'cross' ? bracosCruzados(kit, o) : []),
  ];
  const ps: Primitiva[] = [elipse(0, 0, 21, 4.5, 'rgba(0,0,0,.34)'), { k: 'grupo', ...REDONDO, ps: corpo }];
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
