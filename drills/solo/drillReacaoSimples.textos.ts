/*
 * Holds the words of the simple reaction drill in Portuguese and English. The shared frame reads
 * the common keys, such as comecar or atletaPrefix, under names it builds at run time; the run and
 * the result read their own, such as earlyWarn and avgBest.
 */
import type { Textos } from '@/shell/textos';

/**
 * In avgBest, n is the best time alone: the average stands above it as the large figure. registado
 * takes the average as avg, not as pontos.
 */
export const drillReacaoSimples = {
  title: { pt: 'Reação simples', en: 'Simple reaction' },
  ja: { pt: 'JÁ!', en: 'GO!' },
  getReady: { pt: 'Prepara-te…', en: 'Get ready…' },
  earlyWarn: { pt: 'Cedo demais! Espera pelo verde.', en: 'Too early! Wait for green.' },
  resultado: { pt: 'Resultado', en: 'Result' },
  avgBest: { pt: 'média · melhor {n} ms', en: 'average · best {n} ms' },
  repetir: { pt: 'Repetir', en: 'Repeat' },
  mudarDefinicoes: { pt: 'Mudar definições', en: 'Change settings' },
  intro: {
    pt: 'Toca no ecrã assim que ficar verde. Não toques antes!',
    en: "Tap the screen as soon as it turns green. Don't tap early!",
  },
  tentativasNivel: { pt: 'Tentativas (nível)', en: 'Attempts (level)' },
  atletaPrefix: { pt: 'Atleta:', en: 'Athlete:' },
  atletaSuffix: { pt: '· conta para o Top 100', en: '· counts towards the Top 100' },
  semAtleta: {
    pt: 'Sem atleta — escolhe em Atletas para entrar no Top 100.',
    en: 'No athlete — pick one in Athletes to enter the Top 100.',
  },
  comecar: { pt: 'Começar', en: 'Start' },
  registado: {
    pt: 'Registado no Top 100 · {nome} · {avg} ms ({label}).',
    en: 'Recorded in the Top 100 · {nome} · {avg} ms ({label}).',
  },
  semAtletaSave: {
    pt: 'Sem atleta selecionado — resultado não registado no Top 100.',
    en: 'No athlete selected — result not recorded in the Top 100.',
  },
} as const satisfies Textos;
