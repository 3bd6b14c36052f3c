import { idDe, type Paragem } from './paragem';

const LIGA = 'Liga Feminina de Juvenis';
const NOME_LONGO = 'Associação Recreativa, Cultural e Desportiva de São Bartolomeu da Serra';

const JUVENIS = idDe('equipas', { nome: 'Juvenis femininos' });
const DO_RUI = { quem: 'rui', edicao: 'brenn' } as const;
const LISTA = { rota: 'jogos', parametros: { id: JUVENIS, name: 'Juvenis femininos' }, ...DO_RUI } as const;
const jogo = (adversario: string, competicao: string) =>
  ({ rota: 'jogo', parametros: { id: idDe('jogos', { adversario, competicao }) } }) as const;
const A_VIR = { ...jogo(NOME_LONGO, LIGA), ...DO_RUI };

export const JOGOS: readonly Paragem[] = [
  { nome: 'jogos', ...LISTA, mostra: 'jogos.jaJogados' },
  {
    nome: 'jogos-sem-rede',
    ...LISTA,
    semRede: true,
    mostra: 'common.retry',
  },
  { nome: 'jogo', ...A_VIR, mostra: 'jogo.respostaNaoPode' },
  { nome: 'jogo-sem-rede', ...A_VIR, semRede: true, mostra: 'common.retry' },
  { nome: 'jogo-editar', ...A_VIR, toques: ['jogo.editar'], mostra: 'jogo.respostaAteAjuda' },
  { nome: 'jogo-da-direcao', ...A_VIR, quem: 'jorge', mostra: 'pessoal.eClubeTxt' },
  {
    nome: 'jogo-resultado',
    ...jogo('Marítimo da Barra', 'Taça Distrital'),
    quem: 'ana',
    edicao: 'orvel',
    mostra: 'jogo.minutosAjuda',
  },
  {
    nome: 'jogo-novo',
    rota: 'jogo',
    parametros: { id: 'novo', team: JUVENIS },
    ...DO_RUI,
    mostra: 'jogo.criarAmigavel',
  },
  {
    nome: 'calendario-importar',
    rota: 'calendario-importar',
    parametros: { id: JUVENIS },
    ...DO_RUI,
    mostra: 'calendarioImportar.infoAttach',
  },
];
