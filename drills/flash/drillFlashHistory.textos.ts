/*
 * Holds the Flash history's texts in Portuguese and English. `satisfies` checks them against
 * `Textos`, while `as const` keeps the exact keys; `{code}` has to stand in both languages.
 */
import type { Textos } from '@/shell/textos';

export const drillFlashHistory = {
  title: { pt: 'Histórico Flash', en: 'Flash history' },
  loginPrimeiro: { pt: 'Inicia sessão primeiro.', en: 'Sign in first.' },
  sessaoInvalida: { pt: 'Sessão inválida.', en: 'Invalid session.' },
  semSessoes: { pt: 'Ainda não há sessões Flash terminadas.', en: 'No finished Flash sessions yet.' },
  reabrirUltima: { pt: 'Reabrir última sessão', en: 'Reopen last session' },
  room: { pt: 'Sala {code}', en: 'Room {code}' },
  runOne: { pt: 'run', en: 'run' },
  runMany: { pt: 'runs', en: 'runs' },
} as const satisfies Textos;
