import { idDaLinha, idDe, type Paragem } from './paragem';

const ANA = { quem: 'ana', edicao: 'orvel' } as const;
const FORMACAO = 'Guarda-redes da formação';
const NOME_COMPRIDO = 'Cristiano Emanuel Gonçalves da Conceição e Vasconcelos';

const resultados = (name: string, protocolKey: string, mais = {}) =>
  ({
    ...ANA,
    rota: 'atleta-avaliacao',
    parametros: { atletaId: idDaLinha('atletas', { nome: name }), name, protocolKey, ...mais },
  }) as const;
const daEquipa = (name: string) =>
  ({ ...ANA, rota: 'avaliacoes', parametros: { teamId: idDe('equipas', { nome: name }), name } }) as const;
const COMPARACAO = { ...ANA, rota: 'desenvolvimento' } as const;

export const AVALIACOES: readonly Paragem[] = [
  {
    nome: 'avaliacoes',
    ...ANA,
    rota: 'avaliacoes',
    toques: [{ igual: FORMACAO }],
    mostra: 'avaliacoes.tapAthleteHint',
  },
  { nome: 'avaliacoes-equipa-vazia', ...daEquipa('Torneio de verão'), mostra: 'avaliacoes.noAthletes' },
  { nome: 'avaliacoes-sem-rede', ...daEquipa(FORMACAO), mostra: 'common.retry', semRede: true },
  { nome: 'atleta-avaliacao', ...resultados('Tomás Nogueira', 'vertical_jump'), mostra: 'atletaAvaliacao.band_elite' },
  {
    nome: 'atleta-avaliacao-cronometro',
    ...resultados(NOME_COMPRIDO, 'sprint_20m'),
    toques: ['atletaAvaliacao.addRecord', 'atletaAvaliacao.metodo_cronometro'],
    mostra: 'cronometro.start',
  },
  {
    nome: 'atleta-avaliacao-corrigir',
    ...resultados('Gaspar Rebelo', 'vertical_jump'),
    toques: ['common.edit', 'atletaAvaliacao.addRecord'],
    mostra: 'atletaAvaliacao.measureCamera',
  },
  {
    nome: 'atleta-avaliacao-so-ler',
    ...resultados('Matilde Sequeira', 'sprint_20m', { soLer: '1' }),
    mostra: 'atletaAvaliacao.trend_improving',
  },
  { nome: 'desenvolvimento', ...COMPARACAO, mostra: 'desenvolvimento.statRange', semRede: true },
  {
    nome: 'desenvolvimento-maturacao',
    ...COMPARACAO,
    toques: ['desenvolvimento.metric_maturacao', { igual: FORMACAO }],
    mostra: { igual: '5 / 6' },
  },
  { nome: 'desenvolvimento-vazio', ...COMPARACAO, quem: null, mostra: 'desenvolvimento.emptySquad' },
];
