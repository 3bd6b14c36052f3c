/*
 * Lists the stops of the telestracao route as seen by two people, ana and tomas. Two of his open
 * the very item that one of hers does.
 */
import { idDe, type Paragem } from './paragem';

/**
 * The id is looked up by item through idDe; quem is left for each stop to give.
 */
const doItem = (item: string) =>
  ({ rota: 'telestracao', edicao: 'orvel', parametros: { id: idDe('telestracoes', { item }) } }) as const;
const PARTILHADA = doItem('sessao-do-tomas-2');

export const TELESTRACAO: readonly Paragem[] = [
  { nome: 'telestracao', ...PARTILHADA, quem: 'ana', mostra: { igual: 'Mãos primeiro' } },
  {
    nome: 'telestracao-mais-ferramentas',
    ...doItem('sessao-do-tomas-3'),
    quem: 'ana',
    toques: ['telestracao.mais'],
    mostra: 'telestracao.medidaDesligada',
  },
  { nome: 'telestracao-sem-clipe', ...doItem('sessao-do-plantel-2'), quem: 'ana', mostra: 'telestracao.semClipe' },
  { nome: 'telestracao-atleta', ...PARTILHADA, quem: 'tomas', mostra: 'telestracao.marcarVisto' },
  { nome: 'telestracao-sem-rede', ...PARTILHADA, quem: 'tomas', semRede: true, mostra: 'common.retry' },
];
