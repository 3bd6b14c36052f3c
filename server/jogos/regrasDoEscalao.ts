import type { DadosDoJogo } from '@/data/api';

export interface RegrasDoJogo {
  duracao: number | null;
  limite_substituicoes: number | null;
  regresso_permitido: boolean;
}

/** Sample values: each association has its own. Where substitutions have a limit, nobody returns. */
const ESCALOES = new Map<string | null, [minutos: number, substituicoes?: number]>([
  ['Sub-9', [50]],
  ['Sub-11', [50]],
  ['Sub-13', [60]],
  ['Sub-15', [70, 7]],
  ['Sub-17', [80, 7]],
  ['Sub-19', [90, 5]],
  ['Sub-23', [90, 5]],
  ['Sénior', [90, 5]],
]);

export function regrasDoEscalao({ escalao, duracao_min }: Pick<DadosDoJogo, 'escalao' | 'duracao_min'>): RegrasDoJogo {
  const [minutos = null, limite = null] = ESCALOES.get(escalao) ?? [];
  return { duracao: duracao_min ?? minutos, limite_substituicoes: limite, regresso_permitido: limite === null };
}
