import { ESCALOES, escalaoIndex } from '@/data/escaloes';
import type { CamposDoExercicio } from '@/data/store';
import type { Exercicio } from '@/data/tipos';
import { emLinhas } from '../emLinhas';
import { publicoDe } from '../publicos';

type Forma = Omit<CamposDoExercicio, 'copiaDe'>;

const NOVA: Forma = {
  nome: '',
  categoria: 'tecnica',
  fase: 'formacao',
  escalaoMin: 'Sub-13',
  escalaoMax: 'Sénior',
  duracaoMin: 15,
  intensidade: 3,
  material: '',
  descricao: '',
};

/** What the form begins with: the exercise, or the defaults of a new one. */
export function formaDe(exercicio: Exercicio | null): Forma {
  if (!exercicio) return NOVA;
  const { nome, categoria, subcategoria, fase, escalaoMin, escalaoMax } = exercicio;
  const { duracaoMin, intensidade, material } = exercicio;
  const descricao = emLinhas(exercicio.descricao);
  const resto = { duracaoMin, intensidade, material, descricao, publico: publicoDe(exercicio) };
  return { nome, categoria, subcategoria, fase, escalaoMin, escalaoMax, ...resto };
}

/** What the form stores: a text that nobody touched is the exercise's own, and not as the field shows it. */
export const aGuardar = (forma: Forma, exercicio: Exercicio | null): Forma =>
  exercicio && forma.descricao === emLinhas(exercicio.descricao) ? { ...forma, descricao: exercicio.descricao } : forma;

const noutroEscalao = (escalao: string, passo: number) =>
  ESCALOES[Math.min(Math.max(escalaoIndex(escalao) + passo, 0), ESCALOES.length - 1)] as string;

/** Moves one end of the age range by a group; the other end follows where they would cross. */
export function setEscalao(forma: Forma, ponta: 'escalaoMin' | 'escalaoMax', passo: 1 | -1): Forma {
  const novo = noutroEscalao(forma[ponta], passo);
  const outra = ponta === 'escalaoMin' ? 'escalaoMax' : 'escalaoMin';
  const distancia = escalaoIndex(forma[outra]) - escalaoIndex(novo);
  const cruzam = ponta === 'escalaoMin' ? distancia < 0 : distancia > 0;
  return { ...forma, [ponta]: novo, ...(cruzam && { [outra]: novo }) };
}

export const setDuracao = (forma: Forma, passo: 1 | -1): Forma => ({
  ...forma,
  duracaoMin: Math.min(Math.max(forma.duracaoMin + passo, 1), 120),
});
