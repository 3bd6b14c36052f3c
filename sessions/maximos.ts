import { MAX_DURACAO, paraSec } from './minutos';

/** The most that somebody can mean for one exercise; beyond it a digit was hit twice. */
export const MAXIMOS = {
  sets: 99,
  restSec: paraSec(60),
  durationSec: paraSec(MAX_DURACAO),
  reps: 999,
  weightKg: 500,
};
