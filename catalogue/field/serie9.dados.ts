/*
 * Holds a fixed set of Portuguese field exercises for young players, first jumping and landing
 * ('pliometria'), then strength ('forca'). Each entry pairs metadata and a coaching text with a
 * drawing written as two frames, the set-up or first action and then what follows it. Everything
 * is literal data passed through the imported authoring helpers while the module loads, so a
 * helper that throws would stop the import itself. Nothing is computed from one entry to the next,
 * so an exercise can be edited alone, provided its text, material and both frames keep telling the
 * same story.
 */
import { ar, b, ba, c, col, cx, desenho, esc, ex, grupo, l, m, nota, tr } from '../diagrama/autoria';
import type { ExercicioDeCampo } from './exerciciosDeCampo';

/**
 * Ids run base-plc-1 to 20, then base-frc-1 to 15, without repeats; keep new ones unique. Frames
 * share nothing, so fixed equipment is written out in both and moving it means editing both.
 * Movement shows as changed coordinates: in base-plc-4, m(-6, 2.6) becomes m(-6, 6.5), matching
 * ar(-6, 6.5), so the jump ends in the hoop. Coordinates centre x on 0 (about -7.6 to 7.6) and
 * keep y positive, up to 12.8. Letters quoted in a description, like S and O in base-plc-9, must
 * match the drawing's labels. grupo() is spread because it supplies several elements. readonly
 * blocks array changes only at compile time.
 */
export const CAMPO_BASE_9: readonly ExercicioDeCampo[] = [
  ex({
    id: 'base-plc-1',
    nome: 'Colher a maçã mais alta',
    categoria: 'pliometria',
    subcategoria: 'Impulsão vertical',
    fase: 'iniciacao',
    escalaoMin: 'Sub-7',
    escalaoMax: 'Sub-11',
    duracaoMin: 5,
    intensidade: 2,
    material: '1 bola por grupo (maçã)',
    descricao:
      'Objetivo: saltar a dois pés para cima e cair sem barulho. Organização: quatro jogadores à volta de uma macieira, que é o treinador ou outro adulto, com a bola acima das cabeças deles. Regras: à vez, dá-se um passo, salta-se e toca-se na maçã com as duas mãos. Ao fim de três colheitas ela sobe um palmo. Pontos-chave: braços de trás para cima, olhos na maçã, joelhos moles na queda. Variantes: tocar só com a mão mais fraca; os Benjamins batem uma palma antes de lhe chegar. Séries: 3 × 5 saltos cada um.',
    desenho: desenho('quadrado', [
      [
        tr(0, 6), b(0, 4.5), m(-5.4, 3), m(5.4, 3), m(-5.4, 9.6), m(5.4, 9.6),
        l('move', -5, 3.2, -2.8, 4.6), l('move', 5, 3.2, 2.8, 4.6),
        l('move', -5, 9.4, -2.8, 7.8), l('move', 5, 9.4, 2.8, 7.8),
      ],
      [
        tr(0, 6), b(0, 4.5), m(-2.8, 4.6), m(2.8, 4.6), m(-2.8, 7.8), m(2.8, 7.8),
        nota(0, 11.4, 'Duas mãos na maçã, queda mole'),
      ],
    ]),
  }),
  ex({
    id: 'base-plc-2',
    nome: 'O riacho que se salta de lado',
    categoria: 'pliometria',
    subcategoria: 'Impulsão lateral',
    fase: 'iniciacao',
    escalaoMin: 'Sub-7',
    escalaoMax: 'Sub-11',
    duracaoMin: 5,
    intensidade: 2,
    material: 'Cones para 2 linhas',
    descricao:
      'Objetivo: saltar para o lado e equilibrar o corpo na chegada. Organização: duas linhas de cones a 40 cm uma da outra são as margens de um riacho. Regras: de lado para a água, salta-se a pés juntos para a outra margem, espera-se até o corpo parar e salta-se de volta. Quem se molha sacode os pés e segue. Pontos-chave: joelhos a apontar em frente, empurrar com os dois pés, tronco por cima da anca. Variantes: riacho mais largo; bater palmas a meio do salto. Séries: 4 × 6 saltos, com meio minuto de descanso.',
    desenho: desenho('quadrado', [
      [
        c(-1, 1), c(1, 1), c(-1, 4.1), c(1, 4.1), c(-1, 7.1), c(1, 7.1), c(-1, 10.1), c(1, 10.1),
        m(-3.4, 2.6), m(3.4, 5.6), m(-3.4, 8.6),
        l('move', -3, 2.6, 3, 2.6), l('move', 3, 5.6, -3, 5.6), l('move', -3, 8.6, 3, 8.6),
      ],
      [
        c(-1, 1), c(1, 1), c(-1, 4.1), c(1, 4.1), c(-1, 7.1), c(1, 7.1), c(-1, 10.1), c(1, 10.1),
        m(3.4, 2.6), m(-3.4, 5.6), m(3.4, 8.6), nota(0, 12.4, 'Parar na margem antes de voltar'),
      ],
    ]),
  }),
  ex({
    id: 'base-plc-3',
    nome: 'Corda que ninguém vê',
    categoria: 'pliometria',
    subcategoria: 'Pliometria reativa e intensiva',
    fase: 'iniciacao',
    escalaoMin: 'Sub-7',
    escalaoMax: 'Sub-11',
    duracaoMin: 5,
    intensidade: 2,
    material: 'Nenhum (ou 1 corda por jogador)',
    descricao:
      'Objetivo: saltitar com tornozelos de mola. Organização: duas filas desencontradas, com espaço para a corda rodar. Regras: cada um pega numa corda imaginária e roda-a com os punhos. Primeiro passam os dois pés, depois um de cada vez, como quem corre no lugar. Quem tropeçar na corda ri-se e recomeça. Pontos-chave: saltos de um dedo de altura, calcanhares quase sem tocar, ombros descidos. Variantes: rodar a corda para trás; corda dupla, a saltar um pouco mais alto. Séries: 8 × 15 segundos, com 20 de descanso.',
    desenho: desenho('quadrado', [
      [...grupo(), nota(0, 6.6, 'A corda passa: dois pés juntos')],
      [...grupo(-0.2), nota(0, 6.6, 'Agora um pé de cada vez')],
    ]),
  }),
  ex({
    id: 'base-plc-4',
    nome: 'Salta para o arco e fica de pedra',
    categoria: 'pliometria',
    subcategoria: 'Aterragem e controlo',
    fase: 'iniciacao',
    escalaoMin: 'Sub-7',
    escalaoMax: 'Sub-11',
    duracaoMin: 6,
    intensidade: 2,
    material: '4 arcos planos',
    descricao:
      'Objetivo: aterrar em equilíbrio e segurar a posição. Organização: quatro arcos que não escorreguem, lado a lado, um jogador à frente de cada um e um colega a ver. Regras: salto curto a pés juntos para dentro do arco e três segundos quieto como uma pedra. O colega dá um ponto se não houve barulho e outro se os pés não mexeram. Trocam a cada três saltos. Pontos-chave: dobrar tornozelos, joelhos e anca, pés à largura dos ombros, olhar em frente. Variantes: partir de lado; fechar os olhos já parado. Séries: 4 × 3 saltos cada um.',
    desenho: desenho('quadrado', [
      [
        ar(-6, 6.5), ar(-2, 6.5), ar(2, 6.5), ar(6, 6.5), m(-6, 2.6), m(-2, 2.6), m(2, 2.6), m(6, 2.6),
        l('move', -6, 3, -6, 6), l('move', -2, 3, -2, 6), l('move', 2, 3, 2, 6), l('move', 6, 3, 6, 6),
      ],
      [
        ar(-6, 6.5), ar(-2, 6.5), ar(2, 6.5), ar(6, 6.5), m(-6, 6.5), m(-2, 6.5), m(2, 6.5), m(6, 6.5),
        nota(0, 9.8, 'Três segundos sem mexer os pés'),
      ],
    ]),
  }),
  ex({
    id: 'base-plc-5',
    nome: 'Quatro barreiras a pés juntos',
    categoria: 'pliometria',
    subcategoria: 'Impulsão vertical',
    fase: 'iniciacao',
    escalaoMin: 'Sub-7',
    escalaoMax: 'Sub-11',
    duracaoMin: 6,
    intensidade: 3,
    material: '8 barreiras baixas que caem ao toque (15 cm)',
    descricao:
      'Objetivo: ligar vários saltos verticais sem perder a postura. Organização: duas filas com quatro barreiras que caiam ao toque, a um passo largo umas das outras. Regras: salta-se a primeira a pés juntos e para-se; as outras três são seguidas, com um só toque no chão entre elas. Regressa-se a andar por fora. Pontos-chave: puxar os joelhos para cima, cair na parte da frente do pé, braços a subir com o salto. Variantes: parar depois de cada barreira; os Benjamins fazem as quatro sem paragem. Séries: 5 passagens, uma por minuto.',
    desenho: desenho('quadrado', [
      [
        ba(-3, 3.5), ba(-3, 5.5), ba(-3, 7.5), ba(-3, 9.5), ba(3, 3.5), ba(3, 5.5), ba(3, 7.5), ba(3, 9.5),
        m(-3, 1.4), m(3, 1.4), l('move', -3, 1.8, -3, 4.5), l('move', 3, 1.8, 3, 4.5),
      ],
      [
        ba(-3, 3.5), ba(-3, 5.5), ba(-3, 7.5), ba(-3, 9.5), ba(3, 3.5), ba(3, 5.5), ba(3, 7.5), ba(3, 9.5),
        m(-3, 4.6), m(3, 4.6), l('move', -3, 5, -3, 10.6), l('move', 3, 5, 3, 10.6),
        nota(0, 12.4, 'As três últimas sem parar'),
      ],
    ]),
  }),
  ex({
    id: 'base-plc-6',
    nome: 'Meia-volta por cima do cone',
    categoria: 'pliometria',
    subcategoria: 'Impulsão vertical',
    fase: 'iniciacao',
    escalaoMin: 'Sub-7',
    escalaoMax: 'Sub-11',
    duracaoMin: 5,
    intensidade: 3,
    material: '1 cone baixo por jogador',
    descricao:
      'Objetivo: rodar no ar e cair em equilíbrio. Organização: cada jogador de pé, de frente para um cone muito baixo, longe dos vizinhos. Regras: salta-se por cima do cone e roda-se meia-volta no ar, para cair do outro lado a olhar de novo para ele. Só se repete quando o corpo já não abana. Pontos-chave: subir primeiro e rodar depois, braços junto ao peito, cair nos dois pés ao mesmo tempo. Variantes: um quarto de volta ao lado do cone; rodar sempre para o lado mais difícil. Séries: 3 × 5 saltos, com meio minuto de pausa.',
    desenho: desenho('quadrado', [
      [
        c(-5, 3.8), c(0, 5.6), c(5, 7.4), m(-5, 1.4), m(0, 3.2), m(5, 5),
        l('move', -5, 1.8, -5, 5.8), l('move', 0, 3.6, 0, 7.6), l('move', 5, 5.4, 5, 9.4),
      ],
      [
        c(-5, 3.8), c(0, 5.6), c(5, 7.4), m(-5, 6.2), m(0, 8), m(5, 9.8),
        nota(0, 12.4, 'Do outro lado, a olhar para o cone'),
      ],
    ]),
  }),
  ex({
    id: 'base-plc-7',
    nome: 'Pipoca pequena, média e grande',
    categoria: 'pliometria',
    subcategoria: 'Impulsão vertical',
    fase: 'iniciacao',
    escalaoMin: 'Sub-7',
    escalaoMax: 'Sub-11',
    duracaoMin: 6,
    intensidade: 2,
    material: '4 cones (tacho)',
    descricao:
      'Objetivo: regular a força do salto. Organização: cinco ou seis milhos dentro do tacho, um quadrado de 4 m, sem se tocarem. Regras: o treinador acende o lume. Lume brando, saltinhos; lume médio, saltos maiores; quando ele tira a tampa, cada pipoca salta para fora do tacho pelo lado que tem livre. Pontos-chave: dobrar mais as pernas para subir mais, cair sempre macio, ver onde está o vizinho. Variantes: milho teimoso, que fica quieto até ser tocado; pipoca com caramelo, que cola três segundos ao chão. Séries: 4 tachos de 10 saltos, com um minuto a arrefecer.',
    desenho: desenho('quadrado', [
      [
        c(-4, 2.6), c(4, 2.6), c(4, 10.4), c(-4, 10.4),
        m(0, 4.2), m(2.6, 6.2), m(1.5, 9), m(-1.5, 9), m(-2.6, 6.2),
        l('move', 0, 3.8, 0, 1.6), l('move', 3, 6.2, 6.4, 5.4), l('move', 1.6, 9.4, 1.7, 11.8),
        l('move', -1.6, 9.4, -1.7, 11.8), l('move', -3, 6.2, -6.4, 5.4),
      ],
      [
        c(-4, 2.6), c(4, 2.6), c(4, 10.4), c(-4, 10.4),
        m(0, 1.4), m(6.6, 5.4), m(1.7, 12), m(-1.7, 12), m(-6.6, 5.4), nota(0, 7, '«Tirei a tampa!»'),
      ],
    ]),
  }),
  ex({
    id: 'base-plc-8',
    nome: 'Escada aos saltos: dentro e fora',
    categoria: 'pliometria',
    subcategoria: 'Pliometria reativa e intensiva',
    fase: 'iniciacao',
    escalaoMin: 'Sub-7',
    escalaoMax: 'Sub-11',
    duracaoMin: 6,
    intensidade: 3,
    material: 'Escada de coordenação',
    descricao:
      'Objetivo: abrir e fechar as pernas com contactos rápidos. Organização: uma escada para cada seis; entra-se por uma ponta e volta-se a passo pelo lado. Regras: dois pés dentro de um espaço, dois pés fora, e avança-se para o seguinte. Quando o da frente chega a meio, entra outro. Pontos-chave: saltos rasteiros, joelhos a abrir com os pés, ritmo igual do princípio ao fim. Variantes: um pé dentro e o outro fora; duas vezes dentro e uma vez fora. Séries: 2 × 5 passagens, um minuto de pausa.',
    desenho: desenho('quadrado', [
      [esc(0, 5), m(-6.6, 5), m(6.2, 9.6), l('move', -6.2, 5, -0.4, 5), l('move', 5.8, 9.6, -1.4, 9.6)],
      [
        esc(0, 5), m(0, 5), m(-1.8, 9.6),
        l('move', 0.4, 5, 6.4, 5), l('move', -2.2, 9.6, -6.4, 7.4), nota(0, 1.4, 'Dentro, fora, dentro, fora'),
      ],
    ]),
  }),
  ex({
    id: 'base-plc-9',
    nome: 'Descer do degrau sem barulho',
    categoria: 'pliometria',
    subcategoria: 'Aterragem e controlo',
    fase: 'iniciacao',
    escalaoMin: 'Sub-7',
    escalaoMax: 'Sub-11',
    duracaoMin: 5,
    intensidade: 2,
    material: '2 caixotes firmes (20 cm)',
    descricao:
      'Objetivo: amortecer uma queda pequena com as duas pernas. Organização: pares; «S» em pé no caixote e «O» ao lado, de olhos fechados, a ouvir. Regras: S dá um passo para fora do caixote e cai nos dois pés ao mesmo tempo. «O» levanta o polegar se não ouviu nada. Ao fim de seis trocam. Pontos-chave: passo em frente e não salto para cima, joelhos alinhados com os pés, sentar um pouco a anca. Variantes: cair sobre uma linha; ficar dois segundos em baixo antes de subir o tronco. Séries: 2 × 6 descidas cada um.',
    desenho: desenho('quadrado', [
      [
        cx(-3, 3.6), cx(3, 3.6), m(-3, 2.2, 'S'), m(3, 2.2, 'S'), m(-6.4, 7.6, 'O'), m(6.4, 7.6, 'O'),
        l('move', -3, 2.6, -3, 7.2), l('move', 3, 2.6, 3, 7.2),
      ],
      [
        cx(-3, 3.6), cx(3, 3.6), m(-3, 7.6, 'S'), m(3, 7.6, 'S'), m(-6.4, 7.6, 'O'), m(6.4, 7.6, 'O'),
        nota(0, 11, 'Ninguém ouviu? Polegar no ar'),
      ],
    ]),
  }),
  ex({
    id: 'base-plc-10',
    nome: 'O eco dos tornozelos',
    categoria: 'pliometria',
    subcategoria: 'Pliometria reativa e intensiva',
    fase: 'iniciacao',
    escalaoMin: 'Sub-7',
    escalaoMax: 'Sub-11',
    duracaoMin: 4,
    intensidade: 2,
    material: 'Nenhum',
    descricao:
      'Objetivo: usar os tornozelos como molas. Organização: pares frente a frente, a três passos um do outro. Regras: o primeiro inventa um ritmo com saltinhos, por exemplo dois lentos e três rápidos. O colega ouve e devolve-o igual, como o eco numa gruta. Ao terceiro eco certo dão um passo em frente e trocam. Pontos-chave: pernas quase esticadas, calcanhares leves, ouvir os pés do outro. Variantes: de costas um para o outro, só de ouvido; saltinhos para os lados. Séries: 3 ritmos cada um.',
    desenho: desenho('quadrado', [
      [m(-5, 3.4), m(0, 3.4), m(5, 3.4), m(-5, 9.6), m(0, 9.6), m(5, 9.6), nota(0, 6.6, 'Um inventa o ritmo dos pés')],
      [
        m(-5, 3.8),
        m(0, 3.8),
        m(5, 3.8),
        m(-5, 9.2),
        m(0, 9.2),
        m(5, 9.2),
        nota(0, 6.6, 'O outro devolve-o como um eco'),
      ],
    ]),
  }),
  ex({
    id: 'base-plc-11',
    nome: 'Sai com um pé, chega com o outro',
    categoria: 'pliometria',
    subcategoria: 'Aterragem e controlo',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-13',
    duracaoMin: 8,
    intensidade: 3,
    material: 'Cones',
    descricao:
      'Objetivo: aterrar numa só perna com o joelho bem colocado. Organização: uma linha de cones baixos; dois de cada vez, a dois passos dela e longe um do outro. Regras: impulso num pé, voo por cima da linha e chegada no pé contrário. Contam-se três segundos sem pousar o outro e volta-se da mesma forma. Pontos-chave: joelho por cima dos dedos e nunca para dentro, anca atrás, braços a ajudar. Variantes: com um passo de balanço; os Infantis saltam em diagonal mais comprida. Séries: 3 × 4 saltos por perna, um minuto de pausa.',
    desenho: desenho('quadrado', [
      [
        c(-6.8, 6.5), c(-2.3, 6.5), c(2.3, 6.5), c(6.8, 6.5), m(-2.6, 3), m(2.6, 3),
        l('move', -2.8, 3.4, -5, 9.4), l('move', 2.8, 3.4, 5, 9.4),
      ],
      [
        c(-6.8, 6.5), c(-2.3, 6.5), c(2.3, 6.5), c(6.8, 6.5), m(-5, 9.8), m(5, 9.8),
        l('move', -4.8, 9.4, -2.6, 3.4), l('move', 4.8, 9.4, 2.6, 3.4), nota(0, 12.6, 'Três segundos num pé e volta'),
      ],
    ]),
  }),
  ex({
    id: 'base-plc-12',
    nome: 'O patinador entre os cones',
    categoria: 'pliometria',
    subcategoria: 'Impulsão lateral',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-13',
    duracaoMin: 8,
    intensidade: 3,
    material: '4 cones',
    descricao:
      'Objetivo: empurrar o chão para o lado com uma perna e travar com a outra. Organização: quatro cones desencontrados, dois de cada lado de um corredor com pouco mais de 1 m. Regras: de cone em cone, sempre para a frente, o patinador salta de uma perna para a outra e fica dois segundos baixo em cada chegada. Parte um quando o anterior vai no terceiro cone. Pontos-chave: pé de apoio inteiro no gelo, nariz por cima do joelho, perna livre cruzada atrás. Variantes: tocar no cone com a mão contrária; sem paragem. Séries: 3 × 3 passagens, um minuto de pausa.',
    desenho: desenho('quadrado', [
      [c(6.8, 4), c(-6.8, 6.4), c(6.8, 8.8), c(-6.8, 11.2), m(-4.8, 1.6), l('move', -4.4, 1.7, 4.4, 4)],
      [
        c(6.8, 4), c(-6.8, 6.4), c(6.8, 8.8), c(-6.8, 11.2), m(4.8, 4), l('move', 4.8, 4, -4.8, 6.4),
        l('move', -4.8, 6.4, 4.8, 8.8), l('move', 4.8, 8.8, -4.8, 11.2), nota(0, 1.4, 'Baixo e quieto em cada chegada'),
      ],
    ]),
  }),
  ex({
    id: 'base-plc-13',
    nome: 'Subir ao caixote e sair a correr',
    categoria: 'pliometria',
    subcategoria: 'Pliometria reativa e intensiva',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-13',
    duracaoMin: 8,
    intensidade: 4,
    material: '2 caixotes firmes (30 cm), cones',
    descricao:
      'Objetivo: passar de um salto forte para uma corrida forte. Organização: duas faixas com um caixote a um passo da partida e um cone 10 m à frente. Regras: salto a dois pés para cima do caixote, um instante bem direito, descida com um passo e sprint até ao cone. Só quando os dois estão direitos lá em cima é que o treinador manda correr. Pontos-chave: pisar o caixote com o pé todo, descer sem saltar, primeiros passos curtos e inclinados. Variantes: partir já em cima do caixote; os Traquinas sobem um pé de cada vez. Séries: 6 repetições, uma por minuto.',
    desenho: desenho('quadrado', [
      [
        cx(-3.5, 4), cx(3.5, 4), c(-3.5, 10.5), c(3.5, 10.5), m(-3.5, 1.6), m(3.5, 1.6),
        l('move', -3.5, 2, -3.5, 3.6), l('move', 3.5, 2, 3.5, 3.6),
      ],
      [
        cx(-3.5, 4), cx(3.5, 4), c(-3.5, 10.5), c(3.5, 10.5), m(-3.5, 4), m(3.5, 4),
        l('move', -3.5, 4.4, -3.5, 10), l('move', 3.5, 4.4, 3.5, 10), nota(0, 12.6, 'Descer com um passo e a fundo'),
      ],
    ]),
  }),
  ex({
    id: 'base-plc-14',
    nome: 'Bate a tua marca',
    categoria: 'pliometria',
    subcategoria: 'Impulsão vertical',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-13',
    duracaoMin: 8,
    intensidade: 3,
    material: 'Cones',
    descricao:
      'Objetivo: saltar mais longe usando os braços. Organização: uma linha de partida com cones; cada jogador tem um colega ao lado, com outro cone na mão. Regras: braços atrás, salto para a frente a pés juntos e ficar onde se caiu. O colega põe o cone ao lado do calcanhar mais recuado. Nos saltos seguintes, cada um tenta passar a própria marca. Pontos-chave: balançar duas vezes, sair com o corpo inclinado, joelhos à frente na chegada. Variantes: somar a marca dos dois; três saltos ligados. Séries: 2 × 4 tentativas cada um.',
    desenho: desenho('quadrado', [
      [
        c(-4.6, 2.6), c(-1.4, 2.6), c(1.4, 2.6), c(4.6, 2.6), m(-3, 2.6), m(3, 2.6),
        l('move', -3, 3, -3, 8.8), l('move', 3, 3, 3, 8.8),
      ],
      [
        c(-4.6, 2.6), c(-1.4, 2.6), c(1.4, 2.6), c(4.6, 2.6), c(-1.6, 9.2), c(4.4, 9.2), m(-3, 9.2), m(3, 9.2),
        nota(0, 12.2, 'O cone guarda a tua marca'),
      ],
    ]),
  }),
  ex({
    id: 'base-plc-15',
    nome: 'Quantos dedos viste?',
    categoria: 'pliometria',
    subcategoria: 'Aterragem e controlo',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-13',
    duracaoMin: 6,
    intensidade: 3,
    material: 'Nenhum',
    descricao:
      'Objetivo: aterrar com a cabeça levantada. Organização: meia-lua virada para o treinador, todos a vê-lo bem. Regras: saltam no lugar quando ele bate palmas. Enquanto estão no ar, o treinador mostra alguns dedos e esconde-os logo. Só responde quem já tem os dois pés firmes. Pontos-chave: subir a direito, cair no sítio de onde se saiu, olhos fora do chão. Variantes: mostrar as duas mãos para somar; um jogador faz de treinador. Séries: 3 × 8 saltos, um minuto de pausa.',
    desenho: desenho('quadrado', [
      [
        tr(0, 0.8), m(-6, 3.6), m(-3.6, 6.6), m(0, 7.8), m(3.6, 6.6), m(6, 3.6),
        nota(0, 11, 'No ar: contar os dedos'),
      ],
      [
        tr(0, 0.8), m(-6, 3.4), m(-3.6, 6.4), m(0, 7.6), m(3.6, 6.4), m(6, 3.4),
        nota(0, 11, 'No chão, firme: dizer o número'),
      ],
    ]),
  }),
  ex({
    id: 'base-plc-16',
    nome: 'Correr aos saltos, joelho em cima',
    categoria: 'pliometria',
    subcategoria: 'Pliometria reativa e intensiva',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-13',
    duracaoMin: 6,
    intensidade: 3,
    material: 'Cones para 2 linhas',
    descricao:
      'Objetivo: ganhar impulso em cada passo da corrida. Organização: duas linhas a 15 m; partem três de cada vez, separados por um passo largo. Regras: corre-se a saltitar. Cada pé empurra o chão para trás enquanto o joelho contrário e o braço sobem à frente, e o corpo voa um bocadinho. Conta-se quantas passadas são precisas para lá chegar. Pontos-chave: anca alta, ponta do pé para cima, chão empurrado e não pisado. Variantes: subir mais o joelho direito, depois o esquerdo; chegar com menos uma passada. Séries: 6 travessias, volta a passo.',
    desenho: desenho('quadrado', [
      [
        c(-7.4, 1.4), c(7.4, 1.4), c(-7.4, 11), c(7.4, 11), m(-4.6, 5.4), m(0, 3.6), m(4.6, 1.8),
        l('move', -4.6, 5.8, -4.6, 8.2), l('move', 0, 4, 0, 6.4), l('move', 4.6, 2.2, 4.6, 4.6),
      ],
      [
        c(-7.4, 1.4), c(7.4, 1.4), c(-7.4, 11), c(7.4, 11), m(-4.6, 8.6), m(0, 6.8), m(4.6, 5),
        l('move', 0, 7.2, 0, 9.6), l('move', 4.6, 5.4, 4.6, 7.8), nota(0, 12.6, 'Joelho em cima, a voar'),
      ],
    ]),
  }),
  ex({
    id: 'base-plc-17',
    nome: 'Cabecear o balão no ponto alto',
    categoria: 'pliometria',
    subcategoria: 'Impulsão vertical',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-13',
    duracaoMin: 5,
    intensidade: 3,
    material: '1 balão (ou bola de espuma) por par',
    descricao:
      'Objetivo: saltar no momento certo e tocar com a testa. Organização: pares a três passos, com um balão cheio; «P» lança e «S» salta. Regras: P empurra o balão para cima, ao meio dos dois. S espera, salta a dois pés e toca-lhe com a testa quando ele já não sobe mais. Cinco vezes e mudam de papel. Pontos-chave: não saltar cedo, olhos abertos, pescoço firme, queda ao lado do colega. Variantes: devolver para as mãos de P; os Infantis usam uma bola de espuma. Séries: 3 × 5 saltos cada um.',
    desenho: desenho('quadrado', [
      [
        m(-3.6, 2.2, 'P'), m(3.6, 2.2, 'P'), b(-3.6, 5.4), b(3.6, 5.4), m(-3.6, 10.8, 'S'), m(3.6, 10.8, 'S'),
        l('move', -3.6, 10.4, -3.6, 7.6), l('move', 3.6, 10.4, 3.6, 7.6),
      ],
      [
        m(-3.6, 2.2, 'P'), m(3.6, 2.2, 'P'), b(-3.6, 5.4), b(3.6, 5.4), m(-3.6, 7.3, 'S'), m(3.6, 7.3, 'S'),
        nota(0, 11, 'Testa no balão, lá em cima'),
      ],
    ]),
  }),
  ex({
    id: 'base-plc-18',
    nome: 'Lança ao céu e salta atrás',
    categoria: 'pliometria',
    subcategoria: 'Impulsão vertical',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-13',
    duracaoMin: 8,
    intensidade: 3,
    material: '1 bola por jogador',
    descricao:
      'Objetivo: juntar a força das pernas à dos braços. Organização: uma bola para cada um e 4 m livres a toda a volta. Regras: agacha-se com a bola ao peito, empurra-se o chão e atira-se a bola a direito para o céu, já a saltar. Aterra-se, recua-se um passo sem tirar os olhos dela e agarra-se depois do primeiro ressalto. Pontos-chave: pernas antes dos braços, bola por cima da testa, sair sempre de baixo dela. Variantes: palmas antes de agarrar; ver quem a faz demorar mais a cair. Séries: 4 × 6 lançamentos, um minuto de pausa.',
    desenho: desenho('quadrado', [
      [
        m(0, 3.6), b(0, 4.6), m(4.4, 6.6), b(3.6, 6.6), m(0, 9.8), b(0, 8.8), m(-4.4, 6.6), b(-3.6, 6.6),
        l('move', 0, 3.2, 0, 1.4), l('move', 4.8, 6.6, 6.8, 6.6),
        l('move', 0, 10.2, 0, 11.8), l('move', -4.8, 6.6, -6.8, 6.6),
      ],
      [
        m(0, 1.2), b(0, 3.4), m(7, 6.6), b(4.8, 6.6), m(0, 12), b(0, 9.8), m(-7, 6.6), b(-4.8, 6.6),
        nota(0, 6.6, 'Recua e agarra'),
      ],
    ]),
  }),
  ex({
    id: 'base-plc-19',
    nome: 'Três barreiras e um passe',
    categoria: 'pliometria',
    subcategoria: 'Pliometria reativa e intensiva',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-13',
    duracaoMin: 8,
    intensidade: 4,
    material: '6 barreiras baixas que caem ao toque (20–30 cm), bolas',
    descricao:
      'Objetivo: passar a bola logo depois de saltos rápidos. Organização: duas filas com três barreiras e um colega com bola a 5 m da última. Regras: três saltos a pés juntos, quase sem parar no chão. O colega passa quando se salta a terceira barreira, e a bola é devolvida de primeira com a parte de dentro. Quem saltou vai passar a seguir. Pontos-chave: mola nos tornozelos, levantar já os olhos no segundo salto, pé firme no passe. Variantes: devolver com o pé fraco; controlar e devolver. Séries: 2 × 5 passagens, dois minutos de pausa.',
    desenho: desenho('quadrado', [
      [
        ba(-5, 3), ba(-5, 4.6), ba(-5, 6.2), ba(5, 3), ba(5, 4.6), ba(5, 6.2), m(-5, 0.9), m(5, 0.9),
        m(-2, 12), b(-2.6, 11.2), m(2, 12), b(2.6, 11.2),
        l('move', -5, 1.3, -5, 8), l('move', 5, 1.3, 5, 8),
        l('pass', -2.6, 11.2, -4.6, 9.2), l('pass', 2.6, 11.2, 4.6, 9.2),
      ],
      [
        ba(-5, 3), ba(-5, 4.6), ba(-5, 6.2), ba(5, 3), ba(5, 4.6), ba(5, 6.2), m(-5, 8.2), m(5, 8.2),
        m(-2, 12), b(-4.6, 9.2), m(2, 12), b(4.6, 9.2),
        l('pass', -4.6, 9.2, -2.6, 11.2), l('pass', 4.6, 9.2, 2.6, 11.2), nota(0, 6.6, 'De primeira!'),
      ],
    ]),
  }),
  ex({
    id: 'base-plc-20',
    nome: 'Saltos nas quatro janelas',
    categoria: 'pliometria',
    subcategoria: 'Pliometria reativa e intensiva',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-13',
    duracaoMin: 6,
    intensidade: 3,
    material: '5 cones baixos ou marcas no chão (cruz)',
    descricao:
      'Objetivo: mudar depressa o sentido de saltos pequenos. Organização: pares; uma cruz no chão, com braços de meio metro, abre quatro janelas numeradas. Regras: «P» diz uma ordem, por exemplo 1, 3, 2, 4. O colega repete-a a pés juntos durante dez segundos, sem pisar a cruz, e conta as voltas completas. Pontos-chave: saltos rasteiros, anca sempre ao centro, ombros virados para P. Variantes: ordem dita a meio do caminho; os Infantis tentam num só pé. Séries: 5 × 10 segundos cada um, com 20 de pausa.',
    desenho: desenho('quadrado', [
      [
        c(0, 6.5), c(0, 2), c(0, 11), c(-5.4, 6.5), c(5.4, 6.5), m(-2.8, 4.2), m(7.4, 11.6, 'P'),
        nota(-5.6, 2, '1'), nota(5.6, 2, '2'), nota(5.6, 9.4, '3'), nota(-5.6, 9.4, '4'),
        l('move', -2.5, 4.5, 2.5, 8.5),
      ],
      [
        c(0, 6.5), c(0, 2), c(0, 11), c(-5.4, 6.5), c(5.4, 6.5), m(2.8, 8.8), m(7.4, 11.6, 'P'),
        nota(-5.6, 2, '1'), nota(5.6, 2, '2'), nota(5.6, 9.4, '3'), nota(-5.6, 9.4, '4'),
        l('move', 2.8, 8.4, 2.8, 4.2), l('move', 2.8, 4.2, -2.8, 8.8),
      ],
    ]),
  }),
  ex({
    id: 'base-frc-1',
    nome: 'Agachar em três tempos',
    categoria: 'forca',
    subcategoria: 'Membro inferior',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-13',
    duracaoMin: 6,
    intensidade: 2,
    material: 'Nenhum',
    descricao:
      'Objetivo: agachar com controlo e força nas coxas. Organização: duas filas desencontradas, cada um a ver as costas de alguém. Regras: todos descem ao mesmo tempo enquanto o treinador conta até três, esperam um segundo em baixo e sobem de uma vez. Quem levantar os calcanhares desce menos no seguinte. Pontos-chave: sentar para trás como num banco, joelhos na linha dos pés, calcanhares pesados. Variantes: cinco tempos a descer; os Infantis seguram uma bola à frente do peito. Séries: 4 × 8 repetições, 45 segundos de pausa.',
    desenho: desenho('quadrado', [
      [...grupo(), nota(0, 6.6, 'Descer a contar: um, dois, três')],
      [...grupo(0.3), nota(0, 6.6, 'Um segundo em baixo e subir')],
    ]),
  }),
  ex({
    id: 'base-frc-2',
    nome: 'Afundo para o lado que te chamam',
    categoria: 'forca',
    subcategoria: 'Membro inferior',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-13',
    duracaoMin: 6,
    intensidade: 3,
    material: '1 cone por jogador',
    descricao:
      'Objetivo: fortalecer a anca e a virilha em passo lateral. Organização: cada um ao lado do seu cone, todos virados para «C», que comanda à frente. Regras: C estica um braço e todos dão um passo largo para esse lado, sentam a anca sobre a perna que se mexeu e empurram-se de volta ao cone. Quem foi ao contrário é o próximo C. Pontos-chave: pés sempre a apontar em frente, perna de trás esticada, peito aberto. Variantes: C só usa a voz; passo em diagonal. Séries: 3 × 6 por lado, com 45 segundos de pausa.',
    desenho: desenho('quadrado', [
      [
        c(-7.4, 5), c(2.2, 5), c(-7.4, 10), c(2.2, 10), m(0, 1.2, 'C'),
        m(-5.4, 5), m(4.2, 5), m(-5.4, 10), m(4.2, 10),
        l('move', -5, 5, -3, 5), l('move', 4.6, 5, 6.6, 5), l('move', -5, 10, -3, 10), l('move', 4.6, 10, 6.6, 10),
      ],
      [
        c(-7.4, 5), c(2.2, 5), c(-7.4, 10), c(2.2, 10), m(0, 1.2, 'C'),
        m(-2.8, 5), m(6.8, 5), m(-2.8, 10), m(6.8, 10),
        l('move', -3.2, 5, -5.2, 5), l('move', 6.4, 5, 4.4, 5), l('move', -3.2, 10, -5.2, 10),
        l('move', 6.4, 10, 4.4, 10),
        nota(0, 12.8, 'Empurrar e voltar ao cone'),
      ],
    ]),
  }),
  ex({
    id: 'base-frc-3',
    nome: 'Flexões com joelhos no chão',
    categoria: 'forca',
    subcategoria: 'Tronco superior (empurrar/puxar)',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-13',
    duracaoMin: 5,
    intensidade: 3,
    material: 'Nenhum',
    descricao:
      'Objetivo: empurrar com o peito e os braços, de barriga firme. Organização: todos numa só linha, virados para o treinador, joelhos pousados e mãos um pouco mais largas do que os ombros. Regras: o peito desce em três segundos até um punho da relva e sobe num só. Quando as costas começam a cair, a série acaba, mesmo que faltem repetições. Pontos-chave: dos joelhos à cabeça tudo direito, cotovelos a apontar para trás. Variantes: mãos num caixote para quem precisa; os Infantis levantam os joelhos nas duas últimas. Séries: 4 × 6 flexões, 45 segundos de pausa.',
    desenho: desenho('quadrado', [
      [m(-6, 5), m(-2, 5), m(2, 5), m(6, 5), nota(0, 8.6, 'Peito a descer, corpo numa tábua')],
      [m(-6, 4.6), m(-2, 4.6), m(2, 4.6), m(6, 4.6), nota(0, 8.6, 'Empurrar o chão para longe')],
    ]),
  }),
  ex({
    id: 'base-frc-4',
    nome: 'Puxa-te até ficares direito',
    categoria: 'forca',
    subcategoria: 'Tronco superior (empurrar/puxar)',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-13',
    duracaoMin: 6,
    intensidade: 2,
    material: '1 toalha ou colete por par',
    descricao:
      'Objetivo: puxar com as costas e os braços. Organização: pares frente a frente, cada um com uma ponta da toalha; «S» senta a anca e segura firme. Regras: o outro deixa o corpo, sempre direito, inclinar-se para trás até esticar os braços e puxa-se devagar para ficar outra vez de pé. Ninguém larga a toalha antes disso. Oito vezes e trocam. Pontos-chave: mãos bem fechadas, ombros para trás antes de dobrar os cotovelos, anca sem quebrar. Variantes: pés mais perto de S, que custa mais; ficar dois segundos inclinado. Séries: 3 × 8 cada um.',
    desenho: desenho('quadrado', [
      [
        m(-2.4, 2.6, 'S'), m(3.8, 2.6), m(-2.4, 6.4, 'S'), m(3.8, 6.4), m(-2.4, 10.2, 'S'), m(3.8, 10.2),
        l('move', 3.4, 2.6, 0.8, 2.6), l('move', 3.4, 6.4, 0.8, 6.4), l('move', 3.4, 10.2, 0.8, 10.2),
      ],
      [
        m(-2.4, 2.6, 'S'), m(0.5, 2.6), m(-2.4, 6.4, 'S'), m(0.5, 6.4), m(-2.4, 10.2, 'S'), m(0.5, 10.2),
        nota(0, 12.6, 'De pé outra vez, sem dobrar a anca'),
      ],
    ]),
  }),
  ex({
    id: 'base-frc-5',
    nome: 'Prancha que perde um apoio',
    categoria: 'forca',
    subcategoria: 'Core e estabilização',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-13',
    duracaoMin: 5,
    intensidade: 3,
    material: 'Nenhum',
    descricao:
      'Objetivo: segurar a bacia quando falta um apoio. Organização: duas filas desencontradas, todos nos antebraços e nas pontas dos pés. Regras: dez segundos com os quatro apoios no chão. Depois o treinador diz direito ou esquerdo e esse pé sobe um palmo durante cinco segundos, sem que se veja a anca mexer. Pontos-chave: empurrar o chão com os cotovelos, umbigo para dentro, respirar sempre. Variantes: joelhos pousados; em vez do pé, esticar um braço. Séries: 6 × 20 segundos, com 30 de descanso.',
    desenho: desenho('quadrado', [
      [
        m(-5, 4), m(-1.7, 4), m(1.7, 4), m(5, 4), m(-3.4, 9), m(0, 9), m(3.4, 9),
        nota(0, 6.6, 'Quatro apoios: corpo de tábua'),
      ],
      [
        m(-5, 3.8), m(-1.7, 3.8), m(1.7, 3.8), m(5, 3.8), m(-3.4, 8.8), m(0, 8.8), m(3.4, 8.8),
        nota(0, 6.6, 'Um pé no ar e a anca quieta'),
      ],
    ]),
  }),
  ex({
    id: 'base-frc-6',
    nome: 'Sentados, a bola corre a fila',
    categoria: 'forca',
    subcategoria: 'Core e estabilização',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-13',
    duracaoMin: 6,
    intensidade: 2,
    material: '1 bola por fila',
    descricao:
      'Objetivo: rodar o tronco e saber travá-lo. Organização: filas de quatro sentadas lado a lado, pés no chão e joelhos dobrados, todas viradas para o mesmo topo. Regras: a bola passa de mãos em mãos até à ponta e volta pelo mesmo caminho. Não se atira: roda-se o peito para o vizinho e entrega-se. Ganha a fila que acaba primeiro cinco idas e voltas. Pontos-chave: costas altas, os braços seguem os ombros, joelhos sem cair para o lado. Variantes: pés no ar; olhos fechados, de ouvido no vizinho. Séries: 4 × 40 segundos, com 40 de pausa.',
    desenho: desenho('quadrado', [
      [
        m(-6, 3.6), m(-2, 3.6), m(2, 3.6), m(6, 3.6), b(-6, 5), m(-6, 9), m(-2, 9), m(2, 9), m(6, 9), b(-6, 10.4),
        l('pass', -6, 5, -2, 5), l('pass', -2, 5, 2, 5), l('pass', 2, 5, 6, 5),
        l('pass', -6, 10.4, -2, 10.4), l('pass', -2, 10.4, 2, 10.4), l('pass', 2, 10.4, 6, 10.4),
      ],
      [
        m(-6, 3.6), m(-2, 3.6), m(2, 3.6), m(6, 3.6), b(6, 5), m(-6, 9), m(-2, 9), m(2, 9), m(6, 9), b(6, 10.4),
        l('pass', 6, 5, 2, 5), l('pass', 6, 10.4, 2, 10.4), nota(0, 12.4, 'Na ponta, volta pelo mesmo caminho'),
      ],
    ]),
  }),
  ex({
    id: 'base-frc-7',
    nome: 'Subir o degrau com uma perna só',
    categoria: 'forca',
    subcategoria: 'Membro inferior',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-13',
    duracaoMin: 6,
    intensidade: 2,
    material: '2 caixotes firmes (20–30 cm)',
    descricao:
      'Objetivo: subir com a força de uma perna de cada vez. Organização: pares por caixote; enquanto um trabalha, o outro descansa ao lado e conta. Regras: pousa-se um pé inteiro no caixote e sobe-se só com essa perna, sem dar balanço com a que ficou em baixo. Fica-se direito um segundo e desce-se devagar pelo mesmo sítio. Um treinador por perto segura quem hesita. Pontos-chave: inclinar um pouco o tronco, joelho na direção do segundo dedo do pé. Variantes: descer em três segundos; subir com os braços cruzados. Séries: 3 × 6 por perna.',
    desenho: desenho('quadrado', [
      [
        cx(-1.2, 3.6), cx(1.2, 9.4), m(-6, 3.6), m(3.4, 3.6), m(6, 9.4), m(-3.4, 9.4),
        l('move', -5.6, 3.6, -2.2, 3.6), l('move', 5.6, 9.4, 2.2, 9.4),
      ],
      [
        cx(-1.2, 3.6), cx(1.2, 9.4), m(-2.3, 3.6), m(3.4, 3.6), m(2.3, 9.4), m(-3.4, 9.4),
        l('move', -2.7, 3.6, -5.6, 3.6), l('move', 2.7, 9.4, 5.6, 9.4),
        nota(0, 6.5, 'Direito em cima, descer devagar'),
      ],
    ]),
  }),
  ex({
    id: 'base-frc-8',
    nome: 'Os pés fogem da ponte',
    categoria: 'forca',
    subcategoria: 'Estabilizadores e prevenção',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-13',
    duracaoMin: 5,
    intensidade: 3,
    material: '1 cone por jogador',
    descricao:
      'Objetivo: dar força à parte de trás das coxas. Organização: deitados de costas em leque, cabeças para o centro e um cone a dois palmos dos pés de cada um. Regras: sobe-se a anca e faz-se uma ponte. Os pés fogem em quatro passinhos até tocar no cone e regressam, sempre com a ponte no ar. Só depois a anca desce. Pontos-chave: apertar os glúteos, passinhos de formiga, fundo das costas sem arquear. Variantes: fugir só com os calcanhares; parar dois segundos junto ao cone. Séries: 4 × 4 idas e voltas, 45 segundos de pausa.',
    desenho: desenho('quadrado', [
      [
        c(-7.6, 7.2), c(-3.7, 1.4), c(3.7, 1.4), c(7.6, 7.2), m(-3.2, 9.2), m(-1.6, 5.6), m(1.6, 5.6), m(3.2, 9.2),
        l('move', -3.6, 9, -6.2, 7.8), l('move', -1.8, 5.2, -3, 2.9),
        l('move', 1.8, 5.2, 3, 2.9), l('move', 3.6, 9, 6.2, 7.8),
      ],
      [
        c(-7.6, 7.2), c(-3.7, 1.4), c(3.7, 1.4), c(7.6, 7.2), m(-5.5, 8.1), m(-2.7, 3.5), m(2.7, 3.5), m(5.5, 8.1),
        l('move', -5.1, 8.3, -2.6, 9.4), l('move', -2.5, 3.9, -1.3, 6.3),
        l('move', 2.5, 3.9, 1.3, 6.3), l('move', 5.1, 8.3, 2.6, 9.4), nota(0, 12, 'Os pés voltam, a anca não cai'),
      ],
    ]),
  }),
  ex({
    id: 'base-frc-9',
    nome: 'De joelhos, passe do peito',
    categoria: 'forca',
    subcategoria: 'Core e estabilização',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-13',
    duracaoMin: 5,
    intensidade: 2,
    material: '1 bola por par',
    descricao:
      'Objetivo: manter o tronco firme enquanto os braços trabalham. Organização: pares de joelhos, frente a frente, a 3 m. Regras: passe com as duas mãos a partir do peito, para o peito do colega. O corpo fica alto e imóvel dos joelhos aos ombros: quem balança recomeça a contar do zero. Ao décimo passe afastam-se meio metro. Pontos-chave: glúteos apertados, cotovelos perto do corpo, receber com as mãos à frente. Variantes: passe picado no chão; um só joelho pousado. Séries: 4 × 45 segundos, com 30 de pausa.',
    desenho: desenho('quadrado', [
      [
        m(-5, 2.8), b(-5, 3.8), m(0, 2.8), b(0, 3.8), m(5, 2.8), b(5, 3.8), m(-5, 10), m(0, 10), m(5, 10),
        l('pass', -5, 3.8, -5, 8.8), l('pass', 0, 3.8, 0, 8.8), l('pass', 5, 3.8, 5, 8.8),
      ],
      [
        m(-5, 2.8), m(0, 2.8), m(5, 2.8), m(-5, 10), m(0, 10), m(5, 10), b(-5, 8.8), b(0, 8.8), b(5, 8.8),
        nota(0, 6.2, 'Recebe à frente do peito, sem balançar'),
      ],
    ]),
  }),
  ex({
    id: 'base-frc-10',
    nome: 'A concha que abre devagar',
    categoria: 'forca',
    subcategoria: 'Estabilizadores e prevenção',
    fase: 'formacao',
    escalaoMin: 'Sub-9',
    escalaoMax: 'Sub-13',
    duracaoMin: 5,
    intensidade: 2,
    material: 'Nenhum',
    descricao:
      'Objetivo: acordar os músculos do lado da anca. Organização: deitados de lado, cabeça pousada no braço, joelhos dobrados e pés juntos. Regras: a concha abre levantando só o joelho de cima, espreita o mar durante dois segundos e volta a fechar sem bater. À voz do treinador viram-se todos para o outro lado. Pontos-chave: calcanhares colados, bacia parada, mão na anca para sentir se ela foge. Variantes: pés também no ar; o colega faz um bocadinho de peso com um dedo. Séries: 3 × 10 por lado.',
    desenho: desenho('quadrado', [
      [...grupo(), nota(0, 6.6, 'Concha fechada, pés colados')],
      [...grupo(), nota(0, 6.6, 'Só o joelho de cima abre')],
    ]),
  }),
  ex({
    id: 'base-frc-11',
    nome: 'Sentar no caixote numa perna',
    categoria: 'forca',
    subcategoria: 'Membro inferior',
    fase: 'formacao',
    escalaoMin: 'Sub-11',
    escalaoMax: 'Sub-13',
    duracaoMin: 6,
    intensidade: 3,
    material: '2 caixotes firmes (40 cm)',
    descricao:
      'Objetivo: controlar a descida com uma só perna. Organização: de costas para o caixote, uma perna esticada à frente; o par está diante dele, de mãos estendidas. Regras: desce-se devagar até tocar no caixote sem lá cair e levanta-se com a mesma perna. O par tem as mãos sempre ao alcance e segura ao primeiro desequilíbrio. Pontos-chave: joelho firme e sem fugir para dentro, braços à frente, peso no calcanhar. Variantes: usar um banco mais alto, para descer menos; levantar com as duas pernas e descer com uma. Séries: 3 × 5 por perna.',
    desenho: desenho('quadrado', [
      [
        cx(-3.6, 2.8), cx(3.6, 2.8), m(-3.6, 5.6), m(3.6, 5.6), m(-3.6, 9), m(3.6, 9),
        nota(0, 12, 'Descer devagar, par de mãos prontas'),
      ],
      [
        cx(-3.6, 2.8), cx(3.6, 2.8), m(-3.6, 5), m(3.6, 5), m(-3.6, 8.6), m(3.6, 8.6),
        nota(0, 12, 'Tocar no caixote e subir'),
      ],
    ]),
  }),
  ex({
    id: 'base-frc-12',
    nome: 'Inclinar de joelhos com travão',
    categoria: 'forca',
    subcategoria: 'Estabilizadores e prevenção',
    fase: 'formacao',
    escalaoMin: 'Sub-11',
    escalaoMax: 'Sub-13',
    duracaoMin: 6,
    intensidade: 3,
    material: '2 colchões',
    descricao:
      'Objetivo: preparar a parte de trás das coxas para os sprints. Organização: de joelhos num colchão, com o par atrás a segurar os tornozelos com o peso do corpo. Regras: o corpo, direito dos joelhos à cabeça, inclina-se para a frente o mais devagar que conseguir. Quando já não trava, as mãos amparam a queda e empurram para voltar. Ao fim de quatro trocam. Pontos-chave: anca esticada, mãos prontas ao peito, parar se houver dor. Variantes: inclinar só um palmo e voltar; contar em voz alta até cair. Séries: 2 × 4 cada um, um minuto de pausa.',
    desenho: desenho('quadrado', [
      [
        col(-3.5, 6.5), col(3.5, 6.5), m(-3.5, 5.6), m(3.5, 5.6), m(-3.5, 2.8), m(3.5, 2.8),
        l('move', -3.5, 6, -3.5, 7.8), l('move', 3.5, 6, 3.5, 7.8),
      ],
      [
        col(-3.5, 6.5), col(3.5, 6.5), m(-3.5, 7.4), m(3.5, 7.4), m(-3.5, 2.8), m(3.5, 2.8),
        nota(0, 10.6, 'Travar, travar… e cair nas mãos'),
      ],
    ]),
  }),
  ex({
    id: 'base-frc-13',
    nome: 'Prancha de lado com a anca alta',
    categoria: 'forca',
    subcategoria: 'Core e estabilização',
    fase: 'formacao',
    escalaoMin: 'Sub-11',
    escalaoMax: 'Sub-13',
    duracaoMin: 5,
    intensidade: 3,
    material: 'Nenhum',
    descricao:
      'Objetivo: fortalecer o lado do tronco e da anca. Organização: roda larga com os pés para fora; deitados de lado, antebraço por baixo do ombro. Regras: sobe-se a anca com os joelhos ainda dobrados no chão e aguentam-se quinze segundos a olhar para o vizinho. Quem está firme estica a perna de cima e fica só com um joelho. Pontos-chave: ombro longe da orelha, anca para a frente, corpo sem rodar. Variantes: subir e descer a anca dez vezes; apoio nos pés em vez dos joelhos. Séries: 4 × 15 segundos por lado, com 20 de pausa.',
    desenho: desenho('quadrado', [
      [
        m(0, 2.2), m(6, 4.4), m(6, 8.8), m(0, 11), m(-6, 8.8), m(-6, 4.4),
        nota(0, 6.6, 'De lado, joelhos no chão'),
      ],
      [m(0, 2.2), m(6, 4.4), m(6, 8.8), m(0, 11), m(-6, 8.8), m(-6, 4.4), nota(0, 6.6, 'Estica a perna de cima')],
    ]),
  }),
  ex({
    id: 'base-frc-14',
    nome: 'Gémeos em dupla com bola',
    categoria: 'forca',
    subcategoria: 'Estabilizadores e prevenção',
    fase: 'formacao',
    escalaoMin: 'Sub-11',
    escalaoMax: 'Sub-13',
    duracaoMin: 5,
    intensidade: 2,
    material: '1 bola por par',
    descricao:
      'Objetivo: fortalecer a barriga da perna e os tornozelos. Organização: pares frente a frente, mãos nos ombros um do outro; um deles aperta uma bola entre os calcanhares. Regras: sobem juntos às pontas dos pés, ficam lá um segundo e descem em três. A bola não pode cair, por isso os calcanhares sobem sempre juntos. Ao fim de dez, a bola passa para o colega. Pontos-chave: subir pelo dedo grande, joelhos esticados sem forçar, tronco alto. Variantes: um pé de cada vez e sem bola; fechar os olhos em cima. Séries: 4 × 10 subidas, com meio minuto de pausa.',
    desenho: desenho('quadrado', [
      [
        m(-4, 4), m(-2.6, 4), m(2.6, 4), m(4, 4), m(-4, 9), m(-2.6, 9), m(2.6, 9), m(4, 9),
        b(-5.3, 4), b(5.3, 4), b(-5.3, 9), b(5.3, 9), nota(0, 6.6, 'Juntos às pontas dos pés'),
      ],
      [
        m(-4, 4), m(-2.6, 4), m(2.6, 4), m(4, 4), m(-4, 9), m(-2.6, 9), m(2.6, 9), m(4, 9),
        b(-5.3, 4), b(5.3, 4), b(-5.3, 9), b(5.3, 9), nota(0, 6.6, 'Três segundos para descer'),
      ],
    ]),
  }),
  ex({
    id: 'base-frc-15',
    nome: 'Barco fechado, barco aberto',
    categoria: 'forca',
    subcategoria: 'Core e estabilização',
    fase: 'formacao',
    escalaoMin: 'Sub-11',
    escalaoMax: 'Sub-13',
    duracaoMin: 5,
    intensidade: 2,
    material: 'Nenhum',
    descricao:
      'Objetivo: segurar braços e pernas com a barriga. Organização: deitados de costas, em cunha, como uma frota atrás do barco da frente. Regras: barco fechado, abraçam os joelhos e levantam a cabeça. Barco aberto, esticam braços e pernas a um palmo do chão e ficam cinco segundos à tona. Se as costas descolarem, a onda foi grande: sobem mais as pernas. Pontos-chave: fundo das costas colado à relva, queixo recolhido, soprar ao abrir. Variantes: abrir só as pernas; passar de um barco ao outro sem pousar. Séries: 4 × 6 barcos, com meio minuto de pausa.',
    desenho: desenho('quadrado', [
      [m(0, 2.4), m(-3, 5), m(3, 5), m(-6, 7.6), m(6, 7.6), nota(0, 10.4, 'Barco fechado: abraça os joelhos')],
      [
        m(0, 2.4), m(-3, 5), m(3, 5), m(-6, 7.6), m(6, 7.6),
        nota(0, 10.4, 'Barco aberto: tudo a um palmo do chão'),
      ],
    ]),
  }),
];
