import { EDUCANDO } from './educando';
import type { Paragem } from './paragem';

export const GUARDIANS: readonly Paragem[] = [...EDUCANDO];
