/*
 * Reads the difficulty ladder from the contract and moves along it, rounding levels and holding
 * them within its two ends.
 */
import { CONTRATO, type LadderLevel } from './contrato.dados';

export type { LadderLevel };

const { minLevel, maxLevel, levels } = CONTRATO.difficultyLadder;

export const MIN_LEVEL = minLevel;
export const MAX_LEVEL = maxLevel;
/** The 15 rungs of difficulty of the drills on several phones, easiest first. */
export const DIFFICULTY_LADDER: readonly Readonly<LadderLevel>[] = levels;

export const clampLevel = (nivel: number): number => Math.max(MIN_LEVEL, Math.min(MAX_LEVEL, Math.round(nivel)));

/**
 * Any word but 'harder' means one step easier; at either end the level stays.
 */
export const nextLevel = (nivel: number, sentido: string): number =>
  clampLevel(nivel + (sentido === 'harder' ? 1 : -1));

export const isAtEasiest = (nivel: number): boolean => clampLevel(nivel) === MIN_LEVEL;
export const isAtHardest = (nivel: number): boolean => clampLevel(nivel) === MAX_LEVEL;

export function resolveDifficulty(nivel: number): Readonly<LadderLevel> {
  // The lowest level is index 0. NaN passes through the clamp and gets the first rung.
  return DIFFICULTY_LADDER[clampLevel(nivel) - MIN_LEVEL] ?? levels[0];
}
