import { ESCALOES, escalaoIndex } from '@/data/escaloes';
import type { Publico } from '@/data/produto';
import type { CamposDoExercicio } from '@/data/store';
import type { Exercicio } from '@/data/tipos';
import { emLinhas } from '../emLinhas';
import { publicoDe } from '../publicos';

export type Forma = Omit<CamposDoExercicio, 'copiaDe'>;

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

/** What the form begins with: the exercise, or the defaults of a new one for those whom the coach trains. */
export function formaDe(exercicio: Exercicio | null, paraQuem?: Publico): Forma {
  if (!exercicio) return paraQuem === 'campo' ? { ...NOVA, categoria: 'tecnica_campo' } : NOVA;
  const { nome, categoria, subcategoria, fase, escalaoMin, escalaoMax } = exercicio;
  const { duracaoMin, intensidade, material } = exercicio;
  const descricao = emLinhas(exercicio.descricao);
  const resto = { duracaoMin, intensidade, material, descricao, publico: publicoDe(exercicio) };
  return { nome, categoria, subcategoria, fase, escalaoMin, escalaoMax, ...resto };
}

/**
 * What a copy stores. A description that nobody touched is taken from the exercise, without the field's line breaks.
 */
export const copiar = (exercicio: Exercicio | null, mudados: Partial<Forma>, paraQuem?: Publico): Forma => ({
  ...formaDe(exercicio, paraQuem),
  ...(exercicio && { descricao: exercicio.descricao }),
  ...mudados,
});

const noutroEscalao = (escalao: string, passo: number) =>
  ESCALOES[Math.min(Math.max(escalaoIndex(escalao) + passo, 0), ESCALOES.length - 1)] as string;

type Ponta = 'escalaoMin' | 'escalaoMax';

/** One end of the age range; the other follows where they would cross. */
function comPonta(forma: Forma, ponta: Ponta, escalao: string): Partial<Forma> {
  const outra = ponta === 'escalaoMin' ? 'escalaoMax' : 'escalaoMin';
  const distancia = escalaoIndex(forma[outra]) - escalaoIndex(escalao);
  const cruzam = ponta === 'escalaoMin' ? distancia < 0 : distancia > 0;
  return { [ponta]: escalao, ...(cruzam && { [outra]: escalao }) };
}

export const setEscalao = (forma: Forma, ponta: Ponta, passo: 1 | -1): Partial<Forma> =>
  comPonta(forma, ponta, noutroEscalao(forma[ponta], passo));

/** What a save writes. Another phone may have moved the end of the age range that wasn't touched here past the other. */
export function aGuardar(forma: Forma, mudados: Partial<Forma>): Partial<Forma> {
  const ponta = (['escalaoMin', 'escalaoMax'] as const).find((uma) => mudados[uma]);
  return { ...mudados, ...(ponta && comPonta(forma, ponta, forma[ponta])) };
}

export const setDuracao = ({ duracaoMin }: Forma, passo: 1 | -1): Partial<Forma> => ({
  duracaoMin: Math.min(Math.max(duracaoMin + passo, 1), 120),
});
