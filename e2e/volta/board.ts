import type { Paragem } from './paragem';

export const BOARD: readonly Paragem[] = [
  {
    nome: 'prancheta-spike',
    rota: 'prancheta-spike',
    quem: 'ana',
    edicao: 'orvel',
    mostra: { igual: 'RESPOSTA 1: vês riscas à esquerda?' },
  },
];
