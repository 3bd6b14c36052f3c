import type { Textos } from '@/shell/textos';

export const sessoesInstancias = {
  title: { pt: 'Sessões realizadas', en: 'Sessions by date' },
  planoRemovido: { pt: 'Plano removido', en: 'Plan removed' },
  sessaoAvulsa: { pt: 'Sessão avulsa', en: 'One-off session' },
  empty: {
    pt: 'Sem sessões. Cria uma a partir de um plano em “Treinos”.',
    en: 'No sessions. Create one from a plan in “Sessions”.',
  },
  realizada: { pt: 'Realizada', en: 'Completed' },
  planeada: { pt: 'Planeada', en: 'Planned' },
  grupo: { pt: 'grupo', en: 'group' },
  atleta: { pt: 'atleta', en: 'athlete' },
  exercicios: { pt: '{n} exercícios', en: '{n} exercises' },
  eliminarTitle: { pt: 'Eliminar sessão', en: 'Delete session' },
  eliminarBody: {
    pt: 'Eliminar a sessão de {data}? Não é reversível.',
    en: 'Delete the session from {data}? This cannot be undone.',
  },
  hint: {
    pt: 'Toca para abrir · mantém premido para eliminar. A data e a execução editam-se dentro da sessão.',
    en: 'Tap to open · long-press to delete. The date and execution are edited inside the session.',
  },
} as const satisfies Textos;
