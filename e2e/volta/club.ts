import { idDe, type Paragem } from './paragem';

const secretaria = (nome: string) =>
  ({ rota: 'secretaria', parametros: { entidadeId: idDe('clubes', { nome }), nome }, edicao: 'brenn' }) as const;
const DA_SONIA = { ...secretaria('Atlético da Ribeira'), quem: 'sonia' } as const;
const DA_FAMILIA = { rota: 'meus-documentos', edicao: 'orvel' } as const;

export const CLUB: readonly Paragem[] = [
  { nome: 'secretaria', ...DA_SONIA, mostra: { igual: 'Inscrição e seguro' } },
  {
    nome: 'secretaria-pagamento',
    ...DA_SONIA,
    toques: ['secretaria.editar', 'secretaria.emAtraso', 'secretaria.marcarPaga'],
    mostra: 'secretaria.confirmarPagamento',
  },
  {
    nome: 'secretaria-vazia',
    ...secretaria('Escola de Guarda-Redes da Serra'),
    quem: 'alice',
    mostra: 'secretaria.semQuotas',
  },
  { nome: 'secretaria-sem-rede', ...DA_SONIA, semRede: true, mostra: 'common.retry' },
  {
    nome: 'secretaria-documentos',
    ...DA_SONIA,
    toques: ['secretaria.documentos'],
    mostra: { igual: 'Enzo Malheiro' },
  },
  {
    nome: 'secretaria-documentos-atleta',
    ...DA_SONIA,
    toques: ['secretaria.documentos', 'secretaria.filtroPorValidar', { igual: 'Matilde' }, 'secretaria.recusar'],
    mostra: 'secretaria.cancelar',
  },
  {
    nome: 'meus-documentos',
    ...DA_FAMILIA,
    quem: 'helena',
    toques: [{ chave: 'secretaria.enviarTipo', valores: { tipo: 'Exame médico-desportivo' } }],
    mostra: 'secretaria.escolherFicheiro',
  },
  { nome: 'meus-documentos-dois-clubes', ...DA_FAMILIA, quem: 'tomas', mostra: 'secretaria.semPrestacoesMinhas' },
  { nome: 'meus-documentos-antigo-clube', ...DA_FAMILIA, quem: 'leonor', mostra: { igual: 'Mensalidade' } },
  { nome: 'meus-documentos-vazio', ...DA_FAMILIA, quem: 'vasco', mostra: 'secretaria.nadaDoClube' },
  { nome: 'meus-documentos-sem-rede', ...DA_FAMILIA, quem: 'helena', semRede: true, mostra: 'common.retry' },
];
