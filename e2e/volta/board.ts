import type { Paragem } from './paragem';

export const BOARD: readonly Paragem[] = [];
