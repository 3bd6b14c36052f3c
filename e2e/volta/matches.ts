import type { Paragem } from './paragem';

export const MATCHES: readonly Paragem[] = [];
