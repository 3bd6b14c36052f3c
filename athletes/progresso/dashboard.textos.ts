import type { Textos } from '@/shell/textos';

export const dashboard = {
  title: { pt: 'O meu progresso', en: 'My progress' },
  loginAsAthlete: { pt: 'Inicia sessão como atleta.', en: 'Sign in as an athlete.' },
  completeProfile: { pt: 'Falta completar o teu perfil.', en: 'You still need to complete your profile.' },
  completeProfileBtn: { pt: 'Completar perfil', en: 'Complete profile' },
  session: { pt: 'sessão', en: 'session' },
  sessions: { pt: 'sessões', en: 'sessions' },
  yourRecord: { pt: 'recorde teu', en: 'your record' },
  yourRecords: { pt: 'recordes teus', en: 'your records' },
  dayStreak: { pt: 'dia seguido', en: 'day in a row' },
  daysStreak: { pt: 'dias seguidos', en: 'days in a row' },
  growthTitle: { pt: 'Estás a crescer depressa', en: "You're growing fast" },
  growthBody: {
    pt: 'É normal os teus tempos oscilarem nesta fase — o corpo muda e a coordenação demora a ajustar-se. Continua: cada dia melhor que ontem.',
    en: "It's normal for your times to swing around at this stage — your body is changing and coordination takes time to catch up. Keep going: each day better than yesterday.",
  },
  coachTitle: { pt: 'Do teu treinador', en: 'From your coach' },
  emptyResults: {
    pt: 'Ainda não tens resultados. Faz um drill na página inicial e a tua evolução aparece aqui.',
    en: "You don't have any results yet. Do a drill on the home page and your progress will appear here.",
  },
  bestMarks: { pt: 'As tuas melhores marcas', en: 'Your best marks' },
  tapDrillHint: { pt: 'Toca num drill para veres a tua evolução.', en: 'Tap a drill to see your progress.' },
  best: { pt: 'melhor', en: 'best' },
  recent: { pt: 'Recentes', en: 'Recent' },
  band_elite: { pt: 'Excelente', en: 'Excellent' },
  band_proficient: { pt: 'Muito bom', en: 'Very good' },
  band_competent: { pt: 'Bom', en: 'Good' },
  band_developing: { pt: 'A crescer', en: 'Growing' },
} as const satisfies Textos;
