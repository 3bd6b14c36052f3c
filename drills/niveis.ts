import type { TargetMode } from '@/data/tipos';
import { t } from '@/shell/traducao';

/** A choice with its name. A translated `label` is looked up at each read, so that it follows the language. */
export interface Nivel {
  readonly id: string;
  readonly label: string;
}

export interface ReacaoLevel extends Nivel {
  readonly trials: number;
}

export const REACAO_LEVELS: readonly ReacaoLevel[] = [3, 5, 10].map((trials) => ({
  id: `t${trials}`,
  trials,
  get label() {
    return t('catalog.attempts', { n: trials });
  },
}));
export const DEFAULT_REACAO_INDEX = 1;

export interface GoNoGoLevel extends Nivel {
  /** How long a stimulus waits for a touch. */
  readonly windowMs: number;
  /** The chance that a stimulus must be left alone. */
  readonly noGoRatio: number;
}

export const GONOGO_LEVELS: readonly GoNoGoLevel[] = [
  { id: 'iniciante', label: 'Iniciante', windowMs: 1000, noGoRatio: 0.25 },
  { id: 'base', label: 'Base', windowMs: 750, noGoRatio: 0.35 },
  { id: 'avancado', label: 'Avançado', windowMs: 550, noGoRatio: 0.45 },
];
export const DEFAULT_GONOGO_INDEX = 1;
export const GONOGO_TRIALS = 20;
export const NOGO_INHIBIT_REWARD = 20;
export const NOGO_PENALTY = 40;

/** The points of a touch on green: half of them for touching at all, the rest for speed. */
export const goScore = (reacaoMs: number, windowMs: number): number =>
  50 + Math.max(0, Math.round((windowMs - reacaoMs) / 10));

export interface SimonLevel extends Nivel {
  readonly flashMs: number;
  /** The dark pause after each pad. */
  readonly gapMs: number;
}

const simon = (id: 'lento' | 'normal' | 'rapido', flashMs: number, gapMs: number): SimonLevel => ({
  id,
  flashMs,
  gapMs,
  get label() {
    return t(`catalog.simon_${id}`);
  },
});

export const SIMON_LEVELS: readonly SimonLevel[] = [
  simon('lento', 600, 260),
  simon('normal', 440, 180),
  simon('rapido', 300, 120),
];
export const DEFAULT_SIMON_INDEX = 1;
/** Green, red, blue and yellow, in reading order. */
export const SIMON_COLORS = [
  { on: '#22d36b', off: '#15532f' },
  { on: '#ff4d4d', off: '#5c1f1f' },
  { on: '#3db1ff', off: '#1b4a66' },
  { on: '#ffd23d', off: '#5c4d12' },
] as const;
export const SIMON_PADS = SIMON_COLORS.length;

export interface TargetGridLevel extends Nivel {
  readonly rows: number;
  readonly cols: number;
  readonly windowMs: number;
  readonly fastestMs: number;
  /** The share of targets that must not be reached. */
  readonly redRatio: number;
}

export const DIFFICULTY_LEVELS: readonly TargetGridLevel[] = [
  { id: 'iniciante', label: 'Iniciante', rows: 3, cols: 2, windowMs: 2200, fastestMs: 545, redRatio: 0.15 },
  { id: 'base', label: 'Base', rows: 4, cols: 3, windowMs: 1800, fastestMs: 504, redRatio: 0.25 },
  { id: 'avancado', label: 'Avançado', rows: 5, cols: 3, windowMs: 1400, fastestMs: 495, redRatio: 0.35 },
  { id: 'elite', label: 'Elite', rows: 5, cols: 4, windowMs: 1100, fastestMs: 484, redRatio: 0.45 },
  { id: 'extreme', label: 'Extreme', rows: 6, cols: 5, windowMs: 900, fastestMs: 450, redRatio: 0.5 },
  { id: 'god', label: 'God', rows: 5, cols: 12, windowMs: 900, fastestMs: 450, redRatio: 0.5 },
];
export const DEFAULT_LEVEL_INDEX = 1;

/** Stored results name their speed by its index in this list. */
export const SPEED_LEVELS = Array.from({ length: 10 }, (_, i) => ({ label: String(i + 1) }));
export const DEFAULT_SPEED_INDEX = 2;

export const RUN_DURATIONS = Array.from({ length: 10 }, (_, i) => ({
  label: `${(i + 1) * 30}s`,
  ms: (i + 1) * 30_000,
}));
export const DEFAULT_DURATION_INDEX = 1;

const modo = (id: TargetMode) => ({
  id,
  get label() {
    return t(`dados.targetMode_${id}`);
  },
});
export const TARGET_MODES = [modo('temporizado'), modo('sequencial'), modo('sequencialVermelhos')] as const;

const MAIS_LENTO = 1.6;

/** How long a target waits: each step of speed shortens it by the same factor, down to the level's fastest. */
export function effectiveWindowMs({ windowMs, fastestMs }: TargetGridLevel, speedIndex: number): number {
  const ultimo = SPEED_LEVELS.length - 1;
  const passo = Math.max(0, Math.min(ultimo, speedIndex)) / ultimo;
  return Math.round(windowMs * MAIS_LENTO * (fastestMs / windowMs / MAIS_LENTO) ** passo);
}
