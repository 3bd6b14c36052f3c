import type { Paragem } from './paragem';

export const ATHLETES: readonly Paragem[] = [
  { nome: 'atletas', rota: 'atletas', quem: 'ana', edicao: 'orvel', mostra: { igual: 'Afonso Barreto' } },
  {
    nome: 'atletas-posicoes',
    rota: 'atletas',
    quem: 'rui',
    edicao: 'brenn',
    toques: ['common.edit'],
    mostra: 'atletas.editAthlete',
    semRede: true,
  },
  { nome: 'atletas-vazio', rota: 'atletas', quem: null, edicao: 'orvel', mostra: 'atletas.emptySquad' },
  {
    nome: 'atletas-ligados',
    rota: 'atletas-ligados',
    quem: 'ana',
    edicao: 'orvel',
    mostra: { igual: 'Leonor Salgado' },
  },
  {
    nome: 'atletas-ligados-fundir',
    rota: 'atletas-ligados',
    quem: 'rui',
    edicao: 'brenn',
    toques: ['atletasLigados.alreadyCreated'],
    mostra: 'atletasLigados.mergeExplain',
  },
  {
    nome: 'atletas-ligados-sem-rede',
    rota: 'atletas-ligados',
    quem: 'ana',
    edicao: 'orvel',
    mostra: 'common.retry',
    semRede: true,
  },
];
