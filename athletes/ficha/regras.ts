import type { AssessmentProgress, TreinoProativo } from '@/data/api';
import { escalaoDoNascimento } from '@/data/escaloes';
import { idadeAnos } from '@/data/idade';
import type { Atleta } from '@/data/tipos';
import { t } from '@/shell/traducao';
import type { Cor } from '@/ui';
import { porPontos } from '@/ui/porPontos';
import { bandaLabel } from '../avaliacoes/regras';

/** Whatever comes from the physiotherapist, in both themes. */
export const COR_DA_FISIO = '#4A8FD0';
export const COR_DE_PIORAR = '#EF6A6A';
export const AZUL_DAS_AVALIACOES = '#4AA3E0';

/** Below this age the coach is offered to write to the guardian. */
const IDADE_SEM_CONVITE = 13;

export const registos = (n: number): string => t(n === 1 ? 'atleta.recordOne' : 'atleta.recordOther', { n });

/** "Sub-13 · 12 anos", in both languages; empty when no age group is known. */
export function escalaoEIdade(atleta: Pick<Atleta, 'escalao' | 'dataNascimento'>, hoje?: Date): string {
  const escalao = atleta.escalao || escalaoDoNascimento(atleta.dataNascimento, hoje);
  const idade = idadeAnos(atleta.dataNascimento, hoje);
  return escalao ? porPontos(escalao, !Number.isNaN(idade) && `${idade} anos`) : '';
}

export const podeConvidar = (atleta: Pick<Atleta, 'user_id' | 'dataNascimento'>, hoje?: Date): boolean =>
  atleta.user_id === null && idadeAnos(atleta.dataNascimento, hoje) < IDADE_SEM_CONVITE;

const ESFORCOS: Partial<Record<string, `atleta.rpe${'Easy' | 'Medium' | 'Hard'}`>> = {
  facil: 'atleta.rpeEasy',
  medio: 'atleta.rpeMedium',
  duro: 'atleta.rpeHard',
};

/** A routine's category, how much of it was done and how hard it felt. */
export function resumoDoTreino(
  treino: Pick<TreinoProativo, 'category' | 'exercises_done' | 'exercises_total' | 'rpe'>,
) {
  const esforco = ESFORCOS[treino.rpe ?? ''];
  return porPontos(
    treino.category,
    t('atleta.exercisesCount', { done: treino.exercises_done, total: treino.exercises_total }),
    esforco && t('atleta.effort', { rpe: t(esforco).toLowerCase() }),
  );
}

/** The file's own colours; the assessment screens and the athlete's dashboard have others. */
const BANDAS = new Map<string, Cor>([
  ['elite', '#E6C57C'],
  ['proficient', AZUL_DAS_AVALIACOES],
  ['competent', '#46BE71'],
]);

export const bandaDe = (banda: string): { label: string; cor: Cor } => ({
  label: bandaLabel(banda),
  cor: BANDAS.get(banda) ?? '#95A79B',
});

/** "▲ 14%": the mark tells the direction, so the figure has no sign. */
export function tendenciaDe({ trend, improvement_pct }: Pick<AssessmentProgress, 'trend' | 'improvement_pct'>): {
  texto: string;
  cor: Cor;
} {
  const quanto = `${Math.abs(Math.round(improvement_pct))}%`;
  if (trend === 'improving') return { texto: `▲ ${quanto}`, cor: 'bom' };
  if (trend === 'declining') return { texto: `▼ ${quanto}`, cor: COR_DE_PIORAR };
  return { texto: `▬ ${quanto}`, cor: 'textMuted' };
}
