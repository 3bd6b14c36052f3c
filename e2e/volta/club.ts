import { idDe, type Paragem } from './paragem';

const secretaria = (nome: string) =>
  ({ rota: 'secretaria', parametros: { entidadeId: idDe('clubes', { nome }), nome }, edicao: 'brenn' }) as const;
const DA_SONIA = { ...secretaria('Atlético da Ribeira'), quem: 'sonia' } as const;

export const CLUB: readonly Paragem[] = [
  { nome: 'secretaria', ...DA_SONIA, mostra: { igual: 'Inscrição e seguro' } },
  {
    nome: 'secretaria-pagamento',
    ...DA_SONIA,
    toques: ['secretaria.editar', 'secretaria.emAtraso', 'secretaria.marcarPaga'],
    mostra: 'secretaria.confirmarPagamento',
  },
  { nome: 'secretaria-vazia', ...secretaria('União do Vale'), quem: 'otavio', mostra: 'secretaria.semQuotas' },
  { nome: 'secretaria-sem-rede', ...DA_SONIA, semRede: true, mostra: 'common.retry' },
];
