import type { Paragem } from './paragem';

export const CLUB: readonly Paragem[] = [];
