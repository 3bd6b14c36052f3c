import type { Textos } from '@/shell/textos';

export const seguranca = {
  title: { pt: 'Segurança', en: 'Security' },
  recTitle: { pt: 'Guarda os teus códigos de recuperação', en: 'Save your recovery codes' },
  recBody: {
    pt: 'Cada um serve uma vez, se perderes o telemóvel. Não voltam a ser mostrados.',
    en: "Each one works once, if you lose your phone. They won't be shown again.",
  },
  savedThem: { pt: 'Guardei-os', en: "I've saved them" },
  twoFaActive: { pt: '✓ Duplo fator ativo', en: '✓ Two-factor on' },
  twoFaActiveBody: {
    pt: 'Ao entrares, pedimos um código da tua app de autenticação.',
    en: 'When you sign in, we ask for a code from your authenticator app.',
  },
  currentCodeLabel: { pt: 'Código atual (ou de recuperação)', en: 'Current code (or a recovery one)' },
  disableTwoFa: { pt: 'Desativar duplo fator', en: 'Turn off two-factor' },
  disable: { pt: 'Desativar', en: 'Turn off' },
  scanTitle: { pt: 'Lê o código', en: 'Scan the code' },
  scanBody: {
    pt: 'No Google Authenticator, Authy ou semelhante, lê este QR. Depois escreve o código de 6 dígitos.',
    en: 'In Google Authenticator, Authy or similar, scan this QR. Then enter the 6-digit code.',
  },
  keyFallback: { pt: 'Não consegues ler? Chave: {key}', en: "Can't scan it? Key: {key}" },
  sixDigitLabel: { pt: 'Código de 6 dígitos', en: '6-digit code' },
  confirming: { pt: 'A confirmar…', en: 'Confirming…' },
  confirmActivate: { pt: 'Confirmar e ativar', en: 'Confirm and turn on' },
  twoFa: { pt: 'Duplo fator', en: 'Two-factor' },
  twoFaBody: {
    pt: 'Uma camada extra: além da palavra-passe, ao entrar pedimos um código que só o teu telemóvel gera.',
    en: 'An extra layer: on top of the password, when you sign in we ask for a code that only your phone generates.',
  },
  enableTwoFa: { pt: 'Ativar duplo fator', en: 'Turn on two-factor' },
  bioTitle: { pt: 'Bloqueio por biometria', en: 'Biometric lock' },
  bioBody: {
    pt: 'Exige Face ID / Touch ID / impressão ao abrir a app. Protege os teus dados se alguém pegar no telemóvel. Nunca guardamos a palavra-passe.',
    en: 'Requires Face ID / Touch ID / fingerprint when you open the app. Protects your data if someone picks up the phone. We never store your password.',
  },
  bioUnavailable: {
    pt: 'Este aparelho não tem Face ID / Touch ID / impressão configurados.',
    en: 'This device has no Face ID / Touch ID / fingerprint set up.',
  },
  bioActive: { pt: 'Ativo neste aparelho.', en: 'On for this device.' },
  enableBio: { pt: 'Ativar bloqueio', en: 'Turn on lock' },
  semPalavraPasse: { pt: 'Palavra-passe', en: 'Password' },
  semPalavraPasseBody: {
    pt: 'A tua conta ainda não tem palavra-passe. Enviamos-te um link para a definires.',
    en: "Your account has no password yet. We'll send you a link to set one.",
  },
  failTitle: { pt: 'Não deu', en: "Didn't work" },
  failBody: { pt: 'Algo correu mal.', en: 'Something went wrong.' },
  bioFailTitle: { pt: 'Não ativei', en: "Didn't turn on" },
  bioFailBody: {
    pt: 'A biometria não ficou ativa. Confirma que tens Face ID / Touch ID / impressão configurados no aparelho.',
    en: "Biometrics didn't turn on. Check that you have Face ID / Touch ID / fingerprint set up on the device.",
  },
} as const satisfies Textos;
