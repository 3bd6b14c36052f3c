import type { Paragem } from './paragem';

export const CAMARA: readonly Paragem[] = [
  { nome: 'spike-impulsao', rota: 'spike-impulsao', quem: 'ana', edicao: 'orvel', mostra: 'spikeImpulsao.ancaVisivel' },
  {
    nome: 'spike-impulsao-resultado',
    rota: 'spike-impulsao',
    quem: 'rui',
    edicao: 'brenn',
    semRede: true,
    toques: ['spikeImpulsao.registarSalto'],
    mostra: 'spikeImpulsao.semCm',
  },
  {
    nome: 'camera-diagnostico',
    rota: 'camera-diagnostico',
    quem: 'ana',
    edicao: 'orvel',
    toques: ['cameraDiagnostico.verificar'],
    mostra: 'cameraDiagnostico.camaraFrontal',
  },
];
