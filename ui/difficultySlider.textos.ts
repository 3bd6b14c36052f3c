/*
 * Holds the difficulty slider's words in Portuguese and English, checked against the shape of
 * `Textos`.
 */
import type { Textos } from '@/shell/textos';

export const difficultySlider = {
  easy: { pt: 'fácil', en: 'easy' },
  hard: { pt: 'difícil', en: 'hard' },
  label: { pt: 'Dificuldade', en: 'Difficulty' },
} as const satisfies Textos;
