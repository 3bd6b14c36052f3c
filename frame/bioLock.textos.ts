/*
 * Holds the lock's texts in Portuguese and English; {produto} is filled in by the caller, as
 * BioLock does for the title.
 */
import type { Textos } from '@/shell/textos';

/**
 * `satisfies` checks the shape without widening the literal types.
 */
export const bioLock = {
  confirmActivate: { pt: 'Confirma para ativar o bloqueio biométrico', en: 'Confirm to enable the biometric lock' },
  unlockPrompt: { pt: 'Desbloqueia o {produto}', en: 'Unlock {produto}' },
  title: { pt: '{produto} bloqueado', en: '{produto} locked' },
  subtitle: { pt: 'Desbloqueia com a biometria para continuar.', en: 'Unlock with biometrics to continue.' },
  unlock: { pt: 'Desbloquear', en: 'Unlock' },
  signOut: { pt: 'Terminar sessão', en: 'Sign out' },
} as const satisfies Textos;
