import type { Kit } from './cores';
import { bloco, CORPO, contorno, type OpcoesDoCorpo } from './corpo';
import { disco, elipse, forma, par, parDeRodas, REDONDO, risco } from './formas';
import type { Primitiva } from './primitiva';

const SAPATOS = par('M3.4 -11C2.6 -15 4.4 -18 7 -18C9.6 -18 10.4 -15 9.6 -11Z');
const OMBROS = 'M-15 -3C-15 -8.5 -9 -10.5 0 -10.5C9 -10.5 15 -8.5 15 -3C15 5 10 12 0 12C-10 12 -15 5 -15 -3Z';
const BRACOS_CAIDOS = par('M11.5 -7.5C16.5 -8.5 20.6 -1.5 21.4 7.4Q18.6 9.4 15.6 8.4C15 4 13.5 1 11 -1Z');
const BRACOS_A_FRENTE = par('M11.5 -8.2C17 -8.6 21 -11.6 24.2 -15.4L28.4 -11C24.5 -6 19.5 -2 13.5 -1.2Z');
const LUVAS = par(
  'M23.8 -14.6Q22.2 -17 22.4 -19.6Q23.6 -21.2 25 -19.4L25.8 -18.2Q27 -22.6 30.4 -23Q35 -22 35.2 -17.6Q33.6 -12.8 27.8 -10.6Z',
);

function bracos(kit: Kit, o: OpcoesDoCorpo): Primitiva[] {
  if (!o.gloves) {
    return [
      forma(BRACOS_CAIDOS, kit.main, contorno(1, o.contorno)),
      forma(parDeRodas(18.2, 9.5, 3.2), CORPO.pele, contorno(0.9)),
    ];
  }
  return [
    forma(BRACOS_A_FRENTE, kit.main, contorno(1, o.contorno)),
    forma(LUVAS, CORPO.branco, contorno(1.1)),
    risco(par('M28.6 -18.4L31 -21.8M30.6 -16.6L33.6 -19.8'), CORPO.costura, 0.7),
  ];
}

function cabeca({ cap, hair = CORPO.cabelo, contorno: aro }: OpcoesDoCorpo): Primitiva[] {
  const rosto = [
    disco(7.4, CORPO.pele, { cy: -9, ...contorno(1.2) }),
    forma('M-2.6 -15.4Q-1 -19.4 0 -19.4Q1 -19.4 2.6 -15.4', CORPO.pele, contorno(0.8)),
  ];
  if (!cap)
    return [
      ...rosto,
      disco(6.9, hair, { cy: -8.2 }),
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
  const corpo = [
    forma(SAPATOS, CORPO.sapatos, contorno(1)),
    ...bracos(kit, o),
    forma(OMBROS, kit.main, contorno(1.4, o.contorno)),
    risco('M-13 -5C-11 -10 11 -10 13 -5', 'rgba(255,255,255,.20)', 2),
  ];
  if (o.stripe) corpo.push(forma('M-3.5 -10L3.5 -10L3.5 11.2Q0 11.9 -3.5 11.2Z', kit.dark, { op: 0.9 }));
  if (o.bib) corpo.push(forma('M-13 -6Q0 -3 13 -6L13.6 0Q0 3.5 -13.6 0Z', kit.dark, { op: 0.85 }));
  corpo.push(...cabeca(o));
  if (o.board)
    corpo.push({
      k: 'grupo',
      rot: -14,
      ps: bloco([-19, -16, 13, 17], 'M-16.5 -12h8m-8 3.5h8m-8 3.5h6', [-15, -17.4, 5, 3]),
    });
  return [elipse(0, 4, 18, 13, 'rgba(0,0,0,.30)'), { k: 'grupo', ...REDONDO, ps: corpo }];
}
