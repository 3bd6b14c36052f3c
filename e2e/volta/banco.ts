import { idDe, type Paragem } from './paragem';

const doRui = (adversario: string) =>
  ({
    rota: 'banco',
    parametros: { id: idDe('jogos', { adversario, competicao: 'Liga Feminina de Juvenis' }) },
    quem: 'rui',
    edicao: 'brenn',
  }) as const;
const HOJE = doRui('União do Vale');

export const BANCO: readonly Paragem[] = [
  { nome: 'banco', ...doRui('Desportivo da Encosta'), mostra: 'banco.ultimos' },
  { nome: 'banco-cartao', ...HOJE, toques: ['banco.cartao'], mostra: 'banco.aQuem' },
  {
    nome: 'banco-substituicao',
    ...HOJE,
    toques: ['banco.substituicao', { igual: 'Lara Coutinho' }, { igual: 'Maria Benedita de Albuquerque e Sampaio' }],
    mostra: {
      chave: 'banco.confirmarSub',
      valores: { sai: 'Lara Coutinho', entra: 'Maria Benedita de Albuquerque e Sampaio' },
    },
  },
  {
    nome: 'banco-sem-onze',
    ...doRui('Associação Recreativa, Cultural e Desportiva de São Bartolomeu da Serra'),
    mostra: 'banco.semOnze',
  },
  { nome: 'banco-sem-rede', ...HOJE, semRede: 'nunca', mostra: 'common.retry' },
];
