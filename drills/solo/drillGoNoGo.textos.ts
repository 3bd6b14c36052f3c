/*
 * Holds the words of the go/no-go drill in Portuguese and English. DrillSolo puts some keys
 * together from the dictionary's name and an ending such as title, intro or semAtletaSave, so a
 * search for the full key won't find their use.
 */
import type { Textos } from '@/shell/textos';

/**
 * The names in braces must match what the caller passes, in both languages: registado gets nome,
 * pontos and label. The satisfies clause checks the shape and keeps the literal types.
 */
export const drillGoNoGo = {
  title: { pt: 'Go / No-Go', en: 'Go / No-Go' },
  go: { pt: 'JÁ!', en: 'GO!' },
  nao: { pt: 'NÃO!', en: 'NO!' },
  early: { pt: 'Cedo demais!', en: 'Too early!' },
  getReady: { pt: 'Prepara-te…', en: 'Get ready…' },
  resultado: { pt: 'Resultado', en: 'Result' },
  pontos: { pt: 'pontos', en: 'points' },
  certos: { pt: 'certos', en: 'correct' },
  goFalhados: { pt: 'GO falhados', en: 'GO missed' },
  toquesIndevidos: { pt: 'toques indevidos', en: 'wrong taps' },
  repetir: { pt: 'Repetir', en: 'Repeat' },
  mudarNivel: { pt: 'Mudar nível', en: 'Change level' },
  intro: { pt: 'Toca no verde (JÁ!). NÃO toques no vermelho (NÃO!).', en: "Tap green (GO!). Don't tap red (NO!)." },
  nivel: { pt: 'Nível', en: 'Level' },
  atletaPrefix: { pt: 'Atleta:', en: 'Athlete:' },
  atletaSuffix: { pt: '· conta para o Top 100', en: '· counts towards the Top 100' },
  semAtleta: {
    pt: 'Sem atleta — escolhe em Atletas para entrar no Top 100.',
    en: 'No athlete — pick one in Athletes to enter the Top 100.',
  },
  comecar: { pt: 'Começar', en: 'Start' },
  registado: {
    pt: 'Registado no Top 100 · {nome} · {pontos} pts ({label}).',
    en: 'Recorded in the Top 100 · {nome} · {pontos} pts ({label}).',
  },
  semAtletaSave: {
    pt: 'Sem atleta selecionado — não registado no Top 100.',
    en: 'No athlete selected — not recorded in the Top 100.',
  },
} as const satisfies Textos;
