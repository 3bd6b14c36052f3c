import { idDe, type Paragem } from './paragem';

const jogo = (adversario: string, competicao = 'Liga Feminina de Juvenis') => idDe('jogos', { adversario, competicao });
const JOGADO = jogo('Desportivo da Encosta');
const DE_HOJE = jogo('União do Vale');
const POR_JOGAR = jogo('Associação Recreativa, Cultural e Desportiva de São Bartolomeu da Serra');
const AMIGAVEL = jogo('Marítimo da Barra', 'Amigável');

const DO_RUI = { quem: 'rui', edicao: 'brenn' } as const;
const FICHA = { ...DO_RUI, rota: 'ficha' } as const;
const ONZE = { ...DO_RUI, rota: 'onze' } as const;

export const FICHA_DE_JOGO: readonly Paragem[] = [
  { nome: 'ficha-convocados', ...FICHA, parametros: { id: POR_JOGAR }, mostra: 'ficha.foraDaLista' },
  { nome: 'ficha-fechada', ...FICHA, parametros: { id: JOGADO }, mostra: 'ficha.fechada' },
  {
    nome: 'ficha-editor',
    ...FICHA,
    parametros: { id: JOGADO },
    toques: [{ igual: "64'" }],
    mostra: 'ficha.apagar',
  },
  {
    nome: 'ficha-vazia',
    ...FICHA,
    parametros: { id: AMIGAVEL, aba: 'ficha' },
    mostra: 'ficha.nadaRegistado',
  },
  {
    nome: 'ficha-fechar',
    ...FICHA,
    parametros: { id: DE_HOJE, aba: 'ficha' },
    toques: ['ficha.fechar'],
    mostra: 'ficha.fecharCorpo',
  },
  { nome: 'ficha-sem-rede', ...FICHA, parametros: { id: JOGADO }, semRede: true, mostra: 'ficha.erroCarregar' },
  {
    nome: 'onze',
    ...ONZE,
    parametros: { id: DE_HOJE },
    toques: [{ igual: '3-5-2' }, { chave: 'onze.lugarCheio', valores: { nome: 'Alice Fontes', n: 1 } }],
    mostra: { chave: 'onze.paraOBanco', valores: { nome: 'Alice Fontes' } },
  },
  { nome: 'onze-por-definir', ...ONZE, parametros: { id: POR_JOGAR }, mostra: 'onze.fora' },
];
