import type { Textos } from '@/shell/textos';

export const drillsIndex = {
  title: { pt: 'Reação e movimento', en: 'Reaction and movement' },
  lead: {
    pt: 'Drills de reação, inibição e locomoção. Escolhe um para começar.',
    en: 'Reaction, inhibition and locomotion drills. Pick one to begin.',
  },
  alvoTitle: { pt: 'Alvo em movimento', en: 'Moving target' },
  alvoSub: { pt: 'pulso e zonas, à distância', en: 'wrist and zones, from a distance' },
  reacaoTitle: { pt: 'Reação simples', en: 'Simple reaction' },
  reacaoSub: { pt: 'toca ao ficar verde', en: 'tap when it turns green' },
  gngTitle: { pt: 'Go / No-Go', en: 'Go / No-Go' },
  gngSub: { pt: 'reage ao verde, inibe no vermelho', en: 'react to green, inhibit on red' },
  simonTitle: { pt: 'Simon', en: 'Simon' },
  simonSub: { pt: 'memoriza e repete a sequência', en: 'memorise and repeat the sequence' },
  salaTitle: { pt: 'Reação de sala', en: 'Room reaction' },
  salaSub: { pt: 'compete com os teus colegas pelo melhor tempo', en: 'compete with your teammates for the best time' },
  flashTitle: { pt: 'Flash', en: 'Flash' },
  flashSub: { pt: 'corre e toca no alvo que acende', en: 'run and touch the target that lights up' },
  classificacoes: { pt: 'Classificações', en: 'Rankings' },
  top100Title: { pt: 'Top 100', en: 'Top 100' },
  top100Sub: { pt: 'melhores locais, por drill e nível', en: 'local bests, by drill and level' },
  globalTitle: { pt: 'Global', en: 'Global' },
  globalSub: { pt: 'ranking entre todas as contas', en: 'ranking across all accounts' },
} as const satisfies Textos;
