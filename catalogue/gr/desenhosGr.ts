/*
 * Builds a table of finished diagrams when the module loads, giving `desenho` a template and a
 * list of steps for each exercise key. A step is a flat list of objects, arrows and captions
 * placed by x and y, and every step repeats all its objects, since nothing is carried over by
 * itself. What an arrow moved must be written at the arrow's end in the next step: in `base-aq-6`
 * the ball passed to (-2.4, 4.2) is listed there in the second. Keep the order of the objects
 * between steps, and the order of the keys, because both are compared in order by the tests.
 */
import { a, ar, b, ba, c, col, cruz, desenho, esc, gr, l, m, type Novo, nota, p, tr } from '../diagrama/autoria';
import type { Diagrama } from '../diagrama/diagrama';

/**
 * Two marks mirrored about x = 0, shared by `base-tec-7`, `base-tec-9` and `base-ag-2`. As a
 * function it makes new elements at each call, so no two steps hold the same objects. Drawings of
 * several steps call it in each one, which keeps the marks still from step to step; moving them
 * here moves them everywhere. In `base-ag-2` the run to the right ends at (3.4, 0.7), about 1.1
 * short of the mark at (4.4, 1.2), so a change of place here calls for a look at such arrows.
 */
const postes = () => [c(-4.4, 1.2), c(4.4, 1.2)];
/**
 * The x of the three lanes, used for the marks, the players and their arrows alike, so a player
 * and the arrow that moves it stay on the same line when a lane shifts. The order counts too:
 * `base-mob-8` maps over it again for the way back, and its second step thus lists the players in
 * the same sequence as the first. Neighbouring lanes are 5 apart, well over the 1.3 that the tests
 * ask for between players.
 */
const FAIXAS = [-5, 0, 5];
/**
 * Six marks, one at each end of each lane, row by row: the three at y = 0.1 from left to right,
 * then the three at y = 10.8. The walks run between y = 1.7 and y = 9.6, so they begin 1.6 from
 * the lower row and stop 1.2 before the upper one. Changing either row alters those gaps, as the
 * walks have their own numbers. The second step of `base-mob-8` calls this again, and so gets the
 * same marks in the same order as the step before it.
 */
const corredores = () => [0.1, 10.8].flatMap((y) => FAIXAS.map((x) => c(x, y)));

/** Three players walk down their lanes. */
const aAndar = (legenda: string): Novo[] => [
  ...corredores(),
  ...FAIXAS.map((x) => m(x, 1.7)),
  ...FAIXAS.map((x) => l('move', x, 1.7, x, 9.6)),
  nota(0, 14.2, legenda),
];

/** The built-in drawings of the goalkeeper exercises, by exercise. */
export const DESENHOS_GR: Readonly<Record<string, Diagrama>> = {
  'base-aq-1': desenho('quadrado', [
    [tr(0, 10), m(-6, 4), m(-2, 3), m(2, 3), m(6, 4), nota(0, 14.2, 'Roda tornozelos, anca e ombros')],
    [
      tr(0, 10), m(-6, 4), m(-2, 3), m(2, 3), m(6, 4),
      l('move', -6, 4, -6, 10), l('move', -2, 3, -2, 9), l('move', 2, 3, 2, 9), l('move', 6, 4, 6, 10),
      nota(0, 14.2, 'Trote leve, braços a rodar'),
    ],
  ]),
  'base-aq-2': desenho('quadrado', [
    [
      p('gk', 0, 3), tr(0, 10), b(0, 4.1),
      l('pass', 0, 4.1, 0, 8.9),
      nota(0, 14.2, 'Bola à volta da cintura e devolve'),
    ],
    [
      p('gk', 0, 3), tr(0, 10), b(0, 8.9),
      cruz(0, 8.9, 0, 4.1),
      nota(0, 14.2, 'Agarra: baixa, ao peito e por fim alta'),
    ],
  ]),
  'base-aq-5': desenho('quadrado', [
    [
      esc(-2.5, 2.5), c(6.5, 4.6), c(-1.4, 7.4), c(6.8, 10.4), m(-7, 2.5),
      l('move', -7, 2.5, 1.5, 2.5), l('move', 1.5, 2.5, 5, 4.8), l('move', 5, 4.8, 0, 7.2),
      l('move', 0, 7.2, 5, 10),
      nota(0, 14.2, 'Pés rápidos, olhos em frente'),
    ],
  ]),
  'base-aq-6': desenho('quadrado', [
    [
      col(-2.4, 3.6), col(2.4, 3.6), p('gk', 0, 3.6), tr(0, 9.8), b(-0.95, 9.8), b(0.95, 9.8),
      l('pass', -0.95, 9.8, -2.4, 4.2),
      nota(0, 14.2, 'Sentado: agarra e rola de lado'),
    ],
    [
      col(-2.4, 3.6), col(2.4, 3.6), p('gk', 0, 3.6), tr(0, 9.8), b(-2.4, 4.2), b(0.95, 9.8),
      l('pass', 0.95, 9.8, 2.4, 4.2),
      nota(0, 14.2, 'De joelhos: cai com a bola à frente'),
    ],
  ]),
  'base-aq-7': desenho('quadrado', [
    [
      c(-5.5, 3), c(5.5, 3), c(-5.5, 9), c(5.5, 9), m(0, 5.4), tr(0, 10.6),
      nota(-5.5, 1.2, 'verde'), nota(5.5, 1.2, 'azul'), nota(-5.5, 10.8, 'amarelo'), nota(5.5, 10.8, 'vermelho'),
      l('move', 0, 5.4, 4.1, 3.6),
      nota(0, 14.2, 'Ouve «azul» e toca no cone azul'),
    ],
  ]),
  'base-tec-1': desenho('area', [
    [gr(), p('gk', 0, 7), b(0, 6.3), l('pass', 0, 6.3, 0, 1.3), nota(0, 9, 'Baixa: mindinhos juntos, abraça')],
    [gr(), p('gk', 0, 7), b(0, 1.3), cruz(0, 1.3, 0, 6.3), nota(0, 9, 'Alta: polegares juntos, em W')],
  ]),
  'base-tec-2': desenho('area', [
    [
      col(-3.2, 1.4), col(3.2, 1.4), gr(-1.2, 1.4), gr(1.2, 1.4), tr(0, 7.5), b(0.6, 7.5),
      l('move', -1.2, 1.4, -3, 1.4),
      nota(0, 10, 'Sem bola: coxa, anca e ombro'),
    ],
    [
      col(-3.2, 1.4), col(3.2, 1.4), gr(-3, 1.4), gr(1.2, 1.4), tr(0, 7.5), b(0.6, 7.5),
      l('pass', 0.6, 7.5, 3.6, 2.2), l('move', 1.2, 1.4, 3, 1.4),
      nota(0, 10, 'Com bola: um passo curto e cai'),
    ],
  ]),
  'base-tec-3': desenho('area', [
    [
      gr(), b(-0.6, 1), b(0.6, 1), c(-5.5, 8.6), c(-3, 8.6), c(10.6, 15), c(14.4, 14), m(-5.5, 12, '1'), m(13, 17, '2'),
      l('pass', -0.6, 1, -5.2, 11.3), cruz(0.6, 1, 12.6, 16.3),
      nota(-8, 14.5, 'Curta: rolada, joelho baixo'),
      nota(8, 19, 'Longa: por cima, braço esticado'),
    ],
  ]),
  'base-tec-4': desenho('meio', [
    [
      gr(-5, 4.4), b(-5, 5), gr(6, 6), b(6, 11), m(-18, 38, '1'), m(18, 42, '2'),
      cruz(-5, 5, -17.6, 37), l('move', 6, 6, 6, 10.4), cruz(6, 11, 17.6, 41),
      nota(-12, 2, 'Pontapé de baliza'),
      nota(12, -4, 'Bola a rolar: bate em corrida'),
    ],
  ]),
  'base-tec-5': desenho('area', [
    [
      gr(), tr(-4, 12), b(-3.6, 11.4),
      l('shot', -3.6, 11.4, 1.5, 0.8), l('move', 0, 0.6, 1, 0.9),
      nota(0, 15, 'Encaixa ou bloca para fora'),
    ],
  ]),
  'base-tec-6': desenho('area', [
    [
      gr(), tr(0, 16.6), b(0, 15.9), a(5, 12, 'A'), m(-12, 9, '1'), m(12, 9, '2'),
      c(-9.5, 6.5), c(-9.5, 9.5), c(9.5, 6.5), c(9.5, 9.5),
      l('pass', 0, 15.9, 0.2, 1.4), l('move', 5, 12, 2.2, 4.4), l('pass', 0.2, 1.4, -11.4, 8.8),
      nota(0, 19, 'Olha antes de receber, joga no lado livre'),
    ],
  ]),
  'base-tec-7': desenho('area', [
    [
      ...postes(), gr(-3, 0.9), tr(1, 11), b(1, 10.3),
      l('move', -3, 0.9, 0.8, 1.2),
      nota(0, 14, 'Passos curtos, sem cruzar os pés'),
    ],
    [
      ...postes(), gr(0.8, 1.2), tr(1, 11), b(1, 10.3),
      l('shot', 1, 10.3, 1.8, 2), l('move', 0.8, 1.2, 1.6, 1.4),
      nota(0, 14, 'Trava, fixa os pés e agarra'),
    ],
  ]),
  'base-tec-8': desenho('area', [
    [
      col(-2.6, 1.2), gr(), tr(3, 9.5), b(2.6, 8.9),
      l('shot', 2.6, 8.9, -2.8, 1.4), l('move', 0, 0.6, -2.2, 1.2),
      nota(0, 13, 'Mãos primeiro, corpo atrás da bola'),
    ],
  ]),
  'base-tec-9': desenho('area', [
    [
      ...postes(), c(-2.6, 4.2), c(0, 5), c(2.6, 4.2), gr(-3.2, 0.8),
      l('move', -3.2, 0.8, -2, 2.7),
      nota(0, 8, 'Sai do poste e trava em cada cone'),
    ],
    [
      ...postes(), c(-2.6, 4.2), c(0, 5), c(2.6, 4.2), gr(-2, 2.7),
      l('move', -2, 2.7, 0, 3.4), l('move', 0, 3.4, 2, 2.7), l('move', 2, 2.7, 3.2, 0.8),
      nota(0, 8, 'Segue o arco sempre de frente'),
    ],
    [
      ...postes(), c(-2.6, 4.2), c(0, 5), c(2.6, 4.2), gr(3.2, 0.8),
      l('move', 3.2, 0.8, 0, 0.8),
      nota(0, 8, 'Volta ao centro: posição de base'),
    ],
  ]),
  'base-tec-10': desenho('area', [
    [
      gr(), tr(-2, 13), b(-1.7, 12.4),
      l('shot', -1.7, 12.4, 3.3, 0.5), l('move', 0, 0.6, 2.7, 0.8),
      nota(0, 16, 'Um passo, impulso e mão de cima'),
    ],
  ]),
  'base-tec-11': desenho('area', [
    [
      gr(0, 3.8), tr(9, 12), b(8.6, 11.5),
      cruz(8.6, 11.5, -6, 0.6), l('move', 0, 3.8, -2.4, 2.5),
      nota(0, 15, 'Recua de lado, desvia para lá do poste'),
    ],
  ]),
  'base-tec-12': desenho('area', [
    [
      gr(), tr(-19, 9), b(-18.5, 8.7),
      cruz(-18.5, 8.7, 1.6, 5.4), l('move', 0, 0.6, 1.3, 4.8),
      nota(0, 9, 'Lê o voo e ataca a bola no alto'),
    ],
  ]),
  'base-tec-13': desenho('area', [
    [
      gr(), c(-1, 5), c(2.6, 5), tr(4, 16), b(3.7, 15.4),
      l('drib', 3.7, 15.4, 2, 9.5), l('move', 0, 0.6, 0.8, 4.8), l('shot', 2, 9.5, 1.2, 5.5),
      nota(0, 18.5, 'Fecha o ângulo, trava e faz a mancha'),
    ],
  ]),
  'base-ag-1': desenho('quadrado', [
    [
      esc(0, 2.6), esc(0, 8.8), m(-5.5, 2.6, '1'), m(-5.5, 8.8, '2'),
      l('move', -5.5, 2.6, 5, 2.6), l('move', -5.5, 8.8, 5, 8.8),
      nota(0, 5.4, 'De frente: um pé em cada quadrado'),
      nota(0, 11.6, 'De lado: dois apoios por quadrado'),
    ],
  ]),
  'base-ag-2': desenho('area', [
    [
      ...postes(), gr(), tr(-1, 11), b(-0.7, 10.4),
      l('move', 0, 0.6, 3.4, 0.7), l('move', 3.4, 0.7, -1.6, 2.2), l('shot', -0.7, 10.4, -2.2, 2.5),
      nota(0, 14, 'Toca no cone, recupera e defende'),
    ],
  ]),
  'base-ag-3': desenho('area', [
    [
      c(-3.6, 1.6), c(3.6, 1.6), c(-2.6, 4.6), c(2.6, 4.6), gr(0, 2), tr(0, 11), b(0, 10.3),
      nota(-5.6, 1.6, 'verde'), nota(5.3, 1.6, 'azul'), nota(-3, 6, 'amarelo'), nota(3.2, 6, 'vermelho'),
      l('move', 0, 2, 2.5, 1.5), l('move', 2.5, 1.5, 0, 2.6), l('shot', 0, 10.3, 0, 3.3),
      nota(0, 14, 'Toca no azul, volta e encaixa'),
    ],
  ]),
  'base-ag-4': desenho('quadrado', [
    [
      c(0, 0.4), c(0, 11), c(-6.5, 11), c(6.5, 11), p('gk', 0, 2.2),
      l('move', 0, 2.2, 0, 8),
      nota(0, 14.2, 'Arranca de frente até ao meio'),
    ],
    [
      c(0, 0.4), c(0, 11), c(-6.5, 11), c(6.5, 11), p('gk', 0, 8),
      l('move', 0, 8, -5.6, 9.5), l('move', -5.6, 9.5, 5.6, 9.5),
      nota(0, 14.2, 'De lado, anca baixa, toca nos cones'),
    ],
    [
      c(0, 0.4), c(0, 11), c(-6.5, 11), c(6.5, 11), p('gk', 5.6, 9.5),
      l('move', 5.6, 9.5, 0, 8), l('move', 0, 8, 0, 2.2),
      nota(0, 14.2, 'Volta ao meio e recua de costas'),
    ],
  ]),
  'base-ag-5': desenho('quadrado', [
    [
      c(-6.5, 3), c(6.5, 3), c(-6.5, 10), c(6.5, 10), m(0, 3), tr(0, 10),
      l('move', 0, 10, -4.5, 10), l('move', 0, 3, -4.5, 3),
      nota(0, 6.5, 'Sê o espelho do treinador'),
    ],
  ]),
  'base-ag-6': desenho('area', [
    [
      col(0, 3.2), gr(0, 1.2), tr(0, 12), b(0, 11.3),
      l('move', 0, 1.2, 0, 5.2),
      nota(0, 15, 'Rola à frente, queixo ao peito'),
    ],
    [
      col(0, 3.2), gr(0, 5.2), tr(0, 12), b(0, 11.3),
      l('pass', 0, 11.3, 1.2, 6), l('move', 0, 5.2, 0.8, 5.4),
      nota(0, 15, 'Levanta com as mãos prontas e agarra'),
    ],
  ]),
  'base-ag-7': desenho('area', [
    [
      col(-2.8, 1.2), gr(), tr(0, 10.5), b(-0.7, 10.5), b(0.7, 10.5),
      l('shot', -0.7, 10.5, -3, 1.4), l('move', 0, 0.6, -2.4, 1.2),
      nota(0, 13.5, 'Primeira defesa: cai e desvia'),
    ],
    [
      col(-2.8, 1.2), gr(-2.4, 1.2), tr(0, 10.5), b(-3, 1.4), b(0.7, 10.5),
      l('move', -2.4, 1.2, 0.2, 1),
      nota(0, 13.5, 'Levanta rápido, olhos na bola'),
    ],
    [
      col(-2.8, 1.2), gr(0.2, 1), tr(0, 10.5), b(-3, 1.4), b(0.7, 10.5),
      l('shot', 0.7, 10.5, 2.6, 0.9), l('move', 0.2, 1, 2, 0.9),
      nota(0, 13.5, 'Segunda defesa no lado contrário'),
    ],
  ]),
  'base-ag-8': desenho('area', [
    [
      gr(), p('dummy', -2, 6), p('dummy', 0, 6), p('dummy', 2, 6), tr(0, 13), b(0, 12.3),
      l('shot', 0, 12.3, -1.2, 6.5), l('shot', -1.2, 6.5, -2.8, 0.9), l('move', 0, 0.6, -2.2, 0.8),
      nota(0, 16, 'Espera pelo desvio, não adivinhes'),
    ],
  ]),
  'base-pli-1': desenho('quadrado', [
    [
      ...[-4, -1.5, 1, 3.5].flatMap((x) => [ar(x, 3.5), ar(x, 9)]),
      m(-7, 3.5, '1'), m(-7, 9, '2'),
      l('move', -7, 3.5, 6.5, 3.5),
      nota(0, 6.2, 'Dois pés: aterra sem barulho'),
    ],
    [
      ...[-4, -1.5, 1, 3.5].flatMap((x) => [ar(x, 3.5), ar(x, 9)]),
      m(6.5, 3.5, '1'), m(-7, 9, '2'),
      l('move', -7, 9, 6.5, 9),
      nota(0, 6.2, 'Um pé: joelho alinhado com o pé'),
    ],
  ]),
  'base-pli-2': desenho('area', [
    [
      ba(0, 2.4), ba(0, 4.2), gr(), tr(0, 13), b(0, 12.3),
      l('move', 0, 0.6, 0, 6), cruz(0, 12.3, 0.3, 6.6),
      nota(0, 16, 'Salta, aterra firme e sobe à bola'),
    ],
  ]),
  'base-pli-3': desenho('quadrado', [
    [
      ba(-3, 3.6), ba(-3, 6.2), ba(-3, 8.8), tr(5, 6.2), m(-3, 1.5),
      l('move', -3, 1.5, -3, 11),
      nota(0, 14.2, 'Virado para o treinador, salta de lado'),
    ],
    [
      ba(-3, 3.6), ba(-3, 6.2), ba(-3, 8.8), tr(5, 6.2), m(-3, 11),
      l('move', -3, 11, 1.5, 7), l('move', 1.5, 7, -1.6, 1.5),
      nota(0, 14.2, 'Aterra e volta logo ao início'),
    ],
  ]),
  'base-pli-5': desenho('quadrado', [
    [
      tr(7.5, 6.2),
      ...[-6, -2, 2].flatMap((x) => [ba(x, 6.2), m(x, 4.2), l('move', x, 4.2, x, 8.6)]),
      nota(0, 14.2, 'Virado para o treinador, aterra num pé'),
    ],
  ]),
  'base-mob-1': desenho('quadrado', [aAndar('Joelho ao peito, depois abre a anca')]),
  'base-mob-2': desenho('quadrado', [aAndar('Mãos à frente, pés às mãos e um passo')]),
  'base-mob-6': desenho('meio', [
    [
      ...[-6, 0, 6].flatMap((x) => [c(x, 8.8), c(x, 33.2), m(x, 11), l('move', x, 11, x, 31)]),
      nota(0, 36.4, 'Joelhos altos, 20 metros'),
    ],
    [
      ...[-6, 0, 6].flatMap((x) => [c(x, 8.8), c(x, 33.2), m(x, 31), l('move', x, 31, x, 11)]),
      nota(0, 36.4, 'Calcanhares aos glúteos, 20 metros'),
    ],
  ]),
  'base-mob-7': desenho('quadrado', [aAndar('Perna esticada, mão à ponta do pé')]),
  'base-mob-8': desenho('quadrado', [
    aAndar('Passa a perna por cima da barreira'),
    [
      ...corredores(),
      ...FAIXAS.map((x) => m(x, 9.6)),
      ...FAIXAS.map((x) => l('move', x, 9.6, x, 1.7)),
      nota(0, 14.2, 'Agora de costas, sem rodar o tronco'),
    ],
  ]),
  'base-mob-9': desenho('quadrado', [
    [
      ...[2.5, 6, 9.5].flatMap((y) => [c(-7, y), c(7, y), m(-5.5, y), l('move', -5.5, y, 5.5, y)]),
      nota(0, 14.2, 'De lado, abre bem os braços e o peito'),
    ],
  ]),
  'base-esp-1': desenho('area', [
    [
      gr(), a(-6, 19, 'A'), b(-5.6, 18.4), c(-7.8, 19.2),
      l('drib', -5.6, 18.4, -2, 9), l('move', 0, 0.6, -0.9, 5.2),
      l('shot', -2, 9, -1.2, 6),
      nota(5, 14, 'Sai no toque longo, trava no remate'),
    ],
  ]),
  'base-esp-2': desenho('area', [
    [
      gr(), a(-9, 18, 'M'), b(-9.4, 17.5), a(-19, 11, 'Ala'), a(2.6, 12, 'P'), m(1.2, 9, 'DC'), m(5.2, 9, 'DC'),
      l('pass', -9.4, 17.5, -18.4, 10.6), l('move', 2.6, 12, 3.4, 6.6),
      cruz(-18.4, 10.6, 1, 5), l('move', 0, 0.6, 0.8, 4.4),
      nota(-1, 14.6, 'Grita «minha» e sai com decisão'),
    ],
  ]),
  'base-esp-3': desenho('area', [
    [
      gr(), a(-9, 18.6, '1'), b(-8.6, 18.1), a(0, 19.4, '2'), b(0, 18.8), a(9, 18.6, '3'), b(8.6, 18.1),
      l('shot', -8.6, 18.1, -2.4, 0.8), l('move', 0, 0.6, -1.8, 0.9),
      nota(5, 11, 'Recoloca-te antes do remate seguinte'),
    ],
  ]),
  'base-esp-4': desenho('canto', [
    [
      gr(), a(-34, 0.8, 'Cr'), b(-33.5, 0.4), a(-0.5, 12.5, 'P'), tr(8, 19),
      m(-3.4, 0.6, '1'), m(-3, 6.6, '2'), m(5.4, 6.4, '3'), m(10, 11.5, '4'),
      cruz(-33.5, 0.4, 1.6, 5), l('move', 0, 0.6, 1.3, 4.4),
      nota(-20, 14, 'Canto: sai pelo caminho livre'),
    ],
    [
      gr(1.3, 4.4), a(-34, 0.8, 'Cr'), b(1.6, 5), a(-0.5, 12.5, 'P'), tr(8, 19),
      m(-3.4, 0.6, '1'), m(-3, 6.6, '2'), m(5.4, 6.4, '3'), m(10, 11.5, '4'),
      l('pass', 1.6, 5, 7.5, 18.6), l('move', 1.3, 4.4, 0.9, 0.9), l('move', -3.4, 0.6, -5, 10),
      l('move', -3, 6.6, 4.3, 9.7), l('move', 5.4, 6.4, 6.2, 9.3), l('move', 10, 11.5, 8.1, 8.9),
      nota(-20, 14, 'Devolve a bola e monta a barreira'),
    ],
    [
      gr(0.9, 0.9), a(-34, 0.8, 'Cr'), b(7.5, 18.6), a(-0.5, 12.5, 'P'), tr(8, 19),
      m(-5, 10, '1'), m(4.3, 9.7, '2'), m(6.2, 9.3, '3'), m(8.1, 8.9, '4'),
      l('shot', 7.5, 18.6, -3, 0.6), l('move', 0.9, 0.9, -2, 0.9),
      nota(-20, 14, 'Livre: a barreira num lado, tu no outro'),
    ],
  ]),
  'base-esp-5': desenho('meio', [
    [
      l('zone', -15, 0, 15, 32), gr(), p('gk', 0, 31.2), p('goal', 0, 32, { rot: 180 }),
      m(-9, 9, '1'), m(8, 8, '2'), m(-3, 17, '3'), m(10, 20, 'P'),
      a(-8, 14, 'A'), a(5, 13, 'B'), a(-5, 23, 'C'), a(10, 26, 'D'), b(-8.4, 9.5),
      l('pass', -8.4, 9.5, 9.4, 20.3), l('shot', 9.4, 20.3, 1.6, 31.4), l('move', 0, 31.2, 1.2, 31),
      nota(0, 36, '4 contra 4: o GR fala e comanda'),
    ],
  ]),
  'base-esp-6': desenho('area', [
    [
      gr(0, 3), b(0, 3.7), m(-10, 6, 'DC'), m(10, 6, 'DC'), m(-4, 15, 'Pv'), a(1, 9.5, 'A'), a(6, 10, 'B'),
      l('pass', 0, 3.7, -9.4, 6.2), l('move', 1, 9.5, -6, 7),
      nota(0, 18.4, 'Atrai a pressão e solta no central'),
    ],
    [
      gr(0, 3), b(-9.4, 6.2), m(-10, 6, 'DC'), m(10, 6, 'DC'), m(-4, 15, 'Pv'), a(-6, 7, 'A'), a(6, 10, 'B'),
      l('pass', -9.4, 6.2, -4.3, 14.4), l('move', 0, 3, -3.6, 3.4),
      nota(0, 18.4, 'Dá logo apoio atrás da bola'),
    ],
  ]),
  'base-esp-7': desenho('area', [
    [
      gr(0, 0.3), a(-2, 14.5, 'A'), b(0, 11),
      l('move', -2, 14.5, -0.4, 11.6), l('shot', 0, 11, 2.9, 0.4), l('move', 0, 0.3, 2.3, 0.6),
      nota(0, 17, 'Um pé na linha até ao remate'),
    ],
  ]),
  'base-esp-8': desenho('area', [
    [
      gr(), a(-6, 15, 'A'), b(-5.7, 14.5), a(6, 11, 'B'), m(1.5, 11, 'D'),
      l('shot', -5.7, 14.5, -1.8, 1.2), l('move', 0, 0.6, -1.4, 0.8),
      l('pass', -1.8, 1.2, 4.6, 6.4), l('move', 6, 11, 5, 7), l('move', 1.5, 11, 2.4, 8),
      l('shot', 4.6, 6.4, 1.4, 1.6), l('move', -1.4, 0.8, 1, 1.2),
      nota(0, 18, 'Desvia para o lado e levanta já'),
    ],
  ]),
  'base-esp-9': desenho('meio', [
    [
      gr(0, 12), ...[-12, -4, 4, 12].map((x) => c(x, 33)), a(-1, 35, 'P'), a(3, 45, 'M'), b(2.6, 44.4),
      m(-24, 30, 'Ala'),
      l('pass', 2.6, 44.4, -1, 21), l('move', -1, 35, -1.6, 25), l('move', 0, 12, -0.8, 20.2),
      l('pass', -1, 21, -23.2, 29.6),
      nota(0, 5, 'Chega primeiro e joga simples'),
    ],
  ]),
  'base-esp-10': desenho('meio', [
    [
      gr(), a(7, 18, 'A'), b(6.6, 17.5), m(-20, 20, 'Ala'), m(4, 30, 'P'), a(-6, 26, 'D'),
      l('shot', 6.6, 17.5, 1, 1.2), l('move', 0, 0.6, 0.7, 0.9),
      l('move', -20, 20, -22, 36), cruz(1, 1.2, -21.6, 35), l('move', 4, 30, 2, 44),
      nota(1, 22.5, 'Agarra, levanta a cabeça e lança'),
    ],
  ]),
};
