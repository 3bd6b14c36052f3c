/** Made by `scripts/sons.mjs`. */
export const FICHEIROS_DOS_SONS = {
  tick: require('@/assets/sounds/tick.wav'),
  go: require('@/assets/sounds/go.wav'),
  green: require('@/assets/sounds/hit_green.wav'),
  red: require('@/assets/sounds/hit_red.wav'),
};

export type NomeDoSom = keyof typeof FICHEIROS_DOS_SONS;
