import { type QuemTreina, quemTreinou, rankFor, saveResultado } from '@/data/store';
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
  const atleta = await quemTreinou(quem).catch(() => null);
  if (!atleta) return { tipo: 'naoGuardado' };
  const guardado = await saveResultado(
    {
      atletaId: atleta.id,
      atletaNome: atleta.nome,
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
  if (!guardado) return { tipo: 'naoGuardado' };
  const lugar = await rankFor(nivel.id, speed, targetMode, guardado.pontos).catch(() => null);
  return lugar ? { tipo: 'classificado', ...lugar } : { tipo: 'semLugar' };
}
