import type { Paragem } from './paragem';

export const POSE: readonly Paragem[] = [];
