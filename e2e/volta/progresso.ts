import { idDaLinha, type Paragem } from './paragem';

const TOMAS = { quem: 'tomas', edicao: 'orvel' } as const;
const NIVEL = { rota: 'nivel', edicao: 'quiro' } as const;

const comoAna = (atletaNome: string, drill: string) =>
  ({
    rota: 'drill-evolucao',
    quem: 'ana',
    edicao: 'orvel',
    parametros: { drill, atletaId: idDaLinha('atletas', { nome: atletaNome }), atletaNome },
  }) as const;

export const PROGRESSO: readonly Paragem[] = [
  { nome: 'dashboard', rota: 'dashboard', ...TOMAS, mostra: 'dashboard.coachTitle' },
  {
    nome: 'dashboard-a-crescer',
    rota: 'dashboard',
    quem: 'ines',
    edicao: 'orvel',
    mostra: 'dashboard.growthTitle',
    semRede: true,
  },
  {
    nome: 'dashboard-sem-perfil',
    rota: 'dashboard',
    quem: 'novato',
    edicao: 'orvel',
    mostra: 'dashboard.completeProfile',
  },
  {
    nome: 'drill-evolucao',
    rota: 'drill-evolucao',
    ...TOMAS,
    parametros: { drill: 'pose' },
    mostra: 'drillEvolucao.velocidade',
    semRede: true,
  },
  {
    nome: 'drill-evolucao-estirao',
    ...comoAna('Tomás Nogueira', 'reacao'),
    toques: ['dados.periodo_tudo'],
    mostra: 'drillEvolucao.crescimentoNota',
  },
  {
    nome: 'drill-evolucao-vazia',
    ...comoAna('Cristiano Emanuel Gonçalves da Conceição e Vasconcelos', 'simon'),
    toques: ['dados.periodo_semana'],
    mostra: 'drillEvolucao.semRegistos',
  },
  {
    nome: 'nivel',
    ...NIVEL,
    quem: 'matilde',
    mostra: { chave: 'diaDeJogo.minutosComBola', valores: { min: 325 } },
    acrescento: true,
  },
  { nome: 'nivel-sem-conta', ...NIVEL, quem: null, mostra: 'diaDeJogo.seguidosZero' },
];
