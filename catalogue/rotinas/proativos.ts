import type { ExercicioBase } from '@/data/tipos';
import type { ExercicioDeRotina, Rotina } from './tipos';

/** The name as the last part of an id. A cut slug may end in "-": ids in use depend on that. */
export function slug(nome: string): string {
  return nome
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '')
    .slice(0, 48);
}

/** Routine exercises that the catalogue no longer holds, since a goalkeeper exercise says the same. */
const SLUGS_RETIRADOS: readonly string[] = [
  'afundo-bulgaro',
  'ponte-de-gluteo',
  'prancha-lateral',
  'queda-lateral-de-joelhos',
];

type Lugar = Pick<ExercicioBase, 'categoria' | 'subcategoria'>;
type Destino = Lugar & Pick<ExercicioBase, 'intensidade'>;

const destino = (categoria: string, subcategoria: string, intensidade: number): Destino => ({
  categoria,
  subcategoria,
  intensidade,
});

/**
 * Where a routine's exercises stand in the catalogue: by its category, or by category and key where one routine
 * differs.
 */
const DESTINOS: Readonly<Record<string, Destino>> = {
  'mobilidade/mob-express': destino('mobilidade', 'Alongamento dinâmico', 2),
  mobilidade: destino('mobilidade', 'Mobilidade articular', 2),
  flexibilidade: destino('mobilidade', 'Alongamento estático', 1),
  'explosao/explosao-lateral': destino('pliometria', 'Impulsão lateral', 4),
  'explosao/explosao-pliometria': destino('pliometria', 'Impulsão vertical', 4),
  explosao: destino('pliometria', 'Pliometria reativa e intensiva', 4),
  queda: destino('tecnica', 'Quedas e defesas no solo', 3),
  maos: destino('tecnica', 'Pega e blocagem', 2),
  postura: destino('preventivo', 'Core e tronco', 2),
  'forca/forca-core': destino('forca', 'Core e estabilização', 3),
  'forca/forca-superior': destino('forca', 'Tronco superior (empurrar/puxar)', 3),
  'forca/forca-prevencao': destino('preventivo', 'Membro inferior e pés', 3),
  forca: destino('forca', 'Membro inferior', 4),
};

export function mapRotina(categoria: string, key: string): Destino {
  return DESTINOS[`${categoria}/${key}`] ?? DESTINOS[categoria] ?? destino('forca', 'Membro inferior', 3);
}

const LUGARES: Readonly<Record<string, Lugar>> = {
  'corrida-no-lugar-saltar-a-corda': { categoria: 'aquecimento', subcategoria: 'Aquecimento' },
  'respiracao-4-6': { categoria: 'aquecimento', subcategoria: 'Retorno à calma' },
  'rotacao-externa-com-elastico': { categoria: 'preventivo', subcategoria: 'Membro superior' },
};

const MATERIAIS: readonly (readonly [material: string, ...palavras: string[]])[] = [
  ['Elástico', 'elástico'],
  ['Caixa ou degrau', 'caixa', 'degrau'],
  ['Mochila/garrafa com peso', 'mochila', 'garrafa'],
  ['Corda', 'corda'],
  ['Colchão (opcional)', 'colchão'],
  ['Cadeira', 'cadeira'],
  ['Cones/marcas', 'cone', 'marca', 'poste'],
  ['Bola', 'bola'],
  ['Parede', 'parede'],
];

/** The first equipment that the text speaks of, also within a longer word. */
export function inferMaterial(texto: string): string {
  const procurado = texto.toLowerCase();
  return MATERIAIS.find(([, ...palavras]) => palavras.some((p) => procurado.includes(p)))?.[0] ?? 'Nenhum';
}

function descrever({ alvo, medida, dica, erro }: ExercicioDeRotina): string {
  return [`${alvo}.`, `${medida}.`, dica, erro && `Evita: ${erro}`].filter(Boolean).join(' ');
}

/**
 * Makes catalogue exercises of the routines' ones. A name counts once, in the first routine that holds it; what trains
 * the mind stays between the athlete and the routine.
 */
export function derivarProativos(base: readonly { nome: string }[], rotinas: readonly Rotina[]): ExercicioBase[] {
  const tomados = new Set(['', ...SLUGS_RETIRADOS, ...base.map((e) => slug(e.nome))]);
  return rotinas
    .filter((rotina) => rotina.categoria !== 'mente')
    .flatMap((rotina) => rotina.exercicios.map((exercicio) => ({ rotina, exercicio, nome: slug(exercicio.nome) })))
    .filter(({ nome }) => !tomados.has(nome) && tomados.add(nome))
    .map(({ rotina, exercicio, nome }) => ({
      id: `base-pw-${nome}`,
      nome: exercicio.nome,
      ...mapRotina(rotina.categoria, rotina.key),
      ...LUGARES[nome],
      fase: 'formacao',
      escalaoMin: rotina.transicao ? 'Sub-13' : 'Sub-11',
      escalaoMax: 'Sénior',
      duracaoMin: 6,
      material: inferMaterial([exercicio.nome, exercicio.alvo, exercicio.dica].filter(Boolean).join(' ')),
      descricao: descrever(exercicio),
    }));
}
