/*
 * Holds the Google button's texts in Portuguese and English; `satisfies` checks their shape while
 * `as const` keeps the literal types.
 */
import type { Textos } from '@/shell/textos';

export const googleSignInButton = {
  continuar: { pt: 'Continuar com o Google', en: 'Continue with Google' },
  naoDeuTitle: { pt: 'Não deu', en: "Didn't work" },
  semTokenBody: {
    pt: 'O Google não devolveu o token. Tenta de novo.',
    en: "Google didn't return the token. Try again.",
  },
  googleTitle: { pt: 'Google', en: 'Google' },
  erroEntrar: { pt: 'Não foi possível entrar com o Google.', en: "Couldn't sign in with Google." },
} as const satisfies Textos;
