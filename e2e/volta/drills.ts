import type { Paragem } from './paragem';

export const DRILLS: readonly Paragem[] = [
  { nome: 'ble-diagnostico', rota: 'ble-diagnostico', quem: 'ana', edicao: 'orvel', mostra: 'bleDiagnostico.intro' },
  {
    nome: 'ble-diagnostico-host',
    rota: 'ble-diagnostico',
    quem: 'rui',
    edicao: 'brenn',
    semRede: true,
    toques: ['bleDiagnostico.serHost'],
    mostra: 'bleDiagnostico.aAnunciarEspera',
  },
  { nome: 'drills-hub', rota: 'drills/index', quem: 'tomas', edicao: 'orvel', mostra: 'drillsIndex.simonSub' },
  {
    nome: 'drills-reacao-simples',
    rota: 'drills/reacao-simples',
    quem: 'tomas',
    edicao: 'orvel',
    mostra: { igual: 'Tomás Nogueira' },
  },
  {
    nome: 'drills-go-no-go',
    rota: 'drills/go-no-go',
    quem: 'tomas',
    edicao: 'orvel',
    mostra: { igual: 'Tomás Nogueira' },
  },
  { nome: 'drills-simon', rota: 'drills/simon', quem: null, edicao: 'quiro', mostra: 'drillSimon.semAtleta' },
  {
    nome: 'rankings',
    rota: 'rankings',
    quem: 'ana',
    edicao: 'orvel',
    parametros: { drill: 'reacao', levelId: 't5' },
    mostra: { igual: 'Mafalda Rosa' },
  },
  {
    nome: 'global',
    rota: 'global',
    quem: 'tomas',
    edicao: 'orvel',
    parametros: { drill: 'reacao', levelId: 't5' },
    mostra: { igual: 'Leonor S.' },
  },
  { nome: 'global-sem-rede', rota: 'global', quem: 'tomas', edicao: 'orvel', semRede: true, mostra: 'common.retry' },
  { nome: 'global-sem-conta', rota: 'global', quem: null, edicao: 'orvel', mostra: 'global.goAccount' },
];
