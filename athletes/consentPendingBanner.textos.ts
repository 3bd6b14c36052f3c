import type { Textos } from '@/shell/textos';

export const consentPendingBanner = {
  title: { pt: 'Guardado só neste telemóvel', en: 'Saved only on this phone' },
  body: {
    pt: 'O que fazes na app fica guardado aqui. Para o guardares na tua conta — e não o perderes se trocares de telemóvel — falta a autorização do teu encarregado de educação.',
    en: "What you do in the app is saved here. To keep it in your account — and not lose it if you change phone — you still need your parent or guardian's authorisation.",
  },
  refused: {
    pt: 'O teu encarregado de educação não autorizou a conta. O que fazes na app fica guardado só aqui, e podes voltar a pedir.',
    en: 'Your parent or guardian did not authorise the account. What you do in the app is saved only here, and you can ask again.',
  },
  wrongAddress: {
    pt: 'Quem lê {email} não te conhece. Confirma o email do teu encarregado de educação e volta a pedir.',
    en: "Whoever reads {email} doesn't know you. Check your parent or guardian's email and ask again.",
  },
  askedWhom: { pt: 'O pedido foi para {email}', en: 'The request went to {email}' },
  askAuth: { pt: 'Pedir autorização', en: 'Ask for authorisation' },
} as const satisfies Textos;
