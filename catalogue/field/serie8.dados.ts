/*
 * Builds one series of the field catalogue as plain data: the helper calls run once, when the
 * module loads, and their results stay in a single readonly array. Every entry passes one record
 * to `ex`, whose `desenho` field is itself built from a template name and a list of frames, each
 * frame being a list of marks with coordinates. Text and drawing tell the same exercise, so a
 * changed rule or distance usually has to be followed into the frames. Nothing here checks the
 * content; the safety rules read `nome`, `descricao`, `material`, `escalaoMin` and the template
 * name, so wording matters as much as structure.
 */
import { a, ar, b, bm, c, col, cruz, desenho, ex, gr, l, m, ma, mg, nota, p, tr } from '../diagrama/autoria';
import type { ExercicioDeCampo } from './exerciciosDeCampo';

/**
 * Holds 44 entries (20 `base-pt`, 8 `base-agc`, 16 `base-pvc`), the number kept for `CAMPO_BASE_8`
 * in `EXERCICIOS_POR_SERIE`; adding one means writing 45 there. Outside the 'quadrado' template, a
 * children's exercise naming 15 m or more must also name its `escalaoMin`: `base-pt-31` says 20 m
 * but adds "12 nos Sub-9", so `longeDemais` returns early, while the 8 m of `base-pt-32` is below
 * the limit. Frames continue one another: in `base-pt-31` the 'drib' line ends at (-2.4, 16.2),
 * exactly where the second frame puts `b`, so move both together.
 */
export const CAMPO_BASE_8: readonly ExercicioDeCampo[] = [
  ex({
    id: 'base-pt-21',
    nome: 'Com bola, o leque abre',
    categoria: 'tatica',
    subcategoria: 'Organização ofensiva',
    fase: 'iniciacao',
    escalaoMin: 'Sub-7',
    escalaoMax: 'Sub-11',
    duracaoMin: 10,
    intensidade: 3,
    material: '2 balizas pequenas, 2 cones, coletes, bolas',
    descricao:
      'Objetivo: ocupar a largura quando a equipa tem a bola. Organização: 3x3 num campo de 20 × 15 m, com um cone em cada linha lateral. Regras: quando se ganha a bola, dois colegas correm a tocar nos cones, um de cada lado, e só depois se pode marcar. O terceiro guarda a bola até eles chegarem. Quem a perde fecha-se logo ao meio. Pontos-chave: abrir de frente para o colega, não ir os dois para o mesmo lado, passar para onde há mais relva. Variantes: basta um cone tocado; os Benjamins abrem sem cones, e o treinador para o jogo para ver se o campo está grande. Séries: 4 × 2 min.',
    desenho: desenho('quadrado', [
      [
        mg(0, 0.3), mg(0, 12.7, 180), c(-7.6, 6), c(7.6, 6), m(0, 7.6), b(0.7, 7.1), m(-2.4, 9.4), m(2.4, 9.4),
        a(-2.2, 4.6), a(2.2, 4.6), a(0, 2.6), l('move', -2.8, 9.2, -6.4, 6.8), l('move', 2.8, 9.2, 6.4, 6.8),
      ],
      [
        mg(0, 0.3), mg(0, 12.7, 180), c(-7.6, 6), c(7.6, 6), m(0, 7.6), b(0.7, 7.1), m(-6.2, 6.4), m(6.2, 6.4),
        a(-2.2, 4.6), a(2.2, 4.6), a(0, 2.6), l('pass', 0.7, 7.1, 5.2, 6.6), l('drib', 5.2, 6.6, 5, 2.4),
        nota(0, 10.6, 'O campo ficou grande'),
      ],
    ]),
  }),
  ex({
    id: 'base-pt-22',
    nome: 'Atrás há sempre um amigo',
    categoria: 'tatica',
    subcategoria: 'Organização ofensiva',
    fase: 'iniciacao',
    escalaoMin: 'Sub-7',
    escalaoMax: 'Sub-11',
    duracaoMin: 10,
    intensidade: 3,
    material: '2 balizas pequenas, coletes, bolas',
    descricao:
      'Objetivo: usar o passe para trás quando a frente está tapada. Organização: 3x2 num campo de 18 × 12 m, uma baliza pequena em cada topo. Regras: os três atacam; os dois defendem e, se roubam a bola, marcam na outra baliza. Quem tem o caminho fechado não teima: passa ao amigo que ficou atrás, e ele vira o jogo para o outro lado. Golo que nasce de um passe para trás vale dois. Pontos-chave: pisar a bola e levantar a cabeça, o de trás pede com a voz, o do outro lado espera aberto. Variantes: o de trás só tem dois toques; os Benjamins jogam 4x3. Séries: 4 × 2 min, a trocar quem joga com menos um.',
    desenho: desenho('quadrado', [
      [
        mg(0, 0.3), mg(0, 12.7, 180), m(-4, 6.6), b(-3.8, 5.7), m(-0.6, 10.6), m(5.6, 7.6), a(-4, 3.4), a(-0.8, 5),
        l('pass', -3.8, 5.7, -1.2, 9.5), l('move', -0.8, 4.6, -2, 3.6),
      ],
      [
        mg(0, 0.3), mg(0, 12.7, 180), m(-4, 6.6), m(-0.6, 10.6), b(-0.8, 9.6), m(5.6, 7.6), a(-4, 3.4), a(-2, 3.6),
        l('pass', -0.8, 9.6, 5, 6.9), l('drib', 5, 6.9, 3.4, 3), l('shot', 3.4, 3, 0.4, 0.9),
        nota(-5, 11.4, 'Para trás!'),
      ],
    ]),
  }),
  ex({
    id: 'base-pt-23',
    nome: 'Chega primeiro à frente da baliza',
    categoria: 'tatica',
    subcategoria: 'Organização defensiva',
    fase: 'iniciacao',
    escalaoMin: 'Sub-7',
    escalaoMax: 'Sub-11',
    duracaoMin: 10,
    intensidade: 3,
    material: '1 baliza pequena, 2 cones, coletes, bolas',
    descricao:
      'Objetivo: defender o caminho da baliza antes de pensar na bola. Organização: três pares por baliza; o atacante parte com bola a 15 m, o defesa «D» de um cone ao lado. Regras: arrancam ao mesmo tempo. D não corre para a bola, corre para o sítio entre ela e a baliza, e só depois trava o atacante. Golo vale um, bola parada por D também. Acabada a jogada sai logo outro par, e quem jogou troca de cone. Pontos-chave: correr com os olhos na bola, travar a dois passos, ficar meio de lado. Variantes: D parte mais longe; os Traquinas começam os dois sentados. Séries: 6 corridas em cada papel.',
    desenho: desenho('quadrado', [
      [
        mg(0, 0.3), c(-3.6, 12.2), c(7.8, 8.4), m(-2, 11.6), b(-1.8, 10.6), a(6.6, 7.4, 'D'),
        l('drib', -1.8, 10.6, -0.8, 6.6), l('move', 6.2, 7.2, 0.4, 3.4),
      ],
      [
        mg(0, 0.3), c(-3.6, 12.2), c(7.8, 8.4), m(-1, 7.5), b(-0.8, 6.6), a(0, 3.4, 'D'),
        l('drib', -0.8, 6.6, 2.4, 5), l('move', 0.4, 3.6, 1.6, 3.4), nota(3.2, 10, 'Entre bola e baliza'),
      ],
    ]),
  }),
  ex({
    id: 'base-pt-24',
    nome: 'Perdeste? Toca em casa e volta',
    categoria: 'tatica',
    subcategoria: 'Transições',
    fase: 'iniciacao',
    escalaoMin: 'Sub-7',
    escalaoMax: 'Sub-11',
    duracaoMin: 10,
    intensidade: 4,
    material: '2 balizas pequenas, 4 cones, coletes, bolas',
    descricao:
      'Objetivo: atacar depressa enquanto os outros se arrumam. Organização: 3x3 num campo de 20 × 15 m; a linha de fundo de cada equipa é a sua casa. Regras: a equipa que perde a bola tem de ir toda tocar em casa antes de poder defender. A outra aproveita e joga para a frente sem pedir licença. Marcou? A bola é de quem sofreu e começa tudo de novo. Pontos-chave: primeiro passe para a frente, um colega a correr de cada lado da bola, voltar de casa já de frente para o jogo. Variantes: só quem perdeu a bola vai a casa; os Benjamins têm seis segundos para marcar. Séries: 4 × 2 min.',
    desenho: desenho('quadrado', [
      [
        mg(0, 0.3), mg(0, 12.7, 180), c(-7.6, 1.6), c(7.6, 1.6), c(-7.6, 11.4), c(7.6, 11.4),
        m(-0.4, 8), b(0.3, 7.4), m(-5, 9), m(4.6, 9.2), a(0.8, 5.6), a(-3.4, 6), a(4.4, 5.6),
        l('move', 0.8, 5.2, 1.8, 1.8), l('move', -3.4, 5.6, -4.6, 1.8), l('move', 4.4, 5.2, 5.2, 1.8),
      ],
      [
        mg(0, 0.3), mg(0, 12.7, 180), c(-7.6, 1.6), c(7.6, 1.6), c(-7.6, 11.4), c(7.6, 11.4),
        m(-0.4, 8), b(0.3, 7.4), m(-5, 9), m(4.6, 9.2), a(1.9, 1.8), a(-4.6, 1.8), a(5.2, 1.8),
        l('drib', 0.3, 7.4, -0.4, 4), l('move', -5, 8.6, -3.6, 4.8), l('move', 4.6, 8.8, 3.6, 5),
        nota(0, 11.6, 'Eles em casa, nós em frente'),
      ],
    ]),
  }),
  ex({
    id: 'base-pt-25',
    nome: 'Um vai à bola, o outro guarda as costas',
    categoria: 'tatica',
    subcategoria: 'Organização defensiva',
    fase: 'iniciacao',
    escalaoMin: 'Sub-7',
    escalaoMax: 'Sub-11',
    duracaoMin: 10,
    intensidade: 4,
    material: '2 balizas pequenas, coletes, bolas',
    descricao:
      'Objetivo: defender a dois com papéis diferentes. Organização: 2x2 num campo de 15 × 12 m, uma baliza pequena em cada topo; em cada equipa há um «1» e um «2». Regras: quando o 1 sai a quem tem a bola, o 2 fica atrás dele, em diagonal, a três passos. Se a bola passa para o outro lado, trocam: sai o 2 e cobre o 1. Cada bola roubada vale um ponto, cada golo também. Pontos-chave: quem sai trava, quem cobre fala, nunca os dois na mesma linha. Variantes: os atacantes só passam, sem marcar; os Traquinas defendem de mão dada durante um minuto. Séries: 5 × 90 s.',
    desenho: desenho('quadrado', [
      [
        mg(0, 0.3), mg(0, 12.7, 180), m(-4.4, 9.4), b(-4.2, 8.4), m(4.4, 9.4), a(-2.4, 3.4, '1'), a(1.8, 3.4, '2'),
        l('move', -2.6, 3.8, -3.7, 6.4), l('pass', -4.2, 8.4, 3.4, 8.8), nota(0, 11.8, 'Um sai, outro cobre'),
      ],
      [
        mg(0, 0.3), mg(0, 12.7, 180), m(-4.4, 9.4), m(4.4, 9.4), b(3.6, 8.6), a(-3.7, 5.9, '1'), a(1.8, 3.4, '2'),
        l('move', 2, 3.8, 3.3, 6.8), l('move', -3.4, 5.6, -0.2, 3.6), nota(0, 11.8, 'A bola mudou: trocam'),
      ],
    ]),
  }),
  ex({
    id: 'base-pt-26',
    nome: 'Chama o defesa e solta a bola',
    categoria: 'tatica',
    subcategoria: 'Organização ofensiva',
    fase: 'iniciacao',
    escalaoMin: 'Sub-7',
    escalaoMax: 'Sub-11',
    duracaoMin: 12,
    intensidade: 4,
    material: 'Baliza móvel, GR, 2 cones, coletes, bolas',
    descricao:
      'Objetivo: fixar um adversário antes de passar. Organização: 2x1 com GR, partida de dois cones a 15 m da baliza; o defesa muda a cada quatro ataques. Regras: quem tem a bola vai direito ao defesa, como quem lhe mostra um isco. Só quando ele morde e avança é que a bola sai para o companheiro, que remata. Passe cedo de mais repete-se do princípio. O defesa pode fingir que morde. Pontos-chave: conduzir sem medo, passar ao lado do pé mais avançado dele, o companheiro não fica atrás do defesa. Variantes: um segundo defesa chega atrasado; os Traquinas jogam sem GR. Séries: 8 ataques por par.',
    desenho: desenho('quadrado', [
      [
        bm(0, 0.4), p('gk', 0, 1.4), c(-3, 12.4), c(4.4, 12.4), m(-1.8, 11), b(-1.6, 10), m(4.4, 10.6), a(-0.4, 4.6),
        l('drib', -1.6, 10, -0.8, 7.2), l('move', 4.4, 10.2, 4.4, 6.4),
      ],
      [
        bm(0, 0.4), p('gk', 0, 1.4), c(-3, 12.4), c(4.4, 12.4), m(-1, 8.1), b(-0.8, 7.2), m(4.4, 6.2), a(-0.6, 5),
        l('pass', -0.8, 7.2, 3.8, 5), l('shot', 3.8, 5, 2.4, 1), nota(4.2, 9.8, 'Mordeu? Solta!'),
      ],
    ]),
  }),
  ex({
    id: 'base-pt-27',
    nome: 'Três portas para sair a jogar',
    categoria: 'tatica',
    subcategoria: 'Organização ofensiva',
    fase: 'iniciacao',
    escalaoMin: 'Sub-7',
    escalaoMax: 'Sub-11',
    duracaoMin: 12,
    intensidade: 3,
    material: 'Baliza móvel, GR, 4 cones, coletes, bolas',
    descricao:
      'Objetivo: começar o ataque com passes curtos e pelo lado livre. Organização: GR e três colegas contra dois; a 15 m da baliza, quatro cones fazem três portas lado a lado. Regras: o GR tem a bola no pé e cada colega mostra-se diante de uma porta. Dois adversários só tapam duas: quem sai pela outra com a bola dominada ganha um ponto. Se eles a roubam, podem marcar logo. Pontos-chave: afastar-se dos colegas, receber já virado para a frente, voltar ao GR se a porta fechou. Variantes: a porta do meio vale dois; os Benjamins jogam contra três. Séries: 3 × 5 saídas, a trocar quem defende.',
    desenho: desenho('quadrado', [
      [
        bm(0, 0.4), c(-7.4, 10.8), c(-2.5, 10.8), c(2.5, 10.8), c(7.4, 10.8), p('gk', 0, 1.6), b(0, 2.6),
        m(-2.2, 5), m(0, 7), m(2.2, 5), a(-5, 9), a(0, 9.9),
        l('move', -2.6, 5, -5.6, 5.6), l('move', 2.6, 5, 5.6, 5.6),
      ],
      [
        bm(0, 0.4), c(-7.4, 10.8), c(-2.5, 10.8), c(2.5, 10.8), c(7.4, 10.8), p('gk', 0, 1.6), b(0, 2.6),
        m(-5.7, 5.8), m(0, 7), m(5.6, 5.2), a(-5, 9), a(0, 9.9),
        l('pass', 0, 2.6, 4.7, 4.9), l('drib', 4.7, 4.9, 5, 12.2), nota(-2.2, 12.6, 'Duas tapadas'),
      ],
    ]),
  }),
  ex({
    id: 'base-pt-28',
    nome: 'Espera, espera… agora!',
    categoria: 'tatica',
    subcategoria: 'Organização defensiva',
    fase: 'iniciacao',
    escalaoMin: 'Sub-7',
    escalaoMax: 'Sub-11',
    duracaoMin: 10,
    intensidade: 3,
    material: '4 cones, coletes, bolas',
    descricao:
      'Objetivo: escolher o momento de roubar a bola. Organização: corredores de 10 × 4 m, um atacante, um defesa e um conselheiro do lado de fora. Regras: o defesa recua a passinhos, sempre a um braço do atacante, sem se atirar. Quando a bola foge um bocadinho do pé, o conselheiro grita «agora!» e ele mete o pé. Chegar ao fim do corredor vale um ponto, roubar vale dois. Pontos-chave: olhar para a bola e não para as pernas, braços soltos, um pé à frente do outro. Variantes: o conselheiro cala-se; os Traquinas defendem com as mãos atrás das costas. Séries: 6 duelos em cada papel.',
    desenho: desenho('quadrado', [
      [
        c(-2.8, 1), c(2.8, 1), c(-2.8, 12), c(2.8, 12), m(0, 1.8), b(0, 2.8), a(0, 7), m(6, 7.6),
        l('drib', 0, 2.8, 0, 5.2), l('move', 0, 7.4, 0, 10),
      ],
      [
        c(-2.8, 1), c(2.8, 1), c(-2.8, 12), c(2.8, 12), m(0, 4.2), b(0, 5.2), a(0, 9.8), m(6, 7.6),
        l('pass', 0, 5.2, 1, 7), l('move', 0.2, 9.4, 0.9, 7.6), nota(5.8, 5, '«Agora!»'),
      ],
    ]),
  }),
  ex({
    id: 'base-pt-29',
    nome: 'Pontapé de saída com surpresa',
    categoria: 'tatica',
    subcategoria: 'Bolas paradas',
    fase: 'iniciacao',
    escalaoMin: 'Sub-7',
    escalaoMax: 'Sub-11',
    duracaoMin: 8,
    intensidade: 2,
    material: '2 balizas pequenas, coletes, 1 bola',
    descricao:
      'Objetivo: combinar uma jogada e cumpri-la. Organização: 3x3 com uma baliza pequena em cada topo; cada trio tem um minuto para conversar em segredo. Regras: inventam uma saída do centro: quem passa, quem corre e quem engana. Experimentam-na contra o outro trio, que faz tudo para a estragar, e a seguir trocam de vez. A ideia mais divertida ganha nome e fica escrita no caderno do treinador. Pontos-chave: toda a gente tem uma tarefa, o passe sai quando a corrida já começou, repetir até sair bem. Variantes: só vale um passe; os Benjamins preparam um sinal secreto. Séries: 5 saídas por trio.',
    desenho: desenho('quadrado', [
      [
        mg(0, 0.3), mg(0, 12.7, 180), m(-1, 6.7), b(-0.2, 6.4), m(0, 11), m(2.8, 7.8),
        a(0, 3.8), a(-3.6, 3.2), a(3.6, 3.2),
        l('pass', -0.2, 6.4, 0.7, 10), l('move', -1.4, 6.6, -6, 5.2), l('move', 3.2, 7.6, 6.4, 4.6),
      ],
      [
        mg(0, 0.3), mg(0, 12.7, 180), m(-6.2, 5), m(0, 11), b(0.7, 10), m(6.6, 4.4),
        a(0, 3.8), a(-3.6, 3.2), a(3.6, 3.2),
        l('pass', 0.7, 10, -5.6, 6.2), l('move', 3.9, 3.6, 5.4, 6), nota(4.6, 8, 'Um engana, outro recebe'),
      ],
    ]),
  }),
  ex({
    id: 'base-pt-30',
    nome: 'Cola-te ao teu par',
    categoria: 'tatica',
    subcategoria: 'Organização defensiva',
    fase: 'iniciacao',
    escalaoMin: 'Sub-7',
    escalaoMax: 'Sub-11',
    duracaoMin: 10,
    intensidade: 3,
    material: '4 cones, coletes, 1 bola',
    descricao:
      'Objetivo: saber sempre onde está quem se marca. Organização: 4x4 num quadrado de 15 m, sem balizas; antes de começar, cada um dá a mão ao seu par e ficam com o mesmo número. Regras: a equipa da bola faz passes e foge. A outra só pode desarmar o próprio par. De vez em quando o treinador apita e todos param: quem está a um braço do par ganha um ponto. Pontos-chave: ver a bola e o par ao mesmo tempo, ficar do lado de dentro, correr quando ele corre. Variantes: mudar de pares a cada minuto; os Traquinas jogam primeiro sem bola. Séries: 5 × 90 s.',
    desenho: desenho('quadrado', [
      [
        c(-7.6, 0.8), c(7.6, 0.8), c(-7.6, 12.2), c(7.6, 12.2),
        m(-5, 3.2, '1'), b(-4.1, 3.2), a(-3.6, 5.4, '1'), m(3.6, 2.8, '2'), a(1.8, 4.8, '2'),
        m(-5.4, 10.6, '3'), a(-3.8, 8.6, '3'), m(5, 10, '4'), a(2.8, 8.8, '4'),
        l('move', 4, 3, 6.4, 5.6), l('move', 2.2, 5, 4.4, 6), l('move', 4.6, 10.2, -0.8, 11.6),
      ],
      [
        c(-7.6, 0.8), c(7.6, 0.8), c(-7.6, 12.2), c(7.6, 12.2),
        m(-5, 3.2, '1'), b(-4.1, 3.2), a(-3.6, 5.4, '1'), m(6.6, 5.8, '2'), a(4.4, 6.1, '2'),
        m(-5.4, 10.6, '3'), a(-3.8, 8.6, '3'), m(-0.8, 11.6, '4'), a(2.8, 8.8, '4'),
        l('move', 2.5, 9.2, 0.8, 10.9), nota(1, 0.7, 'A um braço do par?'),
      ],
    ]),
  }),
  ex({
    id: 'base-pt-31',
    nome: 'Tapar o remate sem fazer falta',
    categoria: 'tatica',
    subcategoria: 'Organização defensiva',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-13',
    duracaoMin: 12,
    intensidade: 4,
    material: 'Baliza, GR, coletes, bolas',
    descricao:
      'Objetivo: bloquear o remate à entrada da área. Organização: dois «D» defendem a área com o GR; três duplas de atacantes partem, à vez, a 20 m (12 nos Sub-9) da baliza. Regras: o defesa mais perto fecha a linha entre a bola e a baliza, de braços junto ao corpo. O outro fica atrás, pronto para a recarga. Bloqueio vale um ponto, golo rasteiro vale dois. Ao fim de seis ataques defende outra dupla. Pontos-chave: chegar com passos curtos, de frente e de pé até ao remate, quem recua tapa o poste mais longe. Variantes: os atacantes têm três segundos; começar com os defesas virados para a baliza. Séries: 4 × 6 ataques.',
    desenho: desenho('area', [
      [
        gr(), m(2, 10, 'D'), m(7, 7, 'D'), a(-4, 19.4), b(-3.4, 18.6), a(7, 18.6),
        l('drib', -3.4, 18.6, -2.4, 16.2), l('move', 1.6, 10.3, -1.4, 13), l('move', 6.6, 6.9, 2.4, 6.6),
      ],
      [
        gr(), m(-1.6, 13.2, 'D'), m(2.2, 6.6, 'D'), a(-2.6, 17.2), b(-2.4, 16.2), a(7, 18.6),
        l('shot', -2.4, 16.2, -1.8, 14.6), nota(8.4, 11.6, 'Um tapa, outro espera'),
      ],
    ]),
  }),
  ex({
    id: 'base-pt-32',
    nome: 'Três defesas presos por um fio',
    categoria: 'tatica',
    subcategoria: 'Organização defensiva',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-13',
    duracaoMin: 15,
    intensidade: 3,
    material: 'Bolas, coletes',
    descricao:
      'Objetivo: mexer a linha defensiva toda junta. Organização: num meio-campo, cinco adversários espalhados à largura trocam a bola; os três «D» estão à frente deles, presos por um fio invisível de 8 m. Regras: a bola anda de lado a lado, sem atacar. Os D deslizam com ela, sempre à mesma distância uns dos outros, e ganham um ponto se em dez passes o fio não partir. Na segunda metade do tempo, os cinco já podem furar com um passe entre eles. Pontos-chave: mexer durante o passe e não depois, o do lado da bola sai um passo, o do meio manda. Variantes: fio de 6 m; quatro defesas. Séries: 5 × 2 min.',
    desenho: desenho('meio', [
      [
        m(-8, 18, 'D'), m(0, 18, 'D'), m(8, 18, 'D'), a(-24, 28), a(-12, 30), a(0, 30), a(12, 30), a(24, 28),
        b(-23.4, 27.6),
        l('pass', -23.4, 27.6, -12.4, 29.6), l('move', -8, 18, -14, 18), l('move', 0, 18, -6, 18),
        l('move', 8, 18, 2, 18),
      ],
      [
        m(-14, 18, 'D'), m(-6, 18, 'D'), m(2, 18, 'D'), a(-24, 28), a(-12, 30), a(0, 30), a(12, 30), a(24, 28),
        b(-12, 29.4),
        l('pass', -12, 29.4, 11.6, 29.6), l('move', -14, 18, -2, 18), l('move', -6, 18, 6, 18),
        l('move', 2, 18, 12, 18),
        nota(0, 40, 'O fio não pode partir'),
      ],
    ]),
  }),
  ex({
    id: 'base-pt-33',
    nome: 'Começar por um lado, sair pelo outro',
    categoria: 'tatica',
    subcategoria: 'Organização ofensiva',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-13',
    duracaoMin: 15,
    intensidade: 3,
    material: 'Baliza, GR, coletes, bolas',
    descricao:
      'Objetivo: atrair a pressão e mudar o lado da saída. Organização: GR, dois laterais abertos e «M» à entrada da área contra dois adversários. Regras: o GR joga num lateral e a pressão vai atrás da bola. M mostra-se nas costas dela, recebe e vira para o lateral contrário, que avança com a bola dominada. Chegar aos 25 m (15 nos Sub-9) vale um ponto. Ninguém pode bater para a frente. Pontos-chave: esperar que o adversário saia, M de lado antes de receber, o lateral longe começa aberto. Variantes: pressionam três; M pode rodar e sair ele próprio. Séries: 5 × 2 min 30 s.',
    desenho: desenho('area', [
      [
        gr(), m(-12, 8), m(12, 8), m(0, 12, 'M'), a(-5, 12), a(5, 12), b(0, 1.2),
        l('pass', 0, 1.2, 11.4, 7.6), l('move', 5, 12, 9, 10),
      ],
      [
        gr(), m(-12, 8), m(12, 8), m(0, 12, 'M'), a(-5, 12), a(9, 10), b(11.4, 8),
        l('pass', 11.4, 8, 0.4, 11.6), l('move', 0, 12, 0, 13), nota(-14, 16, 'O lado de lá está livre'),
      ],
      [
        gr(), m(-12, 8), m(12, 8), m(0, 13, 'M'), a(-3, 12), a(5, 11), b(0.4, 12.4),
        l('pass', 0.4, 12.4, -11.6, 8.4), l('drib', -11.6, 8.4, -14, 18),
      ],
    ]),
  }),
  ex({
    id: 'base-pt-34',
    nome: 'Cinco segundos para a roubar de volta',
    categoria: 'tatica',
    subcategoria: 'Transições',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-13',
    duracaoMin: 15,
    intensidade: 5,
    material: '4 cones, coletes, bolas',
    descricao:
      'Objetivo: reagir em conjunto no instante em que se perde a bola. Organização: 4x4 a guardar a bola num quadrado de 18 m. Regras: quando uma equipa a perde, o treinador conta alto cinco segundos. Recuperada nesse tempo, vale dois pontos; se os outros fizerem três passes antes disso, o ponto é deles. Depois joga-se normalmente até à perda seguinte. Pontos-chave: o mais perto salta já, os outros fecham as linhas de passe, ninguém recua a correr. Variantes: contar só até três; quem recupera tem de passar logo para longe. Séries: 5 × 2 min, com um minuto de descanso.',
    desenho: desenho('quadrado', [
      [
        c(-7.6, 0.8), c(7.6, 0.8), c(-7.6, 12.2), c(7.6, 12.2),
        a(0, 6.4), b(0.6, 5.5), a(-5.6, 10.8), a(5.6, 10.6), a(5.6, 2.2),
        m(5.2, 6.6), m(-5, 3.6), m(-0.4, 1.6), m(-1.6, 11.2),
        l('move', 4.8, 6.6, 2.4, 6.6), l('move', -4.8, 4, -3, 7.8),
        l('move', 0, 1.8, 3, 3), l('move', -1.2, 11, 2.4, 10),
      ],
      [
        c(-7.6, 0.8), c(7.6, 0.8), c(-7.6, 12.2), c(7.6, 12.2),
        a(0, 6.4), b(0.6, 5.5), a(-5.6, 10.8), a(5.6, 10.6), a(5.6, 2.2),
        m(2.5, 6.6), m(-3, 8.2), m(3.1, 3), m(2.6, 10), nota(0, 12.6, '«Três, dois…»'),
      ],
    ]),
  }),
  ex({
    id: 'base-pt-35',
    nome: 'O lateral passa por fora',
    categoria: 'tatica',
    subcategoria: 'Organização ofensiva',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-13',
    duracaoMin: 15,
    intensidade: 3,
    material: 'Baliza, GR, coletes, bolas',
    descricao:
      'Objetivo: criar dois contra um no corredor. Organização: no corredor direito, a 30 m da baliza (18 nos Sub-9), um extremo e um lateral contra um defesa; ao centro, um avançado com o seu marcador. Regras: o extremo conduz para dentro e leva o defesa consigo. O lateral «L» corre por fora, pelas costas dele, e recebe em velocidade para cruzar rasteiro. Se o defesa segue L, o extremo remata ou combina ao centro. Pontos-chave: L parte quando o extremo vira para dentro, passe para a frente da corrida, olhar a área antes de cruzar. Variantes: um segundo defesa; começar com passe longo do central. Séries: 10 ataques por lado.',
    desenho: desenho('meio', [
      [
        gr(), m(20, 30), b(19.4, 29.3), a(18, 22), m(24, 42, 'L'), m(-2, 16), a(1.6, 12.6),
        l('drib', 19.4, 29.3, 12, 25), l('move', 24.3, 41.4, 29, 28), l('move', 17.4, 22.2, 13, 22.2),
      ],
      [
        gr(), m(12.8, 25.5), b(12, 25), a(12.4, 21.9), m(29, 27.4, 'L'), m(-2, 16), a(1.6, 12.6),
        l('pass', 12, 25, 27, 13), l('move', 29, 26.8, 27.6, 14.6), l('move', -2, 15.4, -4, 8),
        nota(0, 33, 'Por fora, nas costas do defesa'),
      ],
    ]),
  }),
  ex({
    id: 'base-pt-36',
    nome: 'Canto com três chegadas',
    categoria: 'tatica',
    subcategoria: 'Bolas paradas',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-13',
    duracaoMin: 12,
    intensidade: 3,
    material: 'Baliza, GR, bolas leves (de espuma antes dos 12 anos), coletes',
    descricao:
      'Objetivo: atacar um canto em sítios combinados. Organização: um marcador no canto e três colegas juntos na marca de penálti, contra dois defesas e o GR. Regras: quando o marcador levanta o braço, «1» ataca o primeiro poste, «2» o meio da baliza e «3» para à entrada da área, à espera da sobra. Cada um grita o seu lugar e corre. Rodam a cada seis cantos. Pontos-chave: esperar o balanço do marcador, correr para a bola e não para a baliza, «3» sempre de frente. Variantes: trocar os caminhos de «1» e «2»; até aos Benjamins, canto rasteiro e remate com o pé. Séries: 4 × 6 cantos, até cinco cabeceamentos por jogador e treino.',
    desenho: desenho('canto', [
      [
        gr(), m(-33.6, 0.6), b(-33, 1.2), m(-2.4, 12, '1'), m(0, 13.6, '2'), m(2.4, 12, '3'), a(-3.4, 5.4), a(3.4, 5.4),
        l('move', -2.7, 11.4, -5.4, 4), l('move', 0, 13, 0, 7.4), l('move', 2.8, 12.6, 4, 17.4),
      ],
      [
        gr(), m(-33.6, 0.6), b(-33, 1.2), m(-5.6, 3.4, '1'), m(0, 7, '2'), m(4.2, 17.8, '3'), a(-3.4, 5.4), a(3.4, 5.4),
        cruz(-33, 1.2, -6.6, 3.6), nota(-18, 13, '«Primeiro!» «Meio!» «Fora!»'),
      ],
    ]),
  }),
  ex({
    id: 'base-pt-37',
    nome: 'Livre com desvio da barreira',
    categoria: 'tatica',
    subcategoria: 'Bolas paradas',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-13',
    duracaoMin: 12,
    intensidade: 2,
    material: 'Baliza, GR, 3 manequins, bolas',
    descricao:
      'Objetivo: abrir o ângulo de um livre direto. Organização: bola parada a 18 m (11 nos Sub-9) da baliza, barreira de três manequins e dois jogadores prontos a partir. Regras: o primeiro corre como se fosse rematar, mas só empurra a bola dois passos para o lado. O segundo, que já vem lançado, remata pela abertura. Cada par inventa o seu sinal de partida e tem quatro tentativas antes de dar a vez. Pontos-chave: o engano tem de parecer verdade, toque macio e à frente do colega, remate rasteiro ao lado da barreira. Variantes: fingir o toque e rematar mesmo; um terceiro vai à recarga. Séries: 2 × 4 livres por par.',
    desenho: desenho('area', [
      [
        gr(), ma(-2.2, 9), ma(0, 9), ma(2.2, 9), b(0, 18), m(-1.6, 19.2), m(8.6, 19.6),
        l('pass', 0, 18, 3, 17.6), l('move', -1.2, 19, 1, 19.8), l('move', 8.2, 19.5, 5, 18.6),
      ],
      [
        gr(), ma(-2.2, 9), ma(0, 9), ma(2.2, 9), b(3, 17.6), m(1, 19.8), m(4.8, 18.6),
        l('shot', 3, 17.6, 3.4, 0.6), l('move', -0.4, 0.8, -2, 0.8), nota(-7.4, 14, 'Dois passos chegam'),
      ],
    ]),
  }),
  ex({
    id: 'base-pt-38',
    nome: 'Aparecer entre as duas linhas',
    categoria: 'tatica',
    subcategoria: 'Organização ofensiva',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-13',
    duracaoMin: 12,
    intensidade: 3,
    material: 'Baliza, GR, coletes, bolas',
    descricao:
      'Objetivo: receber nas costas dos médios adversários. Organização: dois centrais e «M» contra uma linha de três e outra de dois, com 14 m (8 nos Sub-9) entre elas; um avançado e o GR ao fundo. Regras: os centrais trocam a bola com calma. M esconde-se atrás da primeira linha e só aparece quando a bola chega a quem pode passar. Recebe meio virado e sai para a baliza com o avançado. Passe cortado é ponto da defesa, remate é ponto do ataque. Pontos-chave: olhar por cima do ombro antes de pedir, afastar-se e voltar, primeiro toque para a frente. Variantes: a primeira linha pode recuar; M tem dois toques. Séries: 3 × 4 min.',
    desenho: desenho('meio', [
      [
        gr(), m(-9, 42), b(-8.4, 41), m(9, 42), a(-12, 32), a(1, 32), a(13, 32), a(-6, 18), a(8, 18), m(16, 23, 'M'),
        m(0, 13),
        l('pass', -8.4, 41, 8, 41), l('move', 15.3, 23.2, 7.4, 25.4),
      ],
      [
        gr(), m(-9, 42), m(9, 42), b(8.2, 41), a(-12, 32), a(1, 32), a(13, 32), a(-6, 18), a(8, 18), m(6.8, 25.6, 'M'),
        m(0, 13),
        l('pass', 8.2, 41, 6.4, 26.4), l('drib', 6.4, 26.4, 1.6, 21), nota(-10, 25, 'Entre linhas, meio virado'),
      ],
    ]),
  }),
  ex({
    id: 'base-pt-39',
    nome: 'Rouba no quadrado e foge para a baliza',
    categoria: 'tatica',
    subcategoria: 'Transições',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-13',
    duracaoMin: 15,
    intensidade: 4,
    material: 'Baliza, GR, 4 cones, coletes, bolas',
    descricao:
      'Objetivo: atacar a baliza no instante em que se rouba a bola. Organização: 4x4 num quadrado de 16 m, a 30 m da baliza (18 nos Sub-9); o GR espera na baliza. Regras: uma equipa guarda a bola e ganha um ponto por cada seis passes. Se a outra a rouba, foge do quadrado, a passar ou a conduzir, e tem dez segundos para marcar, o que vale três. Só dois dos que a perderam podem ir atrás. Pontos-chave: o primeiro olhar é para a baliza, dois fogem logo por fora, conduzir a direito enquanto ninguém sai. Variantes: podem voltar três; o primeiro passe tem de sair do quadrado. Séries: 5 × 2 min, a trocar quem começa.',
    desenho: desenho('meio', [
      [
        gr(), c(-9, 28), c(9, 28), c(-9, 44), c(9, 44), m(0.5, 35), b(0.8, 34.1), m(6, 31), m(-6, 31), m(-5, 41.5),
        a(4.6, 38), a(-4, 36.2), a(6, 42.4), a(0, 42),
        l('pass', 0.8, 34.1, 9.8, 20.4), l('move', 6.3, 30.4, 10.6, 21.2), l('move', -6.2, 30.4, -9, 18),
      ],
      [
        gr(), c(-9, 28), c(9, 28), c(-9, 44), c(9, 44), m(0.5, 35), m(10.5, 20.9), b(9.8, 20.4), m(-9, 17.8),
        m(-5, 41.5), a(4.6, 38), a(-4, 36.2), a(6, 42.4), a(0, 42),
        l('drib', 9.8, 20.4, 5, 11), l('move', -8.8, 17.2, -4, 8.6), l('move', 4.8, 37.4, 6, 24),
        l('move', -4.2, 35.6, -5, 23), nota(-18, 30, 'Só dois vão atrás'),
      ],
    ]),
  }),
  ex({
    id: 'base-pt-40',
    nome: 'Lançamento lateral com troca de lugares',
    categoria: 'tatica',
    subcategoria: 'Bolas paradas',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sénior',
    duracaoMin: 12,
    intensidade: 3,
    material: 'Baliza, GR, coletes, bolas',
    descricao:
      'Objetivo: libertar alguém para receber um lançamento. Organização: lançamento a 25 m (15 nos Sub-9) da linha de fundo; dois companheiros perto, cada um com o seu marcador. Regras: o «1», que está mais à frente, foge para a baliza e leva o marcador. O «2» aparece no lugar que ele deixou, recebe no pé e devolve de primeira a quem lançou, já dentro do campo. Daí cruza-se rasteiro ou joga-se por dentro. Pontos-chave: a fuga vem antes da aproximação, lançar para o pé mais longe do marcador, entrar logo em campo. Variantes: lançar para «1» se ninguém o seguir; sem devolução, rodar e sair. Séries: 8 lançamentos por lado.',
    desenho: desenho('meio', [
      [
        gr(), m(33.4, 25), b(32.6, 25), m(24, 21, '1'), a(21, 18.6), m(13, 30, '2'), a(10, 26.4),
        l('move', 23.8, 20.4, 19, 7), l('move', 20.7, 18, 16, 8.4), l('move', 13.6, 29.6, 22.6, 23.4),
      ],
      [
        gr(), m(33.4, 25), b(32.6, 25), m(18.8, 6, '1'), a(15.8, 7.8), m(23.4, 23, '2'), a(10, 26.4),
        l('pass', 32.6, 25, 24.8, 22.4), l('pass', 24.8, 22.4, 30, 17.6), l('move', 33.2, 24.4, 30.8, 18.6),
        nota(8, 33, 'Um foge, o outro ocupa'),
      ],
    ]),
  }),
  ex({
    id: 'base-agc-43',
    nome: 'Terramoto! Muda de casa',
    categoria: 'agilidade',
    subcategoria: 'Reação e antecipação',
    fase: 'iniciacao',
    escalaoMin: 'Sub-5',
    escalaoMax: 'Sub-9',
    duracaoMin: 6,
    intensidade: 3,
    material: '6 arcos planos',
    descricao:
      'Objetivo: olhar em volta e decidir depressa para onde correr. Organização: uma praça com seis casas à volta, que são arcos; o treinador está à janela. Regras: passeia-se na praça até ao grito «terramoto!». Nesse instante o treinador mostra um, dois ou três dedos, e é esse o número de casas por onde cada um passa antes de se abrigar na última. Se já lá estiver alguém, corre para outra. Quem sobrar vai ter com o treinador. Pontos-chave: cabeça a rodar enquanto se passeia, travar antes do arco, escolher já a casa seguinte. Variantes: passear ao pé-coxinho; os Traquinas não podem repetir a casa. Séries: 2 × 6 terramotos.',
    desenho: desenho('quadrado', [
      [
        ar(-5, 2.5), ar(0, 2), ar(5, 3), ar(-4.5, 10.5), ar(0.5, 11), ar(5.5, 10), tr(8.2, 6.5),
        m(-3, 6), m(0, 7), m(3, 6.5), m(-1, 4.5), nota(0, 12.8, 'Passeio na praça'),
      ],
      [
        ar(-5, 2.5), ar(0, 2), ar(5, 3), ar(-4.5, 10.5), ar(0.5, 11), ar(5.5, 10), tr(8.2, 6.5),
        m(-3, 6), m(0, 7), m(3, 6.5), m(-1, 4.5),
        l('move', -3, 6, -4.6, 9.6), l('move', 0, 7, 0.4, 10.6), l('move', 3, 6.5, 4.8, 3.4),
        l('move', -1, 4.5, -0.2, 2.4),
        nota(0, 12.8, '«Terramoto!» Um dedo'),
      ],
    ]),
  }),
  ex({
    id: 'base-agc-44',
    nome: 'A marcha da banda',
    categoria: 'agilidade',
    subcategoria: 'Coordenação e footwork',
    fase: 'iniciacao',
    escalaoMin: 'Sub-5',
    escalaoMax: 'Sub-9',
    duracaoMin: 5,
    intensidade: 2,
    material: 'Nenhum',
    descricao:
      'Objetivo: juntar o braço e a perna contrários. Organização: duas colunas de músicos, lado a lado; o treinador é o maestro. Regras: marcha-se pelo campo com o joelho bem alto, e a mão do outro lado bate-lhe como num tambor. O maestro manda com as palmas: lento, rápido ou silêncio, que é marchar no lugar. Ao fundo da rua as colunas separam-se, dão a volta e encontram-se outra vez atrás. Pontos-chave: costas altas, ponta do pé para cima, não deixar buracos na coluna. Variantes: marchar para trás quatro passos; os Traquinas batem uma palma por baixo da coxa. Séries: 4 marchas de 1 min.',
    desenho: desenho('quadrado', [
      [
        m(-1.8, 4.6), m(1.8, 4.6), m(-1.8, 7.6), m(1.8, 7.6), m(-1.8, 10.6), m(1.8, 10.6),
        l('move', -1.8, 4.2, -1.8, 2), l('move', 1.8, 4.2, 1.8, 2), nota(0, 12.8, 'Mão no joelho contrário'),
      ],
      [
        m(-1.8, 1.9), m(1.8, 1.9), m(-1.8, 4.9), m(1.8, 4.9), m(-1.8, 7.9), m(1.8, 7.9),
        l('move', -2.2, 1.9, -6, 2.8), l('move', -6, 2.8, -6, 9.6), l('move', 2.2, 1.9, 6, 2.8),
        l('move', 6, 2.8, 6, 9.6),
        nota(0, 11.4, 'Cada coluna para seu lado'),
      ],
    ]),
  }),
  ex({
    id: 'base-agc-45',
    nome: 'Trocar de esquina com o vizinho',
    categoria: 'agilidade',
    subcategoria: 'Deslocamentos e mudança de direção',
    fase: 'iniciacao',
    escalaoMin: 'Sub-5',
    escalaoMax: 'Sub-9',
    duracaoMin: 5,
    intensidade: 3,
    material: '4 cones',
    descricao:
      'Objetivo: arrancar no momento em que há espaço. Organização: um quadrado de 7 m para seis crianças, uma em cada canto e duas ao meio. Regras: os vizinhos combinam com um piscar de olhos e trocam de esquina a correr. Quem está ao meio tenta ocupar uma esquina vazia, e quem fica sem nenhuma vai para o centro. Ninguém empurra: a esquina é de quem lhe toca primeiro. Pontos-chave: enganar com os olhos, sair baixo, ver as duas esquinas ao mesmo tempo. Variantes: trocar em diagonal; os Traquinas jogam com três ao meio. Séries: 4 jogos de 1 min.',
    desenho: desenho('quadrado', [
      [
        c(-6.6, 1.4), c(6.6, 1.4), c(6.6, 11.6), c(-6.6, 11.6), m(-5.2, 2.8), m(5.2, 2.8), m(5.2, 10.2),
        m(-5.2, 10.2), m(-1.4, 7), m(1.4, 7), nota(0, 12.2, 'Um piscar de olhos'),
        l('move', -4.8, 2.4, 4.6, 1.6), l('move', 4.8, 3.2, -0.6, 4),
      ],
      [
        c(-6.6, 1.4), c(6.6, 1.4), c(6.6, 11.6), c(-6.6, 11.6), m(5, 1.8), m(-0.4, 3.8), m(5.2, 10.2),
        m(-5.2, 10.2), m(-1.4, 7), m(1.4, 7), l('move', -1.8, 6.8, -6, 2.4), nota(0, 12.2, 'Vazia! Corre'),
      ],
    ]),
  }),
  ex({
    id: 'base-agc-46',
    nome: 'A toupeira sai da toca',
    categoria: 'agilidade',
    subcategoria: 'Agilidade no solo',
    fase: 'iniciacao',
    escalaoMin: 'Sub-5',
    escalaoMax: 'Sub-9',
    duracaoMin: 5,
    intensidade: 3,
    material: '2 cones, 1 elástico baixo (ou fita)',
    descricao:
      'Objetivo: rastejar e passar logo a correr. Organização: um elástico à altura do joelho, preso a dois cones; três ou quatro toupeiras deitadas de um lado. Regras: rasteja-se por baixo do elástico com a barriga no chão, sem o fazer mexer, porque as minhocas estão a dormir. Do outro lado há luz: levanta-se num instante e corre-se até ao fim do jardim. Volta-se a andar à volta do elástico. Pontos-chave: empurrar com cotovelos e joelhos, cabeça baixa até passar, levantar já para a frente. Variantes: rastejar de costas; os Traquinas passam a rebolar, de braços esticados. Séries: 8 saídas da toca.',
    desenho: desenho('quadrado', [
      [
        c(-6, 4.4), c(6, 4.4), m(-3.6, 1.4), m(0, 1.4), m(3.6, 1.4), nota(0, 8.6, 'Barriga no chão'),
        l('move', -3.6, 1.8, -3.6, 4.2), l('move', -3.6, 4.2, -3.6, 5.8), l('move', 0, 1.8, 0, 4.2),
        l('move', 0, 4.2, 0, 5.8), l('move', 3.6, 1.8, 3.6, 4.2), l('move', 3.6, 4.2, 3.6, 5.8),
      ],
      [
        c(-6, 4.4), c(6, 4.4), m(-3.6, 6), m(0, 6), m(3.6, 6), nota(0, 2.4, 'Luz! Levanta e corre'),
        l('move', -3.6, 6.4, -3.6, 11.8), l('move', -3.6, 11.8, -7.4, 10), l('move', -7.4, 10, -7.4, 2),
        l('move', 0, 6.4, 0, 11.8), l('move', 3.6, 6.4, 3.6, 11.8), l('move', 3.6, 11.8, 7.4, 10),
        l('move', 7.4, 10, 7.4, 2),
      ],
    ]),
  }),
  ex({
    id: 'base-agc-47',
    nome: 'Areia quente nos pés',
    categoria: 'agilidade',
    subcategoria: 'Coordenação e footwork',
    fase: 'iniciacao',
    escalaoMin: 'Sub-5',
    escalaoMax: 'Sub-9',
    duracaoMin: 5,
    intensidade: 2,
    material: 'Nenhum (ou uma linha do campo)',
    descricao:
      'Objetivo: dar passos muito pequenos e muito rápidos. Organização: todos lado a lado na areia; a 6 m, uma linha do campo é a beira do mar. Regras: ao meio-dia a areia queima! Vai-se até à água com passinhos minúsculos, sem correr, o mais depressa que os pés conseguirem. Ao grito «nuvem!», a areia arrefece e todos param à sombra. Dentro de água anda-se em câmara lenta, respira-se fundo e volta-se devagar à toalha. Pontos-chave: ponta do pé, joelhos soltos, braços ao ritmo das pernas. Variantes: ir de lado; os Traquinas contam os passos e tentam dar mais na vez seguinte. Séries: 8 idas ao mar.',
    desenho: desenho('quadrado', [
      [
        m(-6.6, 2), m(-5.4, 4.9), m(-6.6, 7.8), m(-5.4, 10.7),
        l('move', -6.2, 2, -4, 2), l('move', -4, 2, -2.6, 2), l('move', -2.6, 2, -1.2, 2), l('move', -1.2, 2, 0.2, 2),
        l('move', -5, 4.9, -2.8, 4.9), l('move', -2.8, 4.9, -1.4, 4.9), l('move', -1.4, 4.9, 0, 4.9),
        l('move', 0, 4.9, 1.4, 4.9), l('move', -6.2, 7.8, -4, 7.8), l('move', -4, 7.8, -2.6, 7.8),
        l('move', -2.6, 7.8, -1.2, 7.8), l('move', -1.2, 7.8, 0.2, 7.8), l('move', -5, 10.7, -2.8, 10.7),
        l('move', -2.8, 10.7, -1.4, 10.7), l('move', -1.4, 10.7, 0, 10.7), l('move', 0, 10.7, 1.4, 10.7),
      ],
      [
        m(0.6, 2), m(1.8, 4.9), m(0.6, 7.8), m(1.8, 10.7), nota(-4, 6.4, '«Nuvem!»'),
        l('move', 1, 2, 6, 2), l('move', 2.2, 4.9, 7.2, 4.9), l('move', 1, 7.8, 6, 7.8),
        l('move', 2.2, 10.7, 7.2, 10.7),
      ],
    ]),
  }),
  ex({
    id: 'base-agc-48',
    nome: 'Terra, mar e ar',
    categoria: 'agilidade',
    subcategoria: 'Reação e antecipação',
    fase: 'iniciacao',
    escalaoMin: 'Sub-5',
    escalaoMax: 'Sub-9',
    duracaoMin: 5,
    intensidade: 3,
    material: '2 cones para 1 linha',
    descricao:
      'Objetivo: ouvir e decidir com o corpo. Organização: todos lado a lado em cima de uma linha; para um lado é terra, para o outro é mar. Regras: o treinador diz «terra» ou «mar» e salta-se a pés juntos para esse lado. Ao «ar!» fica-se no sítio com os braços no céu. As ordens vêm cada vez mais depressa e quem se engana diz o nome de um peixe. Pontos-chave: joelhos dobrados à espera, cair nos dois pés, olhar em frente e não para os vizinhos. Variantes: uma criança dá as ordens; os Traquinas trocam o nome dos lados. Séries: 4 × 8 ordens.',
    desenho: desenho('quadrado', [
      [
        c(-7.6, 6.5), c(7.6, 6.5), m(-5, 6.5), m(-1.7, 6.5), m(1.7, 6.5), m(5, 6.5), nota(0, 2, 'terra'),
        nota(0, 11, 'mar'),
      ],
      [
        c(-7.6, 6.5), c(7.6, 6.5), m(-5, 6.5), m(-1.7, 6.5), m(1.7, 6.5), m(5, 6.5), nota(0, 2, 'terra'),
        nota(0, 11.6, '«Mar!»'),
        l('move', -5, 6.9, -5, 9.6), l('move', -1.7, 6.9, -1.7, 9.6), l('move', 1.7, 6.9, 1.7, 9.6),
        l('move', 5, 6.9, 5, 9.6),
      ],
    ]),
  }),
  ex({
    id: 'base-agc-49',
    nome: 'Panqueca, ovo, torrada!',
    categoria: 'agilidade',
    subcategoria: 'Agilidade no solo',
    fase: 'iniciacao',
    escalaoMin: 'Sub-5',
    escalaoMax: 'Sub-9',
    duracaoMin: 5,
    intensidade: 3,
    material: '1 cone por criança',
    descricao:
      'Objetivo: ir ao chão e levantar-se sem usar muito as mãos. Organização: cada criança ao lado do seu cone, que é o fogão. Regras: «panqueca» é deitar de barriga, «ovo» é sentar enrolado, «torrada» é ficar de pé num salto. O treinador faz o pequeno-almoço cada vez mais depressa. Quando diz «está na mesa!», corre-se uma volta inteira ao fogão e volta-se ao lugar. Pontos-chave: baixar com as pernas, rolar em vez de cair, levantar a olhar em frente. Variantes: inventar um prato novo; os Traquinas fazem dois pratos seguidos de memória. Séries: 5 pequenos-almoços de 40 s.',
    desenho: desenho('quadrado', [
      [
        c(-4.4, 3.4), c(4.4, 3.4), c(0, 7), c(-4.4, 10.2), c(4.4, 10.2),
        m(-6.4, 3.4), m(2.4, 3.4), m(-2, 7), m(-6.4, 10.2), m(2.4, 10.2), nota(0, 12.8, 'Panqueca: barriga no chão'),
      ],
      [
        c(-4.4, 3.4), c(4.4, 3.4), c(0, 7), c(-4.4, 10.2), c(4.4, 10.2),
        m(-6.4, 3.4), m(2.4, 3.4), m(-2, 7), m(-6.4, 10.2), m(2.4, 10.2), nota(0, 12.8, '«Está na mesa!»'),
        l('move', -6.2, 3, -4.4, 1.2), l('move', -4.4, 1.2, -2.4, 3.6), l('move', 2.6, 3, 4.4, 1.2),
        l('move', 4.4, 1.2, 6.4, 3.6),
        l('move', -1.8, 7.4, 0, 9.2), l('move', 0, 9.2, 2, 6.8), l('move', -6.2, 9.8, -4.4, 8),
        l('move', -4.4, 8, -2.4, 10.4),
        l('move', 2.6, 9.8, 4.4, 8), l('move', 4.4, 8, 6.4, 10.4),
      ],
    ]),
  }),
  ex({
    id: 'base-agc-50',
    nome: 'Apanha o arco que foge',
    categoria: 'agilidade',
    subcategoria: 'Deslocamentos e mudança de direção',
    fase: 'iniciacao',
    escalaoMin: 'Sub-5',
    escalaoMax: 'Sub-9',
    duracaoMin: 6,
    intensidade: 3,
    material: '1 arco por par',
    descricao:
      'Objetivo: ultrapassar um alvo em movimento e travar à frente dele. Organização: pares com um arco, todos a rolar na mesma direção e com 3 m entre pares. Regras: um faz rolar o arco de pé, como uma roda. O outro corre ao lado dele, passa-lhe à frente, vira-se e agarra-o com as duas mãos antes que caia. Trocam de tarefa para o caminho de volta. Pontos-chave: arrancar assim que o arco sai da mão, correr com espaço ao lado, baixar-se para agarrar. Variantes: para os mais novos, é o treinador que lança os arcos; os Traquinas dão uma volta sobre si antes de correr. Séries: 6 arcos cada um.',
    desenho: desenho('quadrado', [
      [
        ar(-4, 6.5), ar(4, 6.5), m(-4, 1.8), m(-6.6, 2.4), m(4, 1.8), m(6.6, 2.4),
        l('move', -6.6, 2.8, -6.8, 9), l('move', -6.8, 9, -4.4, 10.6), l('move', 6.6, 2.8, 6.8, 9),
        l('move', 6.8, 9, 4.4, 10.6),
      ],
      [
        ar(-4, 6.5), ar(4, 6.5), m(-4, 1.8), m(-4.2, 10.8), m(4, 1.8), m(4.2, 10.8),
        l('move', -4.2, 10.4, -4.2, 8.6), l('move', 4.2, 10.4, 4.2, 8.6), nota(0, 4, 'Passa-lhe à frente'),
      ],
    ]),
  }),
  ex({
    id: 'base-pvc-21',
    nome: 'A aranha dá a volta à teia',
    categoria: 'preventivo',
    subcategoria: 'Membro superior',
    fase: 'iniciacao',
    escalaoMin: 'Sub-5',
    escalaoMax: 'Sub-9',
    duracaoMin: 6,
    intensidade: 1,
    material: '1 arco plano por criança',
    descricao:
      'Objetivo: fortalecer as mãos e os ombros com pouco peso. Organização: cada aranha de gatas, com as mãos dentro da sua teia, que é um arco, e os joelhos na relva. Regras: as mãos ficam presas na teia e são os joelhos que andam à volta, devagar, até ao sítio de onde saíram. Descansa-se sentado nos calcanhares e dá-se a volta para o outro lado. Se passar uma mosca, a aranha solta uma pata para a apanhar. Pontos-chave: dedos abertos, braços quase esticados, barriga que não cai. Variantes: joelhos na teia e mãos a passear; os Traquinas andam com os joelhos no ar. Séries: 3 teias para cada lado.',
    desenho: desenho('quadrado', [
      [
        ar(-4.6, 3.8), ar(4.6, 3.8), ar(-4.6, 9.4), ar(4.6, 9.4), m(-6.9, 3.8), m(2.3, 3.8), m(-6.9, 9.4), m(2.3, 9.4),
        l('move', -6.7, 3.4, -4.6, 1.4), l('move', -4.6, 1.4, -2.5, 3.4), l('move', 2.5, 3.4, 4.6, 1.4),
        l('move', 4.6, 1.4, 6.7, 3.4),
        l('move', -6.7, 9.8, -4.6, 11.8), l('move', -4.6, 11.8, -2.5, 9.8), l('move', 2.5, 9.8, 4.6, 11.8),
        l('move', 4.6, 11.8, 6.7, 9.8),
      ],
      [
        ar(-4.6, 3.8), ar(4.6, 3.8), ar(-4.6, 9.4), ar(4.6, 9.4), m(-2.3, 3.8), m(6.9, 3.8), m(-2.3, 9.4), m(6.9, 9.4),
        nota(0, 6.6, 'Mãos presas na teia'),
      ],
    ]),
  }),
  ex({
    id: 'base-pvc-22',
    nome: 'Surfistas à espera da onda',
    categoria: 'preventivo',
    subcategoria: 'Propriocepção e controlo',
    fase: 'iniciacao',
    escalaoMin: 'Sub-5',
    escalaoMax: 'Sub-9',
    duracaoMin: 5,
    intensidade: 1,
    material: 'Nenhum',
    descricao:
      'Objetivo: manter o equilíbrio quando o chão parece fugir. Organização: surfistas lado a lado à beira-mar, cada um com um pé à frente do outro na sua prancha invisível. Regras: a onda é o treinador, que corre ao longo da fila de braços no ar. Quando passa, cada um baixa-se muito, abre os braços e aguenta quieto até ela ir embora. Depois troca o pé da frente e espera pela próxima. Quem cair à água volta a subir. Pontos-chave: joelhos moles, peso ao meio dos pés, olhar para o horizonte. Variantes: onda pequena, só para baloiçar; os Traquinas fecham os olhos até a ouvirem chegar. Séries: 12 ondas.',
    desenho: desenho('quadrado', [
      [
        tr(-8.2, 4.4), m(-6, 8.4), m(-3, 8.4), m(0, 8.4), m(3, 8.4), m(6, 8.4),
        l('move', -7.8, 4.4, 7.4, 4.4), nota(0, 11.6, '«Onda grande!»'),
      ],
      [
        tr(8, 4.4), m(-6, 8.4), m(-3, 8.4), m(0, 8.4), m(3, 8.4), m(6, 8.4),
        l('move', 7.6, 4.4, -7.4, 4.4), nota(0, 11.6, 'Outro pé à frente'),
      ],
    ]),
  }),
  ex({
    id: 'base-pvc-23',
    nome: 'A bolinha faz cócegas ao pé',
    categoria: 'preventivo',
    subcategoria: 'Membro inferior e pés',
    fase: 'iniciacao',
    escalaoMin: 'Sub-5',
    escalaoMax: 'Sub-9',
    duracaoMin: 5,
    intensidade: 1,
    material: '1 bola pequena por par',
    descricao:
      'Objetivo: acordar a planta dos pés. Organização: pares de pé, sem chuteiras, de mão dada para não perder o equilíbrio. Regras: um põe o pé em cima da bola de ténis e rola-a devagar do calcanhar aos dedos e outra vez para trás. Diz ao amigo onde faz mais cócegas. Ao fim de 30 segundos muda de pé e depois é a vez do outro. Pontos-chave: carregar só um bocadinho, passar por todos os cantinhos, pé de apoio inteiro no chão. Variantes: agarrar a bola com os dedos; os Traquinas largam a mão do amigo. Séries: 2 × 30 s por pé.',
    desenho: desenho('quadrado', [
      [
        m(-6, 3.6), m(-3.6, 3.6), b(-6, 4.6), m(3.6, 3.6), m(6, 3.6), b(3.6, 4.6), m(-1.2, 8.6), m(1.2, 8.6),
        b(-1.2, 9.6),
        l('pass', -6, 4.6, -6, 6.2), l('pass', 3.6, 4.6, 3.6, 6.2), l('pass', -1.2, 9.6, -1.2, 11.2),
        nota(0, 1.2, 'Do calcanhar aos dedos'),
      ],
      [
        m(-6, 3.6), m(-3.6, 3.6), b(-6, 5.6), m(3.6, 3.6), m(6, 3.6), b(3.6, 5.6), m(-1.2, 8.6), m(1.2, 8.6),
        b(-1.2, 10.6),
        nota(0, 1.2, 'Onde faz mais cócegas?'),
      ],
    ]),
  }),
  ex({
    id: 'base-pvc-24',
    nome: 'Astronautas na Lua',
    categoria: 'preventivo',
    subcategoria: 'Propriocepção e controlo',
    fase: 'iniciacao',
    escalaoMin: 'Sub-5',
    escalaoMax: 'Sub-9',
    duracaoMin: 5,
    intensidade: 1,
    material: '6 cones (crateras)',
    descricao:
      'Objetivo: apoiar-se num pé durante muito tempo. Organização: os astronautas de um lado, a nave do outro, que é o treinador, e seis crateras pelo caminho. Regras: na Lua não há peso, por isso o joelho sobe muito devagar, fica três segundos no ar e o pé pousa como numa almofada. Em cada cratera planta-se a bandeira, com os braços no alto, e segue-se para a próxima. A nave só parte quando todos lá chegarem. Pontos-chave: joelho até ao umbigo, olhar para a cratera seguinte, pousar primeiro o calcanhar. Variantes: andar para trás; os Traquinas apanham uma pedra sem pousar o pé. Séries: 4 viagens.',
    desenho: desenho('quadrado', [
      [
        tr(0, 0.8), c(-4.2, 8.6), c(0.8, 8.8), c(4.2, 8.6), c(-3.6, 5), c(1, 5), c(4.4, 5),
        m(-6.4, 11.8), m(-1.2, 12), m(6.6, 11.8),
        l('move', -6.4, 11.4, -6.2, 9.2), l('move', -1.2, 11.6, -1.2, 9.4), l('move', 6.6, 11.4, 6.4, 9.2),
      ],
      [
        tr(0, 0.8), c(-4.2, 8.6), c(0.8, 8.8), c(4.2, 8.6), c(-3.6, 5), c(1, 5), c(4.4, 5),
        m(-6.2, 8.8), m(-1.2, 9), m(6.4, 8.8), nota(0, 12.4, 'Joelho no ar, três segundos'),
        l('move', -6.2, 8.4, -5.8, 4.6), l('move', -5.8, 4.6, -1.6, 1.6), l('move', -1.2, 8.6, -1.2, 4.6),
        l('move', 6.4, 8.4, 6.4, 4.6), l('move', 6.4, 4.6, 1.6, 1.6),
      ],
    ]),
  }),
  ex({
    id: 'base-pvc-25',
    nome: 'O cavalo puxa a carroça',
    categoria: 'preventivo',
    subcategoria: 'Membro inferior e pés',
    fase: 'iniciacao',
    escalaoMin: 'Sub-5',
    escalaoMax: 'Sub-9',
    duracaoMin: 6,
    intensidade: 2,
    material: '1 arco por par',
    descricao:
      'Objetivo: empurrar o chão com os pés contra uma pequena resistência. Organização: pares com um arco; o cavalo «C» vai lá dentro, com ele à altura da anca, e o cocheiro segura-o por trás. Regras: o cavalo puxa a carroça até à quinta, a 8 m, em passos curtos e fortes. O cocheiro trava só um bocadinho e diz «arre!» para andar e «xó!» para parar. Na quinta descansam, dão uma cenoura um ao outro e trocam. Pontos-chave: corpo inclinado como uma tábua, ponta dos pés a empurrar, cocheiro sem puxões. Variantes: carroça que faz curvas; os Traquinas puxam uma carga mais pesada. Séries: 5 viagens em cada papel.',
    desenho: desenho('quadrado', [
      [
        ar(-4, 4), ar(4, 4), m(-4, 4, 'C'), m(-4, 1.2), m(4, 4, 'C'), m(4, 1.2),
        nota(0, 9.4, 'Corpo inclinado, passos curtos'),
      ],
      [
        ar(-4, 4), ar(4, 4), m(-4, 4, 'C'), m(-4, 1.2), m(4, 4, 'C'), m(4, 1.2), nota(0, 12.6, '«Arre!»'),
        l('move', -4, 4.4, -4, 7), l('move', -4, 7, -4, 9.6), l('move', 4, 4.4, 4, 7), l('move', 4, 7, 4, 9.6),
      ],
    ]),
  }),
  ex({
    id: 'base-pvc-26',
    nome: 'Remar no barquinho de dois',
    categoria: 'preventivo',
    subcategoria: 'Core e tronco',
    fase: 'iniciacao',
    escalaoMin: 'Sub-5',
    escalaoMax: 'Sub-9',
    duracaoMin: 5,
    intensidade: 2,
    material: '1 bola por par (peixe)',
    descricao:
      'Objetivo: usar a barriga para sentar e deitar devagar. Organização: pares sentados frente a frente, pés com pés e mãos dadas; o peixe, que é a bola, espera ao lado do barco. Regras: quando um se deita até meio, o outro senta-se e puxa, como quem rema. Contam-se as remadas em voz alta. À décima apanha-se o peixe, que salta para o colo de um deles, e começa outra pescaria. Pontos-chave: descer devagar, queixo no peito, puxar com o corpo e não aos esticões. Variantes: remar com mar bravo, em círculos; os Traquinas remam de braços cruzados, só com os pés presos. Séries: 4 × 10 remadas.',
    desenho: desenho('quadrado', [
      [
        m(-5, 4), m(-5, 7.2), b(-3, 5.6), m(0, 5.4), m(0, 8.6), b(2, 7), m(5, 4), m(5, 7.2), b(7, 5.6),
        l('move', -5, 3.6, -5, 1.8), l('move', 0, 5, 0, 3.2), l('move', 5, 3.6, 5, 1.8),
        nota(0, 12, 'Um deita-se, outro puxa'),
      ],
      [
        m(-5, 2.6), m(-5, 7.2), b(-3, 5.6), m(0, 4), m(0, 8.6), b(2, 7), m(5, 2.6), m(5, 7.2), b(7, 5.6),
        l('move', -5, 7.6, -5, 9.4), l('move', 0, 9, 0, 10.8), l('move', 5, 7.6, 5, 9.4),
      ],
    ]),
  }),
  ex({
    id: 'base-pvc-27',
    nome: 'Dá cá mais cinco, de joelhos',
    categoria: 'preventivo',
    subcategoria: 'Membro superior',
    fase: 'iniciacao',
    escalaoMin: 'Sub-5',
    escalaoMax: 'Sub-9',
    duracaoMin: 5,
    intensidade: 2,
    material: 'Nenhum',
    descricao:
      'Objetivo: segurar o corpo com um braço só. Organização: pares de gatas, frente a frente, a um braço de distância. Regras: levantam os dois uma mão, dão uma palma a meio caminho e pousam-na; depois é a vez da outra. Vão devagar, como se tivessem um copo de água nas costas. Às oito palmas sentam-se, descansam e dizem se entornaram alguma. Pontos-chave: barriga firme, anca sem rodar, olhar para o chão entre as mãos. Variantes: fechar os olhos antes da palma; os Traquinas levantam os joelhos do chão. Séries: 4 × 8 palmas.',
    desenho: desenho('quadrado', [
      [
        m(-5, 2.8), m(-5, 9.4), m(0, 2.8), m(0, 9.4), m(5, 2.8), m(5, 9.4), nota(0, 12.2, 'De gatas, frente a frente'),
      ],
      [
        m(-5, 2.8), m(-5, 9.4), m(0, 2.8), m(0, 9.4), m(5, 2.8), m(5, 9.4), nota(0, 12.2, 'Uma palma a meio'),
        l('move', -4.7, 3.2, -4.7, 5.7), l('move', -4.7, 9, -4.7, 6.5), l('move', 0.3, 3.2, 0.3, 5.7),
        l('move', 0.3, 9, 0.3, 6.5), l('move', 5.3, 3.2, 5.3, 5.7), l('move', 5.3, 9, 5.3, 6.5),
      ],
    ]),
  }),
  ex({
    id: 'base-pvc-28',
    nome: 'Espreitar por cima do muro',
    categoria: 'preventivo',
    subcategoria: 'Membro inferior e pés',
    fase: 'iniciacao',
    escalaoMin: 'Sub-5',
    escalaoMax: 'Sub-9',
    duracaoMin: 5,
    intensidade: 2,
    material: '6 cones (muro)',
    descricao:
      'Objetivo: subir às pontas dos pés com força. Organização: todos lado a lado diante de um muro de cones, cada um com uma janela livre ao lado. Regras: há um segredo do outro lado! Sobe-se devagar às pontas dos pés, espreita-se dois segundos e desce-se sem barulho, para o cão não acordar. Depois dá-se um passo para o lado e espreita-se pela outra janela. Quem viu alguma coisa conta no fim. Pontos-chave: subir direito e não para a frente, dedos grandes a empurrar, descer a contar até três. Variantes: mãos atrás das costas; os Traquinas espreitam num pé só. Séries: 3 × 8 espreitadelas.',
    desenho: desenho('quadrado', [
      [
        c(-6.5, 4), c(-3.9, 4), c(-1.3, 4), c(1.3, 4), c(3.9, 4), c(6.5, 4), m(-6.5, 7), m(-1.3, 7), m(3.9, 7),
        nota(0, 10.4, 'Pontas dos pés, dois segundos'),
      ],
      [
        c(-6.5, 4), c(-3.9, 4), c(-1.3, 4), c(1.3, 4), c(3.9, 4), c(6.5, 4), m(-6.5, 7), m(-1.3, 7), m(3.9, 7),
        l('move', -6.1, 7, -3.9, 7), l('move', -0.9, 7, 1.3, 7), l('move', 4.3, 7, 6.5, 7),
        nota(0, 10.4, 'Um passo para a outra janela'),
      ],
    ]),
  }),
  ex({
    id: 'base-pvc-29',
    nome: 'O escaravelho de barriga para o ar',
    categoria: 'preventivo',
    subcategoria: 'Core e tronco',
    fase: 'iniciacao',
    escalaoMin: 'Sub-5',
    escalaoMax: 'Sub-9',
    duracaoMin: 5,
    intensidade: 2,
    material: 'Nenhum',
    descricao:
      'Objetivo: mexer braços e pernas com as costas quietas. Organização: uma roda de escaravelhos deitados de costas, patas para o ar. Regras: o escaravelho estica muito devagar um braço para trás e a perna contrária para a frente, sem tocarem no chão, e volta a encolher-se. Depois troca. Ao fim de oito patas esticadas rebola para um lado e para o outro, até conseguir virar-se, e descansa. Pontos-chave: costas coladas à relva, soprar ao esticar, não ter pressa. Variantes: só as pernas; os Traquinas ficam três segundos com a pata esticada. Séries: 4 × 8 patas.',
    desenho: desenho('quadrado', [
      [
        m(-4.4, 2.6), m(4.4, 2.6), m(7, 6.6), m(4.4, 10.6), m(-4.4, 10.6), m(-7, 6.6), nota(0, 6.6, 'Patas para o ar'),
      ],
      [
        m(-4.4, 2.6), m(4.4, 2.6), m(7, 6.6), m(4.4, 10.6), m(-4.4, 10.6), m(-7, 6.6), nota(0, 5.8, 'Estica um braço'),
        nota(0, 7.6, 'e a perna contrária'),
      ],
    ]),
  }),
  ex({
    id: 'base-pvc-30',
    nome: 'A mesa que anda com o prato',
    categoria: 'preventivo',
    subcategoria: 'Core e tronco',
    fase: 'iniciacao',
    escalaoMin: 'Sub-5',
    escalaoMax: 'Sub-9',
    duracaoMin: 5,
    intensidade: 1,
    material: '1 cone baixo por criança (prato), 2 cones',
    descricao:
      'Objetivo: manter as costas direitas a andar de gatas. Organização: as mesas partem de longe, em meia-lua, e a cozinha fica entre dois cones. Regras: anda-se de gatas, devagarinho, com um cone deitado em cima das costas. Se o prato cai, põe-se outra vez e continua-se do mesmo sítio. Na cozinha o treinador diz o que é o jantar e cada mesa volta a pé ao princípio. Pontos-chave: barriga para dentro, uma mão e um joelho de cada vez, cabeça na linha das costas. Variantes: ir de marcha atrás; os Traquinas andam com os joelhos a um palmo do chão. Séries: 5 jantares.',
    desenho: desenho('quadrado', [
      [
        c(-2, 1), c(2, 1), m(-7, 6), m(-4.4, 9.4), m(0, 11), m(4.4, 9.4), m(7, 6),
        l('move', -6.7, 5.7, -3.6, 3.4), l('move', -4.2, 9, -2.4, 5.6), l('move', 0, 10.6, 0, 6.6),
        l('move', 4.2, 9, 2.4, 5.6), l('move', 6.7, 5.7, 3.6, 3.4),
      ],
      [
        c(-2, 1), c(2, 1), m(-3.4, 3.2), m(-2.3, 5.8), m(0, 7), m(2.3, 5.8), m(3.4, 3.2),
        nota(0, 11, 'O prato chegou à cozinha?'),
      ],
    ]),
  }),
  ex({
    id: 'base-pvc-31',
    nome: 'O paraquedista aterra no colchão',
    categoria: 'preventivo',
    subcategoria: 'Membro inferior e pés',
    fase: 'iniciacao',
    escalaoMin: 'Sub-5',
    escalaoMax: 'Sub-9',
    duracaoMin: 5,
    intensidade: 2,
    material: '2 colchões, 2 cones',
    descricao:
      'Objetivo: amortecer uma queda com as duas pernas. Organização: dois colchões que não escorreguem, com três paraquedistas no máximo em cada fila. Regras: três passos de corrida, um salto baixinho a dois pés e aterragem no meio do colchão. Dobram-se os joelhos e fica-se quieto três segundos, até o paraquedas fechar. Depois sai-se pelo lado e volta-se por fora do cone. Pontos-chave: cair com os pés afastados, joelhos por cima dos pés, nenhum barulho. Variantes: aterrar virado para o lado; os Traquinas dizem em pleno ar o nome de um país. Séries: 8 saltos.',
    desenho: desenho('quadrado', [
      [
        col(-3.4, 6.5), col(3.4, 6.5), c(-7, 4), c(7, 4), m(-3.4, 1.4), m(3.4, 1.4),
        l('move', -3.4, 1.8, -3.4, 4.2), l('move', -3.4, 4.2, -3.4, 6.4), l('move', 3.4, 1.8, 3.4, 4.2),
        l('move', 3.4, 4.2, 3.4, 6.4),
      ],
      [
        col(-3.4, 6.5), col(3.4, 6.5), c(-7, 4), c(7, 4), m(-3.4, 6.4), m(3.4, 6.4),
        nota(0, 11.6, 'Quieto até o paraquedas fechar'),
        l('move', -3.8, 6.8, -7.4, 7.4), l('move', -7.4, 7.4, -7.8, 1.6), l('move', 3.8, 6.8, 7.4, 7.4),
        l('move', 7.4, 7.4, 7.8, 1.6),
      ],
    ]),
  }),
  ex({
    id: 'base-pvc-32',
    nome: 'Num pé, em cima do colchão',
    categoria: 'preventivo',
    subcategoria: 'Propriocepção e controlo',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-11',
    duracaoMin: 8,
    intensidade: 3,
    material: '2 colchões, 1 bola por par',
    descricao:
      'Objetivo: estabilizar o tornozelo numa superfície mole. Organização: pares a 3 m, um com a bola nas mãos e o outro numa só perna em cima do colchão; quem não tem colchão faz o mesmo na relva e troca a meio. Regras: a bola vem pelo ar, ora à direita ora à esquerda, sempre ao alcance das mãos. Agarra-se, fica-se dois segundos firme e devolve-se. Seis bolas e muda a perna; doze e trocam de tarefa. Quem pousa o pé repete essa bola. Pontos-chave: joelho dobrado e na linha do pé, tronco quieto, mãos à frente. Variantes: devolver com o pé livre; quem lança finge um lado. Séries: 3 × 6 bolas por perna.',
    desenho: desenho('quadrado', [
      [
        col(-4, 3.4), col(4, 3.4), m(-4, 3.4), m(4, 3.4), m(-4, 10.4), b(-4, 9.3), m(4, 10.4), b(4, 9.3),
        l('pass', -4, 9.3, -5.6, 4.4), l('pass', 4, 9.3, 2.4, 4.4),
      ],
      [
        col(-4, 3.4), col(4, 3.4), m(-4, 3.4), b(-5.4, 4.2), m(4, 3.4), b(2.6, 4.2), m(-4, 10.4), m(4, 10.4),
        l('pass', -5.4, 4.2, -4, 9.2), l('pass', 2.6, 4.2, 4, 9.2), nota(0, 12.6, 'Agarra e fica dois segundos'),
      ],
    ]),
  }),
  ex({
    id: 'base-pvc-33',
    nome: 'Aperta o limão com os joelhos',
    categoria: 'preventivo',
    subcategoria: 'Membro inferior e pés',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-11',
    duracaoMin: 6,
    intensidade: 2,
    material: '1 bola por jogador',
    descricao:
      'Objetivo: fortalecer a parte de dentro das coxas. Organização: deitados de costas em duas filas, joelhos dobrados, pés no chão e a bola entre os joelhos. Regras: espreme-se o limão durante cinco segundos, cada vez com mais força, e larga-se durante três sem o deixar cair. O treinador prova o sumo e diz se ainda está azedo. A meio levanta-se a anca e espreme-se lá em cima. Pontos-chave: apertar aos poucos, continuar a respirar, pés paralelos. Variantes: bola entre os tornozelos, de pernas esticadas; espremer sentado, com as mãos atrás. Séries: 3 × 8 apertos.',
    desenho: desenho('quadrado', [
      [
        m(-5, 3.4), b(-5, 4.8), m(0, 3.4), b(0, 4.8), m(5, 3.4), b(5, 4.8), m(-2.5, 8.6), b(-2.5, 10), m(2.5, 8.6),
        b(2.5, 10),
        nota(0, 6.6, 'Espreme o limão: cinco'),
      ],
      [
        m(-5, 3.2), b(-5, 4.6), m(0, 3.2), b(0, 4.6), m(5, 3.2), b(5, 4.6), m(-2.5, 8.4), b(-2.5, 9.8), m(2.5, 8.4),
        b(2.5, 9.8),
        nota(0, 6.6, 'Agora com a anca no ar'),
      ],
    ]),
  }),
  ex({
    id: 'base-pvc-34',
    nome: 'Braço e perna contrários',
    categoria: 'preventivo',
    subcategoria: 'Core e tronco',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-11',
    duracaoMin: 6,
    intensidade: 3,
    material: 'Nenhum',
    descricao:
      'Objetivo: impedir que a bacia rode. Organização: pares; um de gatas e o outro, de joelhos ao lado, a conferir. Regras: estica-se um braço para a frente e a perna contrária para trás, como uma seta, e segura-se cinco segundos. O colega põe uma mão aberta por cima da anca, sem tocar, e diz se ela lhe foge. Seis vezes para cada lado e trocam de papel. Pontos-chave: calcanhar a empurrar para trás, polegar para cima, umbigo para dentro. Variantes: juntar cotovelo e joelho por baixo da barriga; desenhar um quadrado pequeno com a mão. Séries: 2 × 6 por lado.',
    desenho: desenho('quadrado', [
      [
        m(-5.4, 3.6), m(-2.8, 3.6), m(2.8, 3.6), m(5.4, 3.6), m(-5.4, 9.6), m(-2.8, 9.6), m(2.8, 9.6), m(5.4, 9.6),
        nota(0, 6.6, 'Braço à frente, perna atrás'),
      ],
      [
        m(-5.4, 3.6), m(-2.8, 3.6), m(2.8, 3.6), m(5.4, 3.6), m(-5.4, 9.6), m(-2.8, 9.6), m(2.8, 9.6), m(5.4, 9.6),
        nota(0, 6.6, 'O colega confere a anca'),
      ],
    ]),
  }),
  ex({
    id: 'base-pvc-35',
    nome: 'Planta o pé e sai a 90 graus',
    categoria: 'preventivo',
    subcategoria: 'Membro inferior e pés',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-11',
    duracaoMin: 8,
    intensidade: 3,
    material: '6 cones',
    descricao:
      'Objetivo: mudar de direção com o joelho protegido. Organização: dois percursos em L, de costas um para o outro, com um cone em cada ponta e outro na viragem; quem acaba num começa no outro. Regras: corre-se 5 m a meia velocidade. Na viragem baixa-se a anca, pousa-se o pé de fora com o joelho bem alinhado e sai-se para o lado com três passos fortes. Só se acelera quando o treinador gostar da travagem. Pontos-chave: passos curtos antes do cone, pé pousado por inteiro, ombros já virados para a saída. Variantes: um colega parado na viragem faz de defesa; chegar mais depressa. Séries: 3 × 4 viragens por perna.',
    desenho: desenho('quadrado', [
      [
        c(-1.2, 12), c(1.2, 12), c(-1.2, 3.4), c(1.2, 3.4), c(-7.4, 4.6), c(7.4, 4.6), m(-2.8, 11), m(2.8, 11),
        l('move', -2.8, 10.6, -2.8, 5.2), l('move', 2.8, 10.6, 2.8, 5.2),
      ],
      [
        c(-1.2, 12), c(1.2, 12), c(-1.2, 3.4), c(1.2, 3.4), c(-7.4, 4.6), c(7.4, 4.6), m(-2.8, 4.8), m(2.8, 4.8),
        l('move', -3.2, 4.8, -6.4, 4.8), l('move', 3.2, 4.8, 6.4, 4.8), nota(0, 8.4, 'Anca baixa, pé de fora'),
      ],
    ]),
  }),
  ex({
    id: 'base-pvc-36',
    nome: 'O avião apanha o cone',
    categoria: 'preventivo',
    subcategoria: 'Propriocepção e controlo',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-11',
    duracaoMin: 6,
    intensidade: 2,
    material: '3 cones por par',
    descricao:
      'Objetivo: inclinar o corpo numa perna sem rodar a anca. Organização: pares; o avião tem à frente três cones em arco, do mais perto ao mais longe, e o colega é a torre de controlo. Regras: a torre aponta um cone. De pé numa perna, o avião inclina-se para a frente, sobe a outra perna atrás e toca no cone. Volta acima antes da ordem seguinte. O último só se pede se os outros dois saíram firmes. Pontos-chave: costas compridas, joelho de apoio um pouco dobrado, os dois bolsos dos calções virados para o chão. Variantes: tocar com a mão contrária; três cones seguidos sem pousar o pé. Séries: 2 × 6 voos por perna.',
    desenho: desenho('quadrado', [
      [
        c(-6.8, 6.4), c(-4, 5), c(-1.4, 3.8), m(-4, 9.4), m(-5.4, 1.8),
        c(1.4, 6.4), c(4.2, 5), c(6.8, 3.8), m(4.2, 9.4), m(2.8, 1.8), nota(0, 12.4, 'A torre escolhe o cone'),
      ],
      [
        c(-6.8, 6.4), c(-4, 5), c(-1.4, 3.8), m(-4, 9.4), m(-5.4, 1.8),
        c(1.4, 6.4), c(4.2, 5), c(6.8, 3.8), m(4.2, 9.4), m(2.8, 1.8), nota(0, 12.4, 'Asas direitas, anca quieta'),
        l('move', -4, 8.8, -4, 6.2), l('move', 4.4, 8.8, 6, 5.2),
      ],
    ]),
  }),
];
