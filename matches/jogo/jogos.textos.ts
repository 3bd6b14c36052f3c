import type { Textos } from '@/shell/textos';

export const jogos = {
  meses: {
    pt: 'jan,fev,mar,abr,mai,jun,jul,ago,set,out,nov,dez',
    en: 'Jan,Feb,Mar,Apr,May,Jun,Jul,Aug,Sep,Oct,Nov,Dec',
  },
  title: { pt: 'Jogos', en: 'Matches' },
  titleTeam: { pt: 'Jogos · {name}', en: 'Matches · {name}' },
  semLogin: { pt: 'Inicia sessão para veres os jogos.', en: 'Sign in to see the matches.' },
  erroSync: {
    pt: 'Esta equipa ainda não sincronizou. Liga-te à internet e tenta de novo.',
    en: "This team hasn't synced yet. Connect to the internet and try again.",
  },
  erroCarregar: { pt: 'Não foi possível carregar os jogos.', en: 'Could not load the matches.' },
  importarCalendario: { pt: 'Importar calendário', en: 'Import calendar' },
  adicionarAmigavel: { pt: 'Adicionar amigável', en: 'Add friendly' },
  emparelhadoPre: { pt: 'Emparelhado com ', en: 'Paired with ' },
  emparelhadoPos: { pt: ' no calendário da associação.', en: ' in the association calendar.' },
  semJogos: { pt: 'Sem jogos ainda', en: 'No matches yet' },
  semJogosSub: {
    pt: 'Importa o calendário da associação em PDF, ou adiciona um amigável à mão.',
    en: 'Import the association calendar as a PDF, or add a friendly by hand.',
  },
  aVir: { pt: 'A VIR', en: 'UPCOMING' },
  jaJogados: { pt: 'JÁ JOGADOS', en: 'PLAYED' },
  casa: { pt: 'casa', en: 'home' },
  fora: { pt: 'fora', en: 'away' },
  jornada: { pt: 'jornada {n}', en: 'round {n}' },
} as const satisfies Textos;
