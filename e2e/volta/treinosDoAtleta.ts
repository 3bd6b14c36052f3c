/*
 * Lists the stops for an athlete's own trainings, the treino-livre routines and the meu-porque
 * screen. SESSIONS spreads this list into its own. Most entries start from TOMAS, directly or
 * through LISTA, and change only what differs.
 */
import type { Paragem } from './paragem';

const TOMAS = { quem: 'tomas', edicao: 'orvel' } as const;
/**
 * What follows the spread wins, so overrides must come after it: meus-treinos-livre-campo ends up
 * with matilde and quiro in place of tomas and orvel.
 */
const LISTA = { rota: 'meus-treinos', ...TOMAS } as const;
/**
 * Brings no person or edition, so each stop adds TOMAS; treino-livre-sem-sessao then sets quem to
 * null after it.
 */
const rotina = (key: string) => ({ rota: 'treino-livre', parametros: { key } }) as const;

export const TREINOS_DO_ATLETA: readonly Paragem[] = [
  { nome: 'meus-treinos', ...LISTA, mostra: 'meusTreinos.fromPhysio' },
  {
    nome: 'meus-treinos-aberto',
    ...LISTA,
    quem: 'ines',
    toques: [{ igual: 'Cruzamentos e jogo aéreo' }],
    mostra: 'meusTreinos.markComplete',
  },
  {
    nome: 'meus-treinos-bluetooth',
    ...LISTA,
    toques: ['meusTreinos.bleReceive'],
    mostra: 'meusTreinos.bleReceiveHint',
  },
  { nome: 'meus-treinos-vazio', ...LISTA, quem: 'leonor', mostra: 'meusTreinos.noneAssigned' },
  { nome: 'meus-treinos-sem-rede', ...LISTA, semRede: 'nunca', mostra: 'meusTreinos.offlineNoTraining' },
  { nome: 'meus-treinos-sem-sessao', ...LISTA, quem: null, mostra: 'meusTreinos.signInAssigned' },
  { nome: 'meus-treinos-livre', ...LISTA, toques: ['meusTreinos.tabOwn'], mostra: 'meusTreinos.dreamQ' },
  {
    nome: 'meus-treinos-livre-campo',
    ...LISTA,
    quem: 'matilde',
    edicao: 'quiro',
    toques: ['meusTreinos.tabOwn'],
    mostra: { igual: 'Toques de base' },
  },
  { nome: 'treino-livre', ...rotina('forca-base'), ...TOMAS, mostra: 'treinoLivre.sharedHint' },
  { nome: 'treino-livre-mente', ...rotina('mente-depois'), ...TOMAS, mostra: 'treinoLivre.privateFooter' },
  { nome: 'treino-livre-sem-sessao', ...rotina('forca-base'), ...TOMAS, quem: null, mostra: 'treinoLivre.signIn' },
  { nome: 'meu-porque', rota: 'meu-porque', ...TOMAS, mostra: 'meuPorque.safety' },
  { nome: 'meu-porque-sem-sessao', rota: 'meu-porque', ...TOMAS, quem: null, mostra: 'meuPorque.signIn' },
];
