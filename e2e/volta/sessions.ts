import type { Paragem } from './paragem';

export const SESSIONS: readonly Paragem[] = [
  { nome: 'sessoes', rota: 'sessoes', quem: 'ana', edicao: 'orvel', mostra: 'exercicios.library' },
];
