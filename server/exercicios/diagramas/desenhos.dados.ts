import type { Diagrama, Posicao, TipoDeLinha } from '@/catalogue/diagrama';
import { a, b, desenho, gr, l, m, type Novo, p } from '@/catalogue/diagrama/autoria';

type Ponto = [x: number, y: number, z: number];
type Lugar = [x: number, y: number];

const noAr = (t: TipoDeLinha, [x, y, z]: Ponto, [x2, y2, z2]: Ponto, alturaDeclarada?: number): Novo => ({
  t,
  x,
  y,
  z,
  x2,
  y2,
  z2,
  alturaDeclarada,
});
const bolaAlta = ([x, y, z]: Ponto) => p('ball', x, y, { z });

const BANDEIROLA: Ponto = [-33.4, 0.5, 0];
const AGARRA: Ponto = [-2, 4, 2.4];
const MARCADOR = a(-32.5, 2.5);
// Few players, far apart: seen from the corner, the goal area is small.
const AO_APITO = [gr(0, 1), m(-10, 1.5), m(-9, 8), m(-22, 13), MARCADOR, a(-15, 9), a(-4, 14), b(-33.4, 0.5)];

/** A corner from the left: the set-up, the cross, the catch, and the throw that starts the break. */
export const CANTO: Diagrama = {
  ...desenho(
    'perspE',
    [
      AO_APITO,
      [
        ...AO_APITO,
        noAr('arc', BANDEIROLA, AGARRA, 3),
        l('move', -14.5, 8.3, -11, 5),
        l('move', -4, 13, -2, 8),
        l('move', -0.3, 1.5, -1.8, 3.6),
      ],
      [
        gr(-2, 4),
        m(-5, 0.8),
        m(-8, 6.5),
        m(-22, 13),
        MARCADOR,
        a(-11, 5),
        a(-2, 8),
        bolaAlta(AGARRA),
        l('move', -22.5, 13.7, -25, 19),
      ],
      [
        gr(-11, 10),
        m(-5, 2),
        m(-4, 12),
        m(-25, 19),
        a(-28, 5),
        a(-11, 4),
        a(0, 8),
        b(-12, 10.6),
        l('pass', -12.8, 11.1, -24, 18.4),
      ],
    ],
    'Canto fechado da esquerda. A pequena área é do guarda-redes: sai tarde, chama a bola e agarra no ponto mais alto. ' +
      'O colega do primeiro poste fecha a baliza; a saída é pelo lado do canto.',
  ),
  view: 'persp',
  style: 'real',
  cat: 'Cruzamentos',
};

const BAIXA: Ponto = [-2.4, 0.5, 0.3];
const MEDIA: Ponto = [2.2, 0.5, 1.2];
const ALTA: Ponto = [-1.6, 0.5, 2.1];

/** Three heights of a catch, all at once and then one by one. */
export const PEGAS: Diagrama = {
  ...desenho(
    'alturas',
    [
      [gr(), bolaAlta(BAIXA), bolaAlta(MEDIA), bolaAlta(ALTA)],
      [gr(), bolaAlta(BAIXA), noAr('move', [-0.5, 0.6, 0.6], [-2, 0.5, 0.35])],
      [gr(), bolaAlta(MEDIA), noAr('move', [0.5, 0.6, 1.1], [1.8, 0.5, 1.2])],
      [gr(), bolaAlta(ALTA), noAr('move', [-0.4, 0.6, 1.3], [-1.35, 0.5, 1.95])],
    ],
    'Rasteira, à altura do peito e acima da cabeça. Os pés levam o corpo para trás da bola antes de as mãos a receberem.',
  ),
  view: 'frente',
  cat: 'Blocagem',
};

const equipa = (t: 'mate' | 'att', setores: Record<Posicao, Lugar[]>): Novo[] =>
  Object.entries(setores).flatMap(([pos, lugares]) => lugares.map(([x, y]) => p(t, x, y, { pos: pos as Posicao })));

const GUARDA_REDES = [gr(0, 4), gr(0, 100)];

/** A 4-3-3 that builds from the back against a 4-4-2: draw them to one side, then switch. */
// biome-ignore format: one line for each part of a team
export const ONZE_CONTRA_ONZE: Diagrama = desenho(
  'inteiro',
  [
    [
      ...GUARDA_REDES,
      ...equipa('mate', {
        def: [[-27, 27], [-12, 14], [12, 14], [27, 27]],
        med: [[0, 26], [-12, 42], [12, 42]],
        ala: [[-29, 62], [29, 62]],
        av: [[0, 65]],
      }),
      ...equipa('att', {
        def: [[-21, 70], [-7, 72], [7, 72], [21, 70]],
        med: [[-6, 50], [6, 50]],
        ala: [[-21, 45], [21, 45]],
        av: [[-8, 31], [8, 31]],
      }),
      b(-2, 6.5),
      l('pass', -3.5, 7.5, -10, 12.5), l('pass', -14, 15.5, -25, 25.5),
    ],
    [
      ...GUARDA_REDES,
      ...equipa('mate', {
        def: [[-27, 29], [-14, 17], [7, 19], [25, 36]],
        med: [[-3, 33], [-15, 43], [2, 57]],
        ala: [[-30, 58], [29, 62]],
        av: [[-3, 65]],
      }),
      ...equipa('att', {
        def: [[-25, 64], [-11, 71], [2, 72], [14, 70]],
        med: [[-19, 50], [-7, 50]],
        ala: [[-26, 38], [3, 43]],
        av: [[-18, 24], [-5, 24]],
      }),
      b(-24, 30),
      l('pass', -22, 30.5, -6, 32.5), noAr('arc', [-1, 35, 0], [28, 76, 0], 3), l('move', 29.5, 65, 30, 76),
    ],
  ],
  'Atrair o bloco para um corredor, achar o médio livre e variar para o ala do lado contrário.',
);
