import type { Textos } from '@/shell/textos';

export const orphanRepairBanner = {
  title: { pt: 'Encontrámos um histórico teu?', en: 'Did we find your history?' },
  body: {
    pt: 'Há um perfil neste telemóvel com a tua data de nascimento e {n} treino(s), sem conta associada. Se é teu, recupera-o para o teres na tua conta.',
    en: "There's a profile on this phone with your date of birth and {n} session(s), with no account attached. If it's yours, recover it to have it in your account.",
  },
  recover: { pt: 'É o meu — recuperar', en: "It's mine — recover" },
  notMe: { pt: 'Não sou eu', en: 'Not me' },
  recoveredTitle: { pt: 'Histórico recuperado', en: 'History recovered' },
  recoveredBody: { pt: 'Os {n} treino(s) voltaram à tua conta.', en: 'The {n} session(s) are back in your account.' },
  notYoursTitle: { pt: 'Esse perfil não é da tua conta', en: "That profile isn't from your account" },
  notYoursBody: {
    pt: 'Não voltaremos a sugeri-lo. Se foi o teu treinador que o criou, é ele que o consolida.',
    en: "We won't suggest it again. If your coach created it, they're the one who consolidates it.",
  },
  failTitle: { pt: 'Não foi possível recuperar', en: "Couldn't recover" },
  failBody: { pt: 'Tenta de novo.', en: 'Try again.' },
} as const satisfies Textos;
