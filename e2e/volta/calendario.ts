import type { Paragem } from './paragem';

const ANA = { quem: 'ana', edicao: 'orvel' } as const;
const NINGUEM = { quem: null, edicao: 'brenn' } as const;
const JOGO_DE_HOJE = { igual: 'União do Vale' };

export const CALENDARIO: readonly Paragem[] = [
  { nome: 'calendario', rota: 'calendario', ...ANA, mostra: JOGO_DE_HOJE },
  { nome: 'calendario-mes', rota: 'calendario', ...ANA, toques: ['calendario.month'], mostra: JOGO_DE_HOJE },
  {
    nome: 'calendario-novo',
    rota: 'calendario',
    ...ANA,
    toques: [
      'calendario.month',
      'calendario.nextMonth',
      'calendario.nextMonth',
      'calendario.scheduleOrAssignDay',
      'calendario.assignTraining',
      { igual: 'Correção da queda lateral' },
    ],
    mostra: 'calendario.continueToAssign',
  },
  {
    nome: 'calendario-sem-rede',
    rota: 'calendario',
    ...ANA,
    semRede: true,
    mostra: { igual: 'Cruzamentos e jogo aéreo' },
  },
  {
    nome: 'calendario-vazio',
    rota: 'calendario',
    ...NINGUEM,
    toques: ['calendario.month'],
    mostra: 'calendario.noEventsDay',
  },
  {
    nome: 'mesociclos',
    rota: 'mesociclos',
    ...ANA,
    toques: [{ igual: 'Primeira volta' }],
    mostra: 'mesociclos.editBlock',
  },
  { nome: 'mesociclos-vazio', rota: 'mesociclos', ...NINGUEM, mostra: 'mesociclos.emptyBlocks' },
  { nome: 'acompanhar', rota: 'acompanhar', ...ANA, mostra: 'acompanhar.statusReported' },
  {
    nome: 'acompanhar-vazio',
    rota: 'acompanhar',
    quem: 'bartolomeu',
    edicao: 'brenn',
    mostra: 'acompanhar.noneAssigned',
  },
  { nome: 'acompanhar-sem-rede', rota: 'acompanhar', ...ANA, semRede: 'nunca', mostra: 'acompanhar.offlineNoAssign' },
  { nome: 'acompanhar-sem-sessao', rota: 'acompanhar', ...NINGUEM, mostra: 'acompanhar.signInCoach' },
];
