import type { Paragem } from './paragem';

const DA_ANA = { rota: 'prancheta', quem: 'ana', edicao: 'orvel' } as const;
const CANTO = { ex: 'base-esp-4', nome: 'Bolas paradas: livres, cantos e barreira' };

export const BOARD: readonly Paragem[] = [
  { ...DA_ANA, nome: 'prancheta', parametros: CANTO, mostra: { igual: 'Passo 1 de 4' } },
  {
    ...DA_ANA,
    nome: 'prancheta-campo',
    toques: [{ igual: 'Campo: modalidade e vista' }],
    mostra: { igual: 'Quadrado de trabalho' },
  },
  {
    ...DA_ANA,
    nome: 'prancheta-diagrama',
    toques: [{ igual: 'Diagrama: competência e notas' }],
    mostra: { igual: 'Rascunho: sem exercício' },
  },
  {
    ...DA_ANA,
    nome: 'prancheta-anexar',
    parametros: CANTO,
    toques: [{ igual: 'Diagrama: competência e notas' }, { igual: 'Anexar a uma sessão' }, { igual: '18:30' }],
    mostra: { igual: 'Em que fase?' },
  },
  {
    nome: 'prancheta-gaveta',
    rota: 'prancheta',
    quem: 'rui',
    edicao: 'brenn',
    toques: [{ igual: 'Todas as ferramentas' }],
    mostra: { igual: 'A tua equipa' },
  },
  {
    ...DA_ANA,
    nome: 'prancheta-sem-rede',
    parametros: { ex: 'base-aq-1', nome: 'Aquecimento' },
    semRede: true,
    mostra: { igual: 'Desenho original do exercício' },
  },
  {
    nome: 'prancheta-spike',
    rota: 'prancheta-spike',
    quem: 'ana',
    edicao: 'orvel',
    mostra: { igual: 'RESPOSTA 1: vês riscas à esquerda?' },
  },
];
