import type { Textos } from '@/shell/textos';

export const treinoLivre = {
  signIn: {
    pt: 'Inicia sessão como atleta para fazeres treinos por tua conta.',
    en: 'Sign in as an athlete to do sessions on your own.',
  },
  progress: { pt: '{done} de {total} exercícios feitos', en: '{done} of {total} exercises done' },
  rpeEasy: { pt: 'Fácil', en: 'Easy' },
  rpeMedium: { pt: 'Médio', en: 'Medium' },
  rpeHard: { pt: 'Duro', en: 'Hard' },
  feltQ: { pt: 'Como te sentiste?', en: 'How did it feel?' },
  notePlaceholder: { pt: 'Nota para o treinador (opcional)…', en: 'Note for your coach (optional)…' },
  doneTitle: { pt: 'Treino concluído', en: 'Session complete' },
  donePrivate: {
    pt: 'Boa! Este é o teu espaço — só para ti. O teu treinador não vê os treinos de mente.',
    en: "Nice! This is your space — just for you. Your coach doesn't see mind sessions.",
  },
  doneShared: {
    pt: 'Boa! Se tens treinador na app, ele vai ver este treino proativo.',
    en: "Nice! If you have a coach in the app, they'll see this proactive session.",
  },
  noneMarkedTitle: { pt: 'Sem exercícios marcados', en: 'No exercises marked' },
  noneMarkedBody: {
    pt: 'Não marcaste nenhum exercício como feito. Concluir mesmo assim?',
    en: "You didn't mark any exercise as done. Complete anyway?",
  },
  complete: { pt: 'Concluir', en: 'Complete' },
  completing: { pt: 'A concluir…', en: 'Completing…' },
  completeTraining: { pt: 'Concluir treino', en: 'Complete session' },
  privateFooter: {
    pt: 'Este é o teu espaço pessoal — o teu treinador não vê os treinos de mente.',
    en: "This is your personal space — your coach doesn't see mind sessions.",
  },
  sharedHint: {
    pt: 'Enquanto não concluíres, fica "Pendente". Ao concluir, o teu treinador, se o tens na app, vê-o com o selo Proativo.',
    en: 'Until you finish, it stays "Pending". When you complete it, your coach, if you have one in the app, sees it with the Proactive badge.',
  },
  naoGuardou: { pt: 'Não foi possível guardar', en: "Couldn't save" },
  naoGuardouBody: {
    pt: 'A última alteração não ficou guardada neste telemóvel. Tenta de novo.',
    en: "The last change wasn't saved on this phone. Try again.",
  },
} as const satisfies Textos;
