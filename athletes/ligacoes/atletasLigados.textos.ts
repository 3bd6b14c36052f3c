import type { Textos } from '@/shell/textos';

export const atletasLigados = {
  title: { pt: 'Atletas ligados', en: 'Linked athletes' },
  loadFail: { pt: 'Falha ao carregar.', en: 'Failed to load.' },
  shareMessage: {
    pt: 'Liga-te a mim com o código {code}. Abre a app (guarda-redes: Orvel Quane; jogadores de campo: Quiro Danvel), entra na tua conta e introduz o código para eu te aceitar.',
    en: 'Link up with me using the code {code}. Open the app (goalkeepers: Orvel Quane; outfield players: Quiro Danvel), sign in to your account and enter the code for me to accept you.',
  },
  codeCopiedTitle: { pt: 'Código copiado', en: 'Code copied' },
  codeCopiedBody: {
    pt: 'Já podes colar e partilhar com os teus atletas.',
    en: 'You can now paste and share it with your athletes.',
  },
  copyFailTitle: { pt: 'Não foi possível copiar', en: "Couldn't copy" },
  copyFailBody: { pt: 'Tenta o botão Partilhar.', en: 'Try the Share button.' },
  couldNotTitle: { pt: 'Não foi possível', en: "Couldn't do that" },
  tryAgain: { pt: 'Tenta de novo.', en: 'Try again.' },
  removeAthleteTitle: { pt: 'Remover atleta', en: 'Remove athlete' },
  removeAthleteBody: {
    pt: 'Deixar de seguir {nome}? Os dados dele são apagados do teu dispositivo, e os treinos que lhe atribuíste diretamente deixam de aparecer para ele. Sai também das tuas equipas e dos jogos delas. O atleta continua dono dos dados dele.',
    en: 'Stop following {nome}? Their data is deleted from your device, and the sessions you assigned them directly stop showing for them. They also leave your teams, with their call-ups. The athlete stays the owner of their data.',
  },
  mergeTitle: { pt: 'Fundir perfis?', en: 'Merge profiles?' },
  mergeBody: {
    pt: 'Vais fundir o perfil que criaste à mão:\n\n• {loserNome} — nasc. {loserDob} · {loserN} treino(s)\n\nNA CONTA do atleta ligado:\n\n• {winnerNome} — nasc. {winnerDob} · {winnerN} treino(s)\n\nO perfil "{loserNome}" DEIXA de existir; os dados dele passam para a conta. Se te enganares, o apoio ao utilizador separa-os durante {dias} dias. Confirmas?',
    en: "You'll merge the profile you created by hand:\n\n• {loserNome} — b. {loserDob} · {loserN} session(s)\n\nINTO the linked athlete's account:\n\n• {winnerNome} — b. {winnerDob} · {winnerN} session(s)\n\nThe profile \"{loserNome}\" will cease to exist; its data moves into the account. If it's a mistake, user support can separate them for {dias} days. Confirm?",
  },
  merge: { pt: 'Fundir', en: 'Merge' },
  mergedTitle: { pt: 'Perfis fundidos', en: 'Profiles merged' },
  mergedBody: {
    pt: '"{loserNome}" foi consolidado na conta de {winnerNome}.',
    en: '"{loserNome}" was consolidated into {winnerNome}\'s account.',
  },
  mergeFailTitle: { pt: 'Não foi possível fundir', en: "Couldn't merge" },
  signInCoach: { pt: 'Inicia sessão como treinador.', en: 'Sign in as a coach.' },
  yourCode: { pt: 'O TEU CÓDIGO', en: 'YOUR CODE' },
  copyCode: { pt: 'Copiar código', en: 'Copy code' },
  share: { pt: 'Partilhar', en: 'Share' },
  codeHint: {
    pt: 'Partilha este código com os teus atletas. Quando o introduzirem na app deles, aparece aqui um pedido para aceitares.',
    en: 'Share this code with your athletes. When they enter it in their app, a request appears here for you to accept.',
  },
  requests: { pt: 'Pedidos', en: 'Requests' },
  noRequests: { pt: 'Sem pedidos pendentes.', en: 'No pending requests.' },
  accept: { pt: 'Aceitar', en: 'Accept' },
  reject: { pt: 'Rejeitar', en: 'Reject' },
  linked: { pt: 'Ligados', en: 'Linked' },
  noLinked: { pt: 'Ainda não tens atletas ligados por código.', en: "You don't have any athletes linked by code yet." },
  alreadyCreated: { pt: 'Já criei este atleta', en: 'I already created this athlete' },
  whichManaged: { pt: 'Qual dos teus atletas geridos é {nome}?', en: 'Which of your managed athletes is {nome}?' },
  mergeExplain: {
    pt: 'Escolhe o perfil que criaste à mão. Vai fundir-se nesta conta e deixar de existir (reversível durante {dias} dias).',
    en: 'Choose the profile you created by hand. It will merge into this account and cease to exist (reversible for {dias} days).',
  },
  footerA: {
    pt: 'Estes atletas ligaram-se a ti pelo código (têm conta própria). Atribui-lhes treinos a partir de ',
    en: 'These athletes linked to you via code (they have their own account). Assign them sessions from ',
  },
  footerTrainings: { pt: 'Treinos', en: 'Sessions' },
  footerB: { pt: ' — vão vê-los em "Os meus treinos".', en: ' — they\'ll see them in "My sessions".' },
} as const satisfies Textos;
