import type { Textos } from '@/shell/textos';

export const sessoes = {
  title: { pt: 'Treinos', en: 'Sessions' },
  library: { pt: 'Biblioteca', en: 'Library' },
  completed: { pt: 'Realizadas', en: 'Completed' },
  track: { pt: 'Acompanhar', en: 'Track' },
  allPhases: { pt: 'Todas', en: 'All' },
  emptyPlans: { pt: 'Sem planos. Cria o primeiro com “Novo”.', en: 'No plans. Create the first one with “New”.' },
  exerciseOne: { pt: 'exercício', en: 'exercise' },
  exerciseMany: { pt: 'exercícios', en: 'exercises' },
  new: { pt: 'Novo', en: 'New' },
  fase: { pt: 'Fase', en: 'Phase' },
} as const satisfies Textos;
