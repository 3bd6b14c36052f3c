/*
 * Builds a person seen from above as primitives in paint order, each shape covering the inner ends
 * of those before it. A ground shadow comes first, then shoes, hands, shirt, kit marks, head and
 * clipboard. The options choose between arm outlines and headwear, while the kit colours the
 * clothes.
 */
import type { Kit } from './cores';
import { BRILHO, bloco, CORPO, contorno, type OpcoesDoCorpo, SOMBREADO } from './corpo';
import { disco, elipse, forma, par, parDeRodas, REDONDO, risco, simetrico } from './formas';
import type { Primitiva } from './primitiva';

// Each outline is written for the figure's right side on screen, and mirrored.

const SAPATO = 'M4.4 -10C4 -14 5.6 -18 8 -18C10.2 -17.6 10.2 -14 9.4 -10Z';
/**
 * Begins with a curve command, so it only works appended to an arm outline that has just reached
 * the side of the chest, near x 13.4.
 */
const COSTAS = 'C12.4 6.5 8.6 12 0 12';
/** Shoulders, arms and back are one outline. */
const BRACOS_CAIDOS = `M0 -10.5C7 -10.5 12.6 -10 16 -6.6C19.4 -3 21 2.4 21.4 7.4Q18.6 8.2 15.6 8C15.2 5 14.6 2.6 13.4 0.6${COSTAS}`;
const BRACOS_A_FRENTE = `M0 -10.5C6 -10.5 10 -9 14 -8.8Q20 -9.6 24.2 -15L28.2 -11C24.6 -5 20 -1.6 13.4 0${COSTAS}`;
const COSTAS_NA_SOMBRA = 'M0 7.6C6.6 7.6 11 3.6 13 -2L13 0.6C12 6.4 8.4 11.5 0 11.5';
const LUVA =
  'M23.8 -14.6Q22.2 -17 22.4 -19.6Q23.6 -21.2 25 -19.4L25.8 -18.2Q27 -22.6 30.4 -23Q35 -22 35.2 -17.6Q33.6 -12.8 27.8 -10.6Z';

const luvas = () => [
  forma(par(LUVA), CORPO.branco, contorno(1.1)),
  risco(par('M28.6 -18.4L31 -21.8M30.6 -16.6L33.6 -19.8'), CORPO.costura, 0.7),
];

/**
 * The option is renamed because contorno is also the imported function.
 */
function cabeca({ cap, hair = CORPO.cabelo, contorno: aro }: OpcoesDoCorpo): Primitiva[] {
  const rosto = [
    disco(7.4, CORPO.pele, { cy: -9, ...contorno(1.2) }),
    forma('M-2.2 -15.6C-1.6 -20 1.6 -20 2.2 -15.6', CORPO.pele, contorno(0.8)),
  ];
  // The hair disc is smaller than the face and sits lower: it ends at y -15.1, the face at -16.4,
  // which leaves a rim of skin in front.
  if (!cap)
    return [
      ...rosto,
      disco(6.9, hair, { cy: -8.2 }),
      risco('M-4.6 -7.4A4.8 4.8 0 0 1 -1.4 -11.4', BRILHO, 1.2),
      forma('M-5.2 -13.2Q0 -18 5.2 -13.2Q0 -12 -5.2 -13.2Z', CORPO.pele),
    ];
  return [
    ...rosto,
    disco(6.9, cap, { cy: -8.4, ...contorno(0.6, aro) }),
    forma('M-6.4 -11C-7 -21 7 -21 6.4 -11Q0 -16 -6.4 -11Z', cap, contorno(0.6, aro)),
    disco(2, 'rgba(255,255,255,.25)', { cy: -8.4 }),
  ];
}

/** A player seen from above, facing up the screen. */
export function corpoDeCima(kit: Kit, o: OpcoesDoCorpo = {}): Primitiva[] {
  // One option picks both hands and arms. The gloves are placed at the ends of the forward arms
  // and the bare hands at the ends of the lowered ones, so moving either outline means moving its
  // hands too.
  const corpo = [
    forma(par(SAPATO), CORPO.sapatos, contorno(1)),
    ...(o.gloves ? luvas() : [forma(parDeRodas(18.2, 9.5, 3.2), CORPO.pele, contorno(0.9))]),
    forma(simetrico(o.gloves ? BRACOS_A_FRENTE : BRACOS_CAIDOS), kit.main, contorno(1.4, o.contorno)),
    forma(simetrico(COSTAS_NA_SOMBRA), SOMBREADO),
    risco('M-14 -5.4C-10 -9.4 10 -9.4 14 -5.4', BRILHO, 2),
  ];
  if (o.stripe) corpo.push(forma('M-3.5 -10L3.5 -10L3.5 11.2Q0 11.9 -3.5 11.2Z', kit.dark, { op: 0.9 }));
  if (o.bib) corpo.push(forma('M-13 -6Q0 -3 13 -6L13.6 0Q0 3.5 -13.6 0Z', kit.dark, { op: 0.85 }));
  // After stripe and bib, so that the head covers them.
  corpo.push(...cabeca(o));
  if (o.board)
    corpo.push({
      k: 'grupo',
      rot: -14,
      ps: bloco([-19, -16, 13, 17], 'M-16.5 -12h8m-8 3.5h8m-8 3.5h6', [-15, -17.4, 5, 3]),
    });
  return [elipse(0, 4, 18, 13, 'rgba(0,0,0,.30)'), { k: 'grupo', ...REDONDO, ps: corpo }];
}
