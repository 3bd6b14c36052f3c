/*
 * Pins down what the catalogue promises to code that stores its ids: the names and order of the
 * derived routine exercises, unique ids, an audience on each row, and drawings served apart from
 * the rows. The checks on whole lists run over `CATALOGO_BASE`, which holds the built-in content
 * of any edition, while small invented inputs test `derivarProativos` and `montarCatalogo` by
 * themselves. The exact counts are meant to break when content changes, so new content means new
 * numbers here.
 */
import { expect, test } from 'vitest';
import { carregarDesenho } from './carregar';
import { montarCatalogo } from './catalogo';
import { CATALOGO_BASE } from './completo';
import { desenho, ex, gr, l } from './diagrama/autoria';
import { publicoDe } from './publicos';
import { derivarProativos, slug } from './rotinas/proativos';
import type { ExercicioDeRotina } from './rotinas/tipos';
import { subcategoriaOrdem } from './taxonomia';

// Plans and the server's changes point to these: the names of the routine exercises must go on making them.
const EM_USO = `
  circulos-de-tornozelo anca-90-90-rotacao rotacao-toracica-quatro-apoios circulos-de-ombro-amplos balancos-de-perna
  circulos-de-punho-e-dedos alongamento-isquiotibiais borboleta-adutores afundo-com-alongamento-do-flexor
  gemeos-na-parede alongamento-posterior-do-ombro agachamento afundo-alternado elevacao-de-gemeos prancha
  copenhagen-leve-adutor agachamento-com-salto skater-jumps saida-lateral-explosiva tuck-jumps aceleracao-5-metros
  aterragem-suave-drop rolamento-defensivo levantar-explosivo pega-em-w-contra-a-parede bola-a-parede-reacao
  preensao-com-bola-toalha extensoes-de-dedos-com-elastico rececao-rasteira-e-alta retracao-escapular bird-dog
  superman ativacao-de-gluteo-concha alongamento-do-peitoral corrida-no-lugar-saltar-a-corda rotacao-de-tronco
  agachamento-profundo-com-pausa anca-90-90 afundo-com-rotacao agachamento-lateral-cossack ponte-com-marcha
  dislocates-com-toalha rotacao-externa-com-elastico circulos-de-punho abrir-e-fechar-maos-rapido
  isquiotibiais-deitado quadriceps-em-pe pombo-anca posicao-da-crianca isquiotibiais-suave gluteo-4-deitado
  peito-na-parede respiracao-4-6 peso-morto-romeno-mochila wall-sit dead-bug hollow-hold flexoes pike-push-up
  remada-com-elastico-mochila fundos-de-triceps-na-cadeira prancha-com-toque-no-ombro equilibrio-num-pe
  elevacao-de-gemeos-num-pe concha-com-elastico nordic-curl-leve salto-e-aterragem-controlada
  flexao-nos-dedos-parede rolo-de-punho pinca-agarrar-um-livro bola-a-parede-cada-vez-mais-perto
  largar-e-agarrar-regua-bola bola-ao-chao-e-agarrar duas-bolas-alternadas pega-em-w-a-parede
  salto-para-caixa-degrau salto-em-comprimento-broad-jump passadas-saltadas-bounding pogos-saltos-de-tornozelo
  deslocamento-lateral-entre-2-marcas saida-explosiva-da-posicao-de-base salto-lateral-sobre-uma-linha
  aceleracao-5m-apos-deslocamento arranque-a-um-sinal sprint-5-10m-com-paragem mudanca-de-direcao-em-t
  saltos-rapidos-frente-tras mergulho-baixo-de-agachamento aterragem-e-recuperacao rolar-e-levantar
  mergulho-a-bola-parada sentar-levantar-explosivo queda-levantar-em-2s rolamento-defensivo-posicao
  prancha-para-posicao-de-base retracao-cervical rotacao-toracica-sentado abrir-peito-na-parede
  encolher-e-soltar-ombros alongamento-do-trapezio
`;

/**
 * Gives undefined for an id that is gone, and `toMatchObject` then fails, so a lost row cannot
 * pass unnoticed.
 */
const porId = (id: string) => CATALOGO_BASE.find((e) => e.id === id);

/**
 * Counts items by group. A group without items gets no key at all, so comparing the result with
 * `toEqual` also fails when an unexpected group turns up.
 */
function contar<T>(lista: readonly T[], grupo: (item: T) => string) {
  const soma: Record<string, number> = {};
  for (const item of lista) soma[grupo(item)] = (soma[grupo(item)] ?? 0) + 1;
  return soma;
}

test('the routines make the exercises that are in use, in their order and with sensible equipment', () => {
  const derivados = CATALOGO_BASE.filter((e) => e.id.startsWith('base-pw-'));
  // Compares order as well as content: a renamed, moved, dropped or added routine exercise fails
  // here. The ids come from the names, so a new name would leave stored references pointing to
  // nothing.
  expect(derivados.map((e) => e.id)).toEqual(
    EM_USO.trim()
      .split(/\s+/)
      .map((nome) => `base-pw-${nome}`),
  );
  expect(derivados.filter((e) => subcategoriaOrdem(e.subcategoria) === 99)).toEqual([]);
  // A bare "8" is a clear measure in a routine, but says nothing in the middle of a description.
  expect(derivados.filter((e) => /\. \d+×?\. /.test(e.descricao)).map((e) => e.id)).toEqual([]);
  // Equipment is found by words of the text: a stray one in a cue ("posterior", "recorda") would change these numbers.
  expect(contar(derivados, (e) => e.material)).toEqual({
    Nenhum: 67,
    Bola: 11,
    Parede: 7,
    Elástico: 4,
    'Cones/marcas': 3,
    Cadeira: 2,
    'Caixa ou degrau': 2,
    Corda: 2,
    'Mochila/garrafa com peso': 1,
    'Colchão (opcional)': 1,
  });
});

test('the catalogue serves each edition its exercises, and no id stands twice', () => {
  // An empty field list leaves the 57 goalkeeper rows and the 134 shared ones, 191 together; one
  // row marked `campo` would add a third key and fail.
  expect(contar(montarCatalogo([]), (e) => e.publico)).toEqual({ gr: 57, ambos: 134 });
  // A set drops repeats, so equal sizes mean unique ids, here with the field exercises included.
  expect(new Set(CATALOGO_BASE.map((e) => e.id)).size).toBe(CATALOGO_BASE.length);
  expect(porId('base-pw-respiracao-4-6')).toMatchObject({ subcategoria: 'Retorno à calma', intensidade: 1 });
  expect(porId('base-pw-rotacao-externa-com-elastico')).toMatchObject({ categoria: 'preventivo', intensidade: 2 });
  expect(porId('base-pw-aterragem-suave-drop')).toMatchObject({ categoria: 'tecnica', publico: 'ambos' });
});

// Three small routines, read in order. "Respirar" stands in each of them, but the `mente` routine
// yields no row, so the second one decides its category, and "respirar?" in the third adds
// nothing.
test('a routine exercise enters once, with what its first routine says', () => {
  // Builds a routine exercise with the least it needs; `resto` comes last in the spread, so it
  // overrides the defaults.
  const exercicio = (nome: string, resto: Partial<ExercicioDeRotina> = {}) => ({
    nome,
    alvo: 'A',
    medida: '8',
    ...resto,
  });
  const rotina = { nome: 'R', duracaoMin: 5, descricao: '' };
  // Names are compared without case, accents or punctuation: "JÁ NO CATALOGO!" counts as the "Já
  // no catálogo" of the first argument and is left out. "…" has no letters or digits to make an id
  // from, and gives no row either.
  const derivados = derivarProativos(
    [{ nome: 'Já no catálogo' }],
    [
      { ...rotina, key: 'mente-x', categoria: 'mente', exercicios: [exercicio('Respirar')] },
      {
        ...rotina,
        key: 'forca-core',
        categoria: 'forca',
        transicao: true,
        exercicios: [
          exercicio('Respirar', { dica: 'Junto à parede, com a bola.', erro: 'Prender o ar.' }),
          exercicio('JÁ NO CATALOGO!'),
          exercicio('Queda lateral (de joelhos)'),
          exercicio('…'),
        ],
      },
      { ...rotina, key: 'maos-x', categoria: 'maos', exercicios: [exercicio('respirar?'), exercicio('Agarrar')] },
    ],
  );
  // The whole list is compared, so the exercises that were left out are tested too. The
  // description joins aim, measure, cue and mistake, the last after "Evita:". The cue names both a
  // wall and a ball, and the ball wins as equipment. With neither cue nor mistake, "A. 8." is what
  // remains.
  expect(derivados).toEqual([
    {
      id: 'base-pw-respirar',
      nome: 'Respirar',
      categoria: 'forca',
      subcategoria: 'Core e estabilização',
      intensidade: 3,
      fase: 'formacao',
      escalaoMin: 'Sub-13',
      escalaoMax: 'Sénior',
      duracaoMin: 6,
      material: 'Bola',
      descricao: 'A. 8. Junto à parede, com a bola. Evita: Prender o ar.',
    },
    expect.objectContaining({ id: 'base-pw-agarrar', escalaoMin: 'Sub-11', material: 'Nenhum', descricao: 'A. 8.' }),
  ]);
  // A slug is cut at 48 characters: 47 letters and the hyphen that replaces the space. The hyphen
  // at the end stays; trimming it would change the ids of names cut at such a place.
  expect(slug(`${'a'.repeat(47)} longo`)).toBe(`${'a'.repeat(47)}-`);
});

/**
 * A field exercise with a one-step drawing. It names no audience itself: `ex` supplies it, since
 * `montarCatalogo` adds none to field rows.
 */
const DE_CAMPO = ex({
  id: 'base-aqc-1',
  nome: 'Corrida dos números',
  categoria: 'aquecimento',
  subcategoria: 'Aquecimento',
  fase: 'iniciacao',
  escalaoMin: 'Sub-5',
  escalaoMax: 'Sub-7',
  duracaoMin: 6,
  intensidade: 2,
  material: 'Nenhum',
  descricao: 'Corre para o número que ouvires.',
  desenho: desenho('area', [[gr(), l('move', 0, 0.6, 0, 5)]]),
} as const);

test('field exercises keep their own audience and leave their drawings behind', () => {
  // Field rows are appended after the others, so the last entry is the one passed in.
  const entrada = montarCatalogo([DE_CAMPO]).at(-1);
  expect(entrada).toMatchObject({ id: 'base-aqc-1', publico: 'campo' });
  // Needs its own check, because `toMatchObject` ignores extra properties.
  expect(entrada).not.toHaveProperty('desenho');
});

test('only exercises that are drawn have a built-in drawing', async () => {
  // Without a drawing the optional chain gives undefined, which fails the comparison just as a
  // single step would.
  expect((await carregarDesenho('base-tec-1'))?.steps.length).toBeGreaterThan(1);
  // Having a row in the catalogue is not enough: "base-pw-agachamento" has one, and still gets
  // null like an unknown id.
  for (const id of ['base-pw-agachamento', 'base-for-1', 'desconhecido']) expect(await carregarDesenho(id)).toBeNull();
});

test('a stored row serves whom the server says, else whom the catalogue says', () => {
  const catalogo = [...CATALOGO_BASE, ...montarCatalogo([DE_CAMPO])];
  // Works out the audience again from id and category alone and keeps the rows where it differs
  // from the catalogue's, so a failure lists the rows at fault.
  expect(catalogo.filter(({ id, categoria, publico }) => publicoDe({ id, categoria }) !== publico)).toEqual([]);
  expect(publicoDe({ id: 'base-tec-1', categoria: 'tecnica', publico: 'ambos' })).toBe('ambos');
  // An explicit null on a row from outside the catalogue stays null; its category is not used to
  // guess an audience.
  expect(publicoDe({ id: '5d3c', categoria: 'tecnica', publico: null })).toBeNull();
});
