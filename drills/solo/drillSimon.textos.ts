/*
 * Holds the words of the Simon drill in Portuguese and English. Renaming a key that the solo
 * drills share, such as repetir or semAtleta, breaks the frame for this drill, since DrillSolo
 * asks for the same ending in each dictionary.
 */
import type { Textos } from '@/shell/textos';

/**
 * During a run, watch shows while the sequence plays and repeat in the other phases; repetir is
 * the button that starts a new run.
 */
export const drillSimon = {
  title: { pt: 'Simon', en: 'Simon' },
  watch: { pt: 'Observa…', en: 'Watch…' },
  repeat: { pt: 'Repete a sequência', en: 'Repeat the sequence' },
  round: { pt: 'ronda {n}', en: 'round {n}' },
  resultado: { pt: 'Resultado', en: 'Result' },
  sequenciaMaisLonga: { pt: 'sequência mais longa', en: 'longest sequence' },
  repetir: { pt: 'Repetir', en: 'Repeat' },
  mudarNivel: { pt: 'Mudar nível', en: 'Change level' },
  intro: {
    pt: 'Memoriza a sequência de botões e repete-a. Cresce a cada ronda.',
    en: 'Memorise the button sequence and repeat it. It grows each round.',
  },
  velocidadeNivel: { pt: 'Velocidade (nível)', en: 'Speed (level)' },
  atletaPrefix: { pt: 'Atleta:', en: 'Athlete:' },
  atletaSuffix: { pt: '· conta para o Top 100', en: '· counts towards the Top 100' },
  semAtleta: {
    pt: 'Sem atleta — escolhe em Atletas para entrar no Top 100.',
    en: 'No athlete — pick one in Athletes to enter the Top 100.',
  },
  comecar: { pt: 'Começar', en: 'Start' },
  registado: {
    pt: 'Registado no Top 100 · {nome} · {pontos} ({label}).',
    en: 'Recorded in the Top 100 · {nome} · {pontos} ({label}).',
  },
  semAtletaSave: {
    pt: 'Sem atleta selecionado — não registado no Top 100.',
    en: 'No athlete selected — not recorded in the Top 100.',
  },
} as const satisfies Textos;
