import type { Paragem } from './paragem';

/** The red of a bad rating and the white on it are the design's. */
const ANALISES = { rota: 'analises', edicao: 'orvel', coresFixas: ['#c25b54', '#ffffff'] } as const;

export const POSE: readonly Paragem[] = [
  { nome: 'analises', ...ANALISES, quem: 'ana', semRede: true, mostra: 'analises.semFaltas' },
  {
    nome: 'analises-aberta',
    ...ANALISES,
    quem: 'ana',
    toques: [{ igual: 'Inês Carvalhal' }, 'analises.avaliacaoMau', 'analises.verMomento'],
    mostra: 'analises.sugerido',
  },
  { nome: 'analises-vazia', ...ANALISES, quem: 'bartolomeu', mostra: 'analises.semAnalisesHint' },
  { nome: 'analises-atleta', ...ANALISES, quem: 'tomas', mostra: 'analises.quaseLa' },
];
