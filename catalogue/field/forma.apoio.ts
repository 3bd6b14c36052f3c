/*
 * Checks each entry without looking at the others. The id steers it: its letters pick a row of
 * FAMILIAS, its number gives the series, and the series decides the layout, the length and whether
 * the drawing may carry notes. serieDe and idsDaSerie read the same bounds in opposite directions,
 * so a changed bound moves ids in both. The checks yield either a message or false, and `falhas`
 * drops the false ones.
 */
import { ESCALOES } from '@/data/escaloes';
import type { Elemento } from '../diagrama/elementos';
import type { ExercicioDeCampo } from './exerciciosDeCampo';
import { type Falha, falhas, simples } from './falha.apoio';

interface Familia {
  categoria: string;
  subcategorias: readonly string[];
  /** The family's highest exercise number in each series, for the series that hold some of the family. */
  ate: Readonly<Record<number, number>>;
}

/**
 * Bounds run on from series to series: tc ends at 12 in series 1 and at 22 in series 2, so series
 * 2 holds tc-13 to tc-22. They must rise with the series number, because the first bound that is
 * high enough wins.
 */
const FAMILIAS: Readonly<Record<string, Familia>> = {
  tc: {
    categoria: 'tecnica_campo',
    subcategorias: ['Passe e receção', 'Condução e drible', 'Jogo de cabeça'],
    ate: { 1: 12, 2: 22, 3: 34, 6: 40, 7: 55 },
  },
  fi: {
    categoria: 'finalizacao',
    subcategorias: ['Remate', 'Finalização em combinação', 'Cruzamento e finalização'],
    ate: { 1: 8, 2: 18, 3: 26, 6: 46, 7: 52 },
  },
  jr: {
    categoria: 'jogos_reduzidos',
    subcategorias: ['Rondos e posse', 'Jogos condicionados'],
    ate: { 1: 10, 2: 20, 3: 28, 6: 42, 7: 51 },
  },
  pt: {
    categoria: 'tatica',
    subcategorias: ['Organização ofensiva', 'Organização defensiva', 'Transições', 'Bolas paradas'],
    ate: { 1: 10, 2: 20, 8: 40 },
  },
  aqc: { categoria: 'aquecimento', subcategorias: ['Aquecimento'], ate: { 3: 12, 5: 30, 7: 41 } },
  agc: {
    categoria: 'agilidade',
    subcategorias: [
      'Coordenação e footwork',
      'Deslocamentos e mudança de direção',
      'Agilidade no solo',
      'Reação e antecipação',
    ],
    ate: { 4: 20, 5: 42, 8: 50 },
  },
  pvc: {
    categoria: 'preventivo',
    subcategorias: ['Membro superior', 'Core e tronco', 'Membro inferior e pés', 'Propriocepção e controlo'],
    ate: { 4: 20, 8: 36 },
  },
  plc: {
    categoria: 'pliometria',
    subcategorias: ['Aterragem e controlo', 'Impulsão vertical', 'Impulsão lateral', 'Pliometria reativa e intensiva'],
    ate: { 9: 20 },
  },
  frc: {
    categoria: 'forca',
    subcategorias: [
      'Core e estabilização',
      'Tronco superior (empurrar/puxar)',
      'Membro inferior',
      'Estabilizadores e prevenção',
    ],
    ate: { 9: 15 },
  },
  mbc: {
    categoria: 'mobilidade',
    subcategorias: ['Alongamento dinâmico', 'Mobilidade articular', 'Alongamento estático'],
    ate: { 10: 20 },
  },
};

/**
 * Gives family and number, "tc" and "13" for base-tc-13, or an empty list for another shape,
 * including a number with a leading zero.
 */
const partesDoId = (id: string) => /^base-([a-z]+)-([1-9]\d*)$/.exec(id)?.slice(1) ?? [];

/** The number of the series to which an id belongs; 0 for an id of no series. */
export function serieDe(id: string): number {
  const [familia = '', n] = partesDoId(id);
  // For base-tc-13 the bound 12 is too low and 22 fits, so the answer is 2; base-tc-56 lies beyond
  // the last bound, 55, and gets 0.
  return Number(Object.entries(FAMILIAS[familia]?.ate ?? {}).find(([, ate]) => Number(n) <= ate)?.[0] ?? 0);
}

/** All ids of a series, family by family. */
export const idsDaSerie = (serie: number): string[] =>
  Object.entries(FAMILIAS).flatMap(([familia, { ate }]) => {
    // The last number used by earlier series; the leading 0 serves a family that has none. For
    // series 6, tc has 34 before it and ends at 40, which gives tc-35 to tc-40. A family without
    // that series gets length 0.
    const antes = Math.max(0, ...Object.entries(ate).flatMap(([s, n]) => (Number(s) < serie ? [n] : [])));
    return Array.from({ length: (ate[serie] ?? antes) - antes }, (_, i) => `base-${familia}-${antes + i + 1}`);
  });

/** The sets and times that coaches plan with. */
const DURACOES = [3, 4, 5, 6, 8, 10, 12, 15, 18, 20];

/**
 * Meant for text that has been through `simples`, hence no capitals or accents. Whole words only:
 * "gol" is caught, "golo" is not.
 */
const BRASILEIRAS = /\b(goleir[oa]s?|gols?|times?|zagueir[oa]s?|escanteios?)\b/;

const ROTULOS = ['Objetivo', 'Organização', 'Regras', 'Pontos-chave', 'Variantes', 'Séries'] as const;
/**
 * The labels must come in this order, each after a full stop. The wildcards would also swallow a
 * repeated label, so formaDaDescricao counts them as well.
 */
const EM_SECCOES = new RegExp(`^${ROTULOS.map((rotulo) => `${rotulo}: \\S.*`).join('\\. ')}\\.$`);
const CORRIDO = /\. Pontos-chave( \([^)]+\))?: \S.*\.$/;

/** The first two series say all in a few sentences, the others in six sections. */
export const eCorrida = (id: string) => serieDe(id) <= 2;

const entre = (texto: string, min: number, max: number) => texto.length >= min && texto.length <= max;

function formaDaDescricao({ id, descricao }: ExercicioDeCampo): (string | false)[] {
  // Splitting at a label gives one piece more than the label occurs.
  const vezes = (rotulo: string) => descricao.split(`${rotulo}:`).length - 1;
  const [min, max] = eCorrida(id) ? [225, 322] : [315, 626];
  const inteira = eCorrida(id) ? CORRIDO.test(descricao) : EM_SECCOES.test(descricao);
  return [
    !entre(descricao, min, max) && `a descrição tem ${descricao.length} letras, e não ${min} a ${max}`,
    !(inteira && (eCorrida(id) || ROTULOS.every((rotulo) => vezes(rotulo) === 1))) &&
      'a descrição não tem as suas secções, por ordem e cada uma acabada em ponto',
    / {2}| [,.;:]/.test(descricao) && 'a descrição tem espaços a mais',
  ];
}

/**
 * An optional number or range with an en dash, then a letter, and no full stop: "4 cones" and "2–3
 * bolas" pass, "4cones" doesn't.
 */
const ITEM = /^(\d+(–\d+)? )?\p{L}[^.]*$/u;

function formaDoMaterial({ material }: ExercicioDeCampo): boolean {
  if (/^Nenhum( \([^)]+\))?$/.test(material)) return true;
  // Brackets go first, so that a comma inside them doesn't split an item.
  const itens = material.replace(/ \([^)]*\)/g, '').split(/[,;] /);
  return itens.length <= 5 && itens.every((item) => ITEM.test(item) && !/^nenhum/i.test(item));
}

/** How far out on the stored drawing something stands, on each of the boards that are used. */
const TERRENOS: Readonly<Record<string, { x: number; y: readonly [number, number] }>> = {
  quadrado: { x: 6.5, y: [0.6, 9.2] },
  meio: { x: 34, y: [0, 52.5] },
  area: { x: 21, y: [0, 20] },
  canto: { x: 34, y: [0, 20] },
};

function formaDoDesenho({ id, desenho }: ExercicioDeCampo): (string | false)[] {
  const terreno = TERRENOS[desenho.template];
  const elementos = desenho.steps.flat();
  // The limits themselves are still inside. On an unknown board everything is outside, so that
  // fault comes with a second one.
  const fora = (x: number, y: number) => !terreno || Math.abs(x) > terreno.x || y < terreno.y[0] || y > terreno.y[1];
  // A note needs text of up to 44 letters and has no place in a running-text entry; other elements
  // may go unlabelled or carry up to three letters.
  const malRotulado = ({ t, lbl }: Elemento) =>
    t === 'text' ? !lbl || lbl.length > 44 || eCorrida(id) : !!lbl && lbl.length > 3;
  return [
    !terreno && `o desenho não está num dos campos: ${desenho.template}`,
    desenho.steps.some((passo) => passo.length === 0) && 'o desenho tem um passo vazio',
    elementos.some((e) => fora(e.x, e.y) || fora(e.x2 ?? e.x, e.y2 ?? e.y)) && 'o desenho sai do campo',
    elementos.some(malRotulado) && 'uma nota ou um rótulo é comprido demais, vazio ou a mais',
  ];
}

/** Each entry by itself: value sets, layouts, lengths and words. */
export const forma = (exercicios: readonly ExercicioDeCampo[]): Falha[] =>
  exercicios.flatMap((e) => {
    // Undefined for an unknown family, which then shows as faults of number, category and
    // subcategory instead of an exception.
    const familia = FAMILIAS[partesDoId(e.id)[0] ?? ''];
    const notas = e.desenho.steps.flat().map((elemento) => elemento.lbl ?? '');
    const brasileira = BRASILEIRAS.exec(simples([e.nome, e.material, e.descricao, ...notas].join(' ')));
    return falhas('forma', e, [
      serieDe(e.id) === 0 && 'o número não é de nenhuma série',
      !entre(e.nome, 7, 49) && `o nome tem ${e.nome.length} letras, e não 7 a 49`,
      e.categoria !== familia?.categoria && `a categoria não é a da família: ${e.categoria}`,
      !familia?.subcategorias.includes(e.subcategoria ?? '') && `subcategoria de outra categoria: ${e.subcategoria}`,
      ESCALOES.indexOf(e.escalaoMin) > ESCALOES.indexOf(e.escalaoMax) && 'os escalões estão trocados',
      !DURACOES.includes(e.duracaoMin) && `duração fora da escala: ${e.duracaoMin}`,
      ![1, 2, 3, 4, 5].includes(e.intensidade) && `intensidade fora da escala: ${e.intensidade}`,
      !formaDoMaterial(e) && 'o material não é uma lista de um a cinco artigos',
      !!brasileira && `palavra do Brasil: ${brasileira[0]}`,
      ...formaDaDescricao(e),
      ...formaDoDesenho(e),
    ]);
  });
