import type { Paragem } from './paragem';

const ANALISES = { rota: 'analises', edicao: 'orvel' } as const;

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
  { nome: 'analises-jogador', rota: 'analises', quem: 'tomas', edicao: 'quiro', mostra: 'telestracao.doTreinador' },
];
