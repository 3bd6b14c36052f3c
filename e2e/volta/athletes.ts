import type { Paragem } from './paragem';

export const ATHLETES: readonly Paragem[] = [
  { nome: 'atletas', rota: 'atletas', quem: 'ana', edicao: 'orvel', mostra: { igual: 'Afonso Barreto' } },
];
