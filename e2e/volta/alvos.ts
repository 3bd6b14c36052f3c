import type { Paragem } from './paragem';

const rota = 'drills/pose-spike';

export const ALVOS: readonly Paragem[] = [
  { nome: 'alvos', rota, quem: 'tomas', edicao: 'orvel', semRede: true, mostra: 'drillPoseSpike.comecar' },
  { nome: 'alvos-sem-atleta', rota, quem: 'rui', edicao: 'brenn', mostra: 'drillPoseSpike.escolherAtletaPrimeiro' },
  {
    nome: 'alvos-enquadrar',
    rota,
    quem: 'tomas',
    edicao: 'orvel',
    toques: ['drillPoseSpike.comecar'],
    mostra: 'drillPoseSpike.colocaHint',
  },
];
