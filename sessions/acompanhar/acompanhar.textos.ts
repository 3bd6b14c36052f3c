/*
 * Holds the Portuguese and English wording for following assigned trainings, one pair under each
 * key. Words in braces are places for values passed to t under the same name, so renaming one here
 * means renaming it in both languages and at the call.
 */
import type { Textos } from '@/shell/textos';

/**
 * The delete question is put together from two texts: ofAthlete is filled first and then goes in
 * as {quem}. Its leading space is needed, because {quem} follows the closing quote directly. Title
 * "Força" and name "Inês" give 'Delete "Força" for Inês?', and an empty {quem} gives 'Delete
 * "Força"?' with no stray space.
 */
export const acompanhar = {
  title: { pt: 'Acompanhar', en: 'Track' },
  noDate: { pt: 'sem data', en: 'no date' },
  signInCoach: { pt: 'Inicia sessão como treinador.', en: 'Sign in as a coach.' },
  offlineNoAssign: {
    pt: 'Sem ligação e ainda não há atribuições guardadas neste telemóvel. Liga-te uma vez para as veres offline.',
    en: 'No connection and no assignments saved on this phone yet. Connect once to see them offline.',
  },
  deleteTitle: { pt: 'Apagar atribuição', en: 'Delete assignment' },
  deleteBody: { pt: 'Apagar "{title}"{quem}?', en: 'Delete "{title}"{quem}?' },
  deleteDoneBody: {
    pt: 'Apagar "{title}"{quem}? Já foi feito: sai também da carga da semana em que o fizeram.',
    en: 'Delete "{title}"{quem}? It has been done: it also leaves the load of the week in which it was.',
  },
  ofAthlete: { pt: ' de {nome}', en: ' for {nome}' },
  del: { pt: 'Apagar', en: 'Delete' },
  statusPending: { pt: 'Pendente', en: 'Pending' },
  statusValidated: { pt: 'Validado por ti', en: 'Validated by you' },
  statusToSync: { pt: 'Por sincronizar', en: 'To sync' },
  statusReported: { pt: 'Reportou · aguarda validação', en: 'Reported · awaiting validation' },
  athlete: { pt: 'Atleta', en: 'Athlete' },
  statDone: { pt: 'fizeram', en: 'done' },
  statPending: { pt: 'pendentes', en: 'pending' },
  statTotal: { pt: 'total', en: 'total' },
  noneAssigned: {
    pt: 'Ainda não atribuíste treinos. Atribui a partir de um plano de sessão.',
    en: "You haven't assigned any sessions yet. Assign from a session plan.",
  },
  refusedTitle: { pt: 'Treino não entregue', en: 'Session not delivered' },
  refusedBody: {
    pt: '"{title}" não chegou a {nome}: já não lhe podes atribuir treinos.',
    en: '"{title}" didn\'t reach {nome}: you can no longer assign them sessions.',
  },
  groupToDo: { pt: 'Por fazer · {n}', en: 'To do · {n}' },
  groupDone: { pt: 'Concluídos · {n}', en: 'Completed · {n}' },
} as const satisfies Textos;
