import { guardarRun, type QuemTreina, rankFor } from '@/data/store';
import type { Marcador, Prova } from './correrAlvos';

/** What became of a run: its rank, or why it has none. */
export type Registo =
  { tipo: 'classificado'; rank: number; total: number } | { tipo: 'livre' | 'naoGuardado' | 'semLugar' };

/** Stores a timed run and ranks it; never rejects. `treino` is the training that it serves, or empty. */
export async function registarCorrida(
  { nivel, speed, targetMode, duracaoMs }: Prova,
  { pontos, verdes, vermelhos }: Marcador,
  quem: QuemTreina,
  treino: string,
): Promise<Registo> {
  if (duracaoMs === null) return { tipo: 'livre' };
  const feito = await guardarRun(
    quem,
    {
      drill: 'pose',
      levelId: nivel.id,
      speed,
      modo: 'cronometrada',
      targetMode,
      duracaoMs,
      pontos,
      acertos: verdes,
      erros: vermelhos,
      falsosPositivos: vermelhos,
    },
    treino,
  ).catch(() => null);
  if (!feito) return { tipo: 'naoGuardado' };
  const lugar = feito.resultado && (await rankFor(nivel.id, speed, targetMode, pontos).catch(() => null));
  return lugar ? { tipo: 'classificado', ...lugar } : { tipo: 'semLugar' };
}
