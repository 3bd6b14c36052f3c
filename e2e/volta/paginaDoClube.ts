import { idDe, type Paragem } from './paragem';

const PAGINA = { rota: 'subscricao', edicao: 'brenn' } as const;
const CLUBES = { rota: 'clube', edicao: 'brenn' } as const;

export const PAGINA_DO_CLUBE: readonly Paragem[] = [
  { nome: 'subscricao', ...PAGINA, quem: 'jorge', mostra: { igual: 'Sónia Batalha' } },
  { nome: 'subscricao-registo', ...PAGINA, edicao: 'orvel', quem: 'graca', mostra: 'subscricao.semNif' },
  { nome: 'subscricao-recusada', ...PAGINA, quem: 'bartolomeu', mostra: 'subscricao.valRecusada' },
  {
    nome: 'subscricao-coordenador',
    ...PAGINA,
    parametros: { entidadeId: idDe('clubes', { nome: 'União do Vale' }) },
    quem: 'henrique',
    mostra: { igual: 'Otávio Brandão' },
  },
  { nome: 'subscricao-sem-rede', ...PAGINA, quem: 'jorge', semRede: true, mostra: 'subscricao.semRede' },
  { nome: 'clube', ...CLUBES, quem: 'henrique', mostra: { igual: 'União do Vale' } },
  { nome: 'clube-vazio', ...CLUBES, edicao: 'orvel', quem: 'graca', mostra: 'clube.vazio' },
  { nome: 'clube-sem-rede', ...CLUBES, quem: 'ana', semRede: true, mostra: 'clube.semRede' },
];
