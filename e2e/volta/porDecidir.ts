import type { Paragem } from './paragem';

const DA_ALICE = { quem: 'alice', edicao: 'brenn' } as const;
const FILA = { rota: 'admin-por-decidir', ...DA_ALICE } as const;

/** What an administrator decides. */
export const POR_DECIDIR: readonly Paragem[] = [
  { nome: 'admin', rota: 'admin', ...DA_ALICE, mostra: 'admin.foot' },
  { nome: 'admin-negado', rota: 'admin', quem: 'jorge', edicao: 'brenn', mostra: 'common.adminOnly' },
  { nome: 'admin-sem-rede', rota: 'admin', ...DA_ALICE, semRede: true, mostra: 'common.retry' },
  { nome: 'admin-por-decidir', ...FILA, mostra: { igual: 'Duas balizas, uma decisão' } },
  {
    nome: 'admin-por-decidir-devolver',
    ...FILA,
    toques: ['common.sendBack'],
    mostra: 'adminMetricas.reason4',
  },
  { nome: 'admin-por-decidir-sem-rede', ...FILA, semRede: true, mostra: 'common.retry' },
  { nome: 'admin-metricas', rota: 'admin-metricas', ...DA_ALICE, mostra: { igual: 'Rui Tavares' } },
  {
    nome: 'admin-exercicios',
    rota: 'admin-exercicios',
    ...DA_ALICE,
    mostra: { igual: 'Duas balizas, uma decisão' },
  },
  {
    nome: 'admin-exercicio-criar',
    rota: 'admin-exercicio-criar',
    ...DA_ALICE,
    mostra: 'adminExercicioCriar.create',
  },
];
