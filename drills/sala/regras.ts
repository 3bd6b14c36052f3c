import type { RoomSettings } from '@/data/api';
import type { QuemTreina, RunDeAlguem } from '@/data/store';
import { escreverNumero } from '@/ui/numero';
import { MIN_LEVEL, resolveDifficulty } from '../escada';
import { CORES_INICIAIS, type CoresDoDrill } from '../multi/cores';
import type { ParticipantStats } from './GroupStatsAccumulator';

/** What is chosen before a room is made or joined. */
export interface Escolhas {
  /** For whom this phone's result is saved. Until somebody chooses, even nobody, it is the drills' current athlete. */
  atleta?: QuemTreina | null;
  nivel: number;
  paragem: 'rounds' | 'duration';
  /** As typed: the number of stimuli, or the seconds. */
  valor: string;
  ligacao: 'online' | 'offline';
  cores: CoresDoDrill;
}

export const ESCOLHAS_INICIAIS: Escolhas = {
  nivel: MIN_LEVEL,
  paragem: 'rounds',
  valor: '10',
  ligacao: 'online',
  cores: CORES_INICIAIS,
};

const contagem = (valor: string): number => Math.max(1, Number.parseInt(valor, 10) || 1);

export function definicoesDaSala({ nivel, paragem, valor, cores }: Escolhas) {
  const n = contagem(valor);
  const fim: { rounds?: number; duration_ms?: number } =
    paragem === 'rounds' ? { rounds: n } : { duration_ms: n * 1000 };
  return {
    sync_mode: 'single_random',
    difficulty_level: nivel,
    params: { ...cores, stimuli: [{ type: 'color', value: cores.targetColor }], ...fim },
  } satisfies RoomSettings;
}

/** How long after the start the host ends the room by itself: time for every stimulus, and for the last reaction. */
export function duracaoMaximaMs({ nivel, paragem, valor }: Escolhas): number {
  const { intervalMs } = resolveDifficulty(nivel);
  return contagem(valor) * (paragem === 'rounds' ? intervalMs : 1000) + intervalMs + 3000;
}

/** How long a phone waits to hear of the room's end, when the last stimulus is so far ahead. */
export const esperaPeloFimMs = (ateAoUltimoMs: number): number => Math.max(1000, ateAoUltimoMs + 8000);

export const intervaloEmSegundos = (nivel: number): string =>
  escreverNumero((resolveDifficulty(nivel).intervalMs / 1000).toFixed(1));

export const resultadoDaSala = (nivel: number, conta: ParticipantStats): RunDeAlguem => ({
  drill: 'reacao-sala',
  levelId: String(nivel),
  speed: 0,
  modo: 'cronometrada',
  targetMode: 'temporizado',
  duracaoMs: conta.bestReactionMs ?? 0,
  pontos: Math.round(conta.avgReactionMs),
  acertos: conta.correctReactions,
  erros: conta.totalReactions - conta.correctReactions,
  falsosPositivos: 0,
});
