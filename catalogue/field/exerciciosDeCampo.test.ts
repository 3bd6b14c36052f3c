/*
 * Holds the real catalogue to the rules, then tests the rules themselves. The real entries must
 * yield no fault, and each written series must have exactly the ids and the count that the tables
 * promise. After that two sound sample entries must pass, and one of them is spoilt in one way at
 * a time to show that the matching rule speaks up. The last test feeds in disguised copies, to
 * show that comparisons between entries see through changed numbers, turning and stretching.
 */
import { expect, test } from 'vitest';
import { montarCatalogo } from '../catalogo';
import { a, b, c, desenho, ex, l, m, mg, nota } from '../diagrama/autoria';
import { conferir, emTexto } from './conferir.apoio';
import { EXERCICIOS_DE_CAMPO, type ExercicioDeCampo } from './exerciciosDeCampo';
import { idsDaSerie } from './forma.apoio';
import { EXERCICIOS_POR_SERIE } from './porSerie';
import * as series from './series';

const NOMES = montarCatalogo([]).map(({ nome }) => nome);

test('the field exercises keep to the rules', () => {
  // Faults are turned into text first, so that a failing run lists the entry, the rule and the
  // complaint in plain words.
  expect(conferir(EXERCICIOS_DE_CAMPO, NOMES).map(emTexto)).toEqual([]);
});

test('each written series is whole and counted', () => {
  for (const [nome, exercicios] of Object.entries<readonly ExercicioDeCampo[]>(series)) {
    // The series number is the third part of the export's name, split at underscores; a name
    // without a third part counts as series 1.
    const serie = Number(nome.split('_')[2] ?? 1);
    // Both sides are sorted, so the order of writing is free, but a missing, extra or doubled id
    // fails.
    expect(exercicios.map(({ id }) => id).sort(), nome).toEqual(idsDaSerie(serie).sort());
    // The table of counts needs a key spelt like the export, because EXERCICIOS_DE_CAMPO looks the
    // series up by that key and would silently leave out one that isn't there.
    expect(EXERCICIOS_POR_SERIE, nome).toHaveProperty(nome, exercicios.length);
  }
});

/**
 * Shared by both steps of the second sample, since equipment that differs from one step to the
 * next is a fault.
 */
const PORTAS = [c(-6, 9), c(-4, 9), c(4, 9), c(6, 9)];

/**
 * One sample for each layout: base-tc-2 falls in series 1 and is running text, base-aqc-1 falls in
 * series 3 and has the six sections.
 */
const CERTOS: ExercicioDeCampo[] = [
  ex({
    id: 'base-tc-2',
    nome: 'Quadrado de passe e corrida',
    categoria: 'tecnica_campo',
    subcategoria: 'Passe e receção',
    fase: 'formacao',
    escalaoMin: 'Sub-11',
    escalaoMax: 'Sénior',
    duracaoMin: 15,
    intensidade: 3,
    material: '4 cones, 1 bola',
    descricao:
      'Quadrado de 10 m com um jogador em cada cone. Quem passa corre para o cone seguinte, e a bola dá a volta sem parar. Ao fim de dez passes certos, troca o sentido. Pontos-chave: abrir o corpo antes de receber, primeiro toque para a frente, passe tenso ao pé mais longe do cone.',
    desenho: desenho('quadrado', [
      [
        c(-5, 2),
        c(5, 2),
        c(5, 11),
        c(-5, 11),
        m(-5, 3),
        m(4, 2),
        m(5, 10),
        m(-4, 11),
        b(-4.4, 3),
        l('pass', -4.4, 3, 3.4, 2.4),
        l('move', -5, 3, 2.8, 4),
      ],
    ]),
  }),
  ex({
    id: 'base-aqc-1',
    nome: 'Casas trocadas',
    categoria: 'aquecimento',
    subcategoria: 'Aquecimento',
    fase: 'iniciacao',
    escalaoMin: 'Sub-5',
    escalaoMax: 'Sub-9',
    duracaoMin: 8,
    intensidade: 2,
    material: '1 bola por criança, 4 cones',
    descricao:
      'Objetivo: conduzir de cabeça levantada. Organização: duas casas de 2 m, cada uma entre dois cones, a 10 m da linha de partida. Regras: à voz do treinador, cada criança leva a bola para a casa da frente e pára-a com a sola lá dentro. Quem chega diz bom dia ao vizinho. Pontos-chave: toques pequenos, espreitar a porta antes de entrar. Variantes: entrar de costas; os Traquinas trocam de casa a meio. Séries: 6 viagens.',
    desenho: desenho('quadrado', [
      [...PORTAS, m(-5, 2), b(-5, 2.6), m(5, 2), b(5, 2.6), l('drib', -5, 2.6, -5, 9), l('drib', 5, 2.6, 5, 9)],
      [...PORTAS, m(-5, 8), b(-5, 9), m(5, 8), b(5, 9), nota(0, 12, 'Sola em cima da bola')],
    ]),
  }),
];

const [corrido, emSeccoes] = CERTOS as [ExercicioDeCampo, ExercicioDeCampo];
const noQuadrado = (...passos: Parameters<typeof desenho>[1]) => ({ desenho: desenho('quadrado', passos) });
/**
 * The replacement works only while the sample's description contains "a 10 m da linha"; otherwise
 * the text would stay as it was and the case would test nothing.
 */
const noMeio = (distancia: string): Partial<ExercicioDeCampo> => ({
  descricao: emSeccoes.descricao.replace('a 10 m da linha', distancia),
  desenho: { ...emSeccoes.desenho, template: 'meio' },
});
/**
 * Pieces without cones or arrows. The cases add what goes wrong: the pass starts at (-5, 2.4)
 * while the ball lies at (5, 2.6), and the run ends at (5, 8) while the next step still shows its
 * player at (0, 8).
 */
const frente = [m(-5, 2), m(5, 2), b(5, 2.6), a(0, 8)];

/**
 * The test's name, the fields that overwrite the sound entry, and the fault to look for. A change
 * may cause further faults, such as listed cones that are no longer drawn, so the pattern only has
 * to occur somewhere in the result.
 */
const ESTRAGADOS: [string, Partial<ExercicioDeCampo>, RegExp][] = [
  ['a number of no series', { id: 'base-aqc-42' }, /número não é de nenhuma série/],
  ['a subcategory of goalkeepers', { subcategoria: 'Pega e blocagem' }, /subcategoria de outra/],
  ['age groups the wrong way round', { escalaoMin: 'Sub-11' }, /escalões/],
  ['a Brazilian word', { nome: 'Correr para o gol' }, /palavra do Brasil: gol/],
  ['a section out of its place', { descricao: emSeccoes.descricao.replace('Regras:', 'Séries:') }, /secções/],
  ['a material that is a sentence', { material: 'Uma bola. Cones' }, /lista de um a cinco artigos/],
  ['a name that the goalkeepers have', { nome: 'AQUECIMENTO DE MAOS COM BOLA' }, /tem o nome de/],
  ['an undrawn goalkeeper', { material: `${emSeccoes.material}, GR` }, /GR/],
  ['unlisted equipment', { material: 'Cones, coletes' }, /não está no material: ball/],
  ['undrawn equipment', { material: `${emSeccoes.material}, 2 balizas` }, /não está desenhado: goal/],
  ['a pass without a ball', noQuadrado([...frente, l('pass', -5, 2.4, 0, 7)]), /a seta pass .* não parte do que move/],
  ['a run that leads nowhere', noQuadrado([...frente, l('move', 0, 8, 5, 8)], frente), /falta att onde a seta acaba/],
  ['a goal that wanders', noQuadrado([...frente, mg(0, 12, 180)], [...frente, mg(2, 12, 180)]), /o material muda/],
  ['hoops that slip away', { material: '4 cones, 2 arcos, bolas' }, /os arcos não são planos/],
  ['a box that tips over', { material: '4 cones, 1 caixote (30 cm), bolas' }, /os caixotes não são firmes/],
  ['hurdles that stay up', { material: '4 cones, 2 barreiras baixas, bolas' }, /as barreiras não caem ao toque/],
  ['headers without end', { nome: 'Cabeceia para casa' }, /cabeceia-se sem limite/],
  ['a hard ball to head', { nome: 'Cabecear para casa' }, /cabeceia-se uma bola que não é leve/],
  ["an adult's distance", noMeio('a 20 m da linha'), /20 m, e não diz quanto é nos Sub-5/],
  ['two steps that are the same', noQuadrado(frente, frente), /o seguinte é igual/],
  ['a drawing outside the pitch', noQuadrado([...frente, m(0, 15)]), /sai do campo/],
];

test('the rules find nothing in a sound entry, and each finds its fault in a spoilt one', () => {
  expect(conferir(CERTOS, NOMES).map(emTexto)).toEqual([]);
  for (const [nome, estrago, falha] of ESTRAGADOS) {
    const falhas = conferir([corrido, { ...emSeccoes, ...estrago }], NOMES).map(emTexto);
    expect(falhas.join('\n'), nome).toMatch(falha);
  }
});

/** The same drawing turned by a quarter, moved, twice as long, `largura` times as wide and with a cone less. */
const outraVez = ({ steps, ...resto }: ExercicioDeCampo['desenho'], largura: number) => ({
  ...resto,
  template: 'meio',
  steps: steps.map((passo) =>
    passo.slice(1).map(({ x, y, x2, y2, ...e }) => {
      // Swapping the axes and negating one is the quarter turn; the rest scales and shifts. With
      // `largura` 2 the point (3, 5) becomes (0, 14), the same shape at double size. With 1/2 one
      // axis shrinks while the other doubles, and only the comparison stretched to a square can
      // still match that.
      const virado = { ...e, x: largura * y - 10, y: 20 - 2 * x };
      return x2 === undefined || y2 === undefined ? virado : { ...virado, x2: largura * y2 - 10, y2: 20 - 2 * x2 };
    }),
  ),
});

test('an entry that says or draws what another one does is found', () => {
  const casa = { ...emSeccoes, id: 'base-aqc-2', nome: 'Casas trocadas com chapéu' };
  // With every number turned into 3 the text differs from its source in figures alone, and must
  // still count as wholly the same.
  const copia = { ...casa, descricao: casa.descricao.replace(/\d+/g, '3'), desenho: outraVez(casa.desenho, 2) };
  const espremida = { ...copia, id: 'base-aqc-3', desenho: outraVez(casa.desenho, 1 / 2) };
  const falhas = conferir([emSeccoes, copia, espremida], NOMES).map(emTexto);
  for (const falha of [
    /descrições têm 100 % em comum/,
    /secção repetida: conduzir/,
    /frase batida: /,
    /aqc-1 e base-aqc-2 · desenhos/,
    /aqc-1 e base-aqc-3 · desenhos/,
  ])
    expect(falhas.join('\n')).toMatch(falha);
});
