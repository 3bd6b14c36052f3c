/*
 * Lists the stops for the session screens: which route opens, with which person, edition and
 * parameters, what is tapped there, and which text stands for the screen. The stops of
 * TREINOS_DO_ATLETA are spread in first, so whoever takes SESSIONS has those too. The helpers fill
 * in what the stops share, and each entry adds its own name, taps and text.
 */
import type { Paragem } from './paragem';
import { TREINOS_DO_ATLETA } from './treinosDoAtleta';

const ANA = { quem: 'ana', edicao: 'orvel' } as const;
/**
 * A text with values: presencas(3, 5) gives the key with presentes 3 and total 5, which `ler`
 * hands on to translate.
 */
const presencas = (presentes: number, total: number) =>
  ({ chave: 'sessaoInstancia.presencasDone', valores: { presentes, total } }) as const;
const sessao = (id: string) => ({ ...ANA, rota: 'sessao-instancia', parametros: { id } }) as const;
/**
 * Both parameters may be left out: plano({}) opens the route with neither id nor date, as in
 * sessao-plano-equipas.
 */
const plano = (parametros: { id?: string; date?: string }) => ({ ...ANA, rota: 'sessao-plano', parametros }) as const;

/**
 * A stop with quem null writes out its route and edition, because the helpers would bring ANA and
 * her edition along.
 */
export const SESSIONS: readonly Paragem[] = [
  ...TREINOS_DO_ATLETA,
  { nome: 'sessoes', rota: 'sessoes', ...ANA, mostra: { igual: 'Jogo reduzido — Formação' } },
  { nome: 'sessoes-instancias', rota: 'sessoes-instancias', ...ANA, mostra: 'sessoesInstancias.hint' },
  {
    nome: 'sessoes-instancias-vazia',
    rota: 'sessoes-instancias',
    quem: null,
    edicao: 'brenn',
    mostra: 'sessoesInstancias.empty',
  },
  { nome: 'sessao-plano', ...plano({ id: 'plano-2' }), mostra: 'sessaoPlano.peso' },
  {
    nome: 'sessao-plano-novo',
    rota: 'sessao-plano',
    quem: null,
    edicao: 'brenn',
    toques: ['sessaoPlano.adicionarExercicio', 'sessaoPlano.agendar'],
    mostra: 'sessaoPlano.agendarNota',
  },
  {
    nome: 'sessao-plano-atribuir',
    ...plano({ id: 'plano-3', date: '2027-03-05' }),
    semRede: true,
    toques: [{ igual: 'Tomás Nogueira' }],
    mostra: 'sessaoPlano.aquecimentoSugerido',
  },
  {
    nome: 'sessao-plano-equipas',
    ...plano({}),
    toques: ['sessaoPlano.atribuir', 'sessaoPlano.umaEquipa'],
    mostra: { igual: 'Treino específico de sábado' },
  },
  {
    nome: 'sessao-plano-por-guardar',
    ...plano({ id: 'plano-1' }),
    toques: [{ igual: 'Rendimento' }, 'common.back'],
    mostra: 'common.porGuardarBody',
  },
  { nome: 'sessao-plano-nao-existe', ...plano({ id: 'apagado' }), mostra: 'sessaoPlano.naoExiste' },
  { nome: 'sessao-instancia', ...sessao('sessao-de-hoje'), mostra: presencas(5, 5) },
  { nome: 'sessao-instancia-realizada', ...sessao('sessao-feita'), mostra: presencas(3, 5) },
  {
    nome: 'sessao-instancia-atleta',
    ...sessao('sessao-do-tomas'),
    toques: ['sessaoInstancia.editarData'],
    mostra: 'sessaoInstancia.fecharData',
  },
  {
    nome: 'sessao-instancia-sem-rede',
    ...sessao('sessao-do-plantel'),
    semRede: true,
    mostra: 'sessaoInstancia.presencasAjudaSemPlantel',
  },
  { nome: 'sessao-instancia-nao-existe', ...sessao('apagada'), mostra: 'sessaoInstancia.naoExiste' },
];
