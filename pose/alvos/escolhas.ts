import type { TargetMode } from '@/data/tipos';
import {
  DEFAULT_DURATION_INDEX,
  DEFAULT_LEVEL_INDEX,
  DEFAULT_SPEED_INDEX,
  DIFFICULTY_LEVELS,
  RUN_DURATIONS,
  SPEED_LEVELS,
  type TargetGridLevel,
} from '@/drills';
import type { Prova } from './correrAlvos';

/** What is chosen anew each time the drill opens. The numbers are indices into the drill's tables. */
export interface Escolhas {
  nivel: number;
  speed: number;
  duracao: number;
  modo: 'cronometrada' | 'livre';
  targetMode: TargetMode;
  keypoints: boolean;
}

export const ESCOLHAS_INICIAIS: Escolhas = {
  nivel: DEFAULT_LEVEL_INDEX,
  speed: DEFAULT_SPEED_INDEX,
  duracao: DEFAULT_DURATION_INDEX,
  modo: 'cronometrada',
  targetMode: 'temporizado',
  keypoints: false,
};

/** The last level's twelve columns need the phone on its side. */
export const nivelMaximo = (deitado: boolean): number => DIFFICULTY_LEVELS.length - (deitado ? 1 : 2);

export const provaDe = ({ nivel, speed, duracao, modo, targetMode }: Escolhas): Prova => ({
  nivel: DIFFICULTY_LEVELS[nivel] as TargetGridLevel,
  speed,
  targetMode,
  duracaoMs: modo === 'livre' ? null : (RUN_DURATIONS[duracao]?.ms ?? null),
});

/** Level and speed as the texts name them. */
export const rotulosDe = ({ nivel, speed }: Prova) => ({ nivel: nivel.label, vel: SPEED_LEVELS[speed]?.label ?? '' });
