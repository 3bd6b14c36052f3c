import type { Textos } from '@/shell/textos';

export const eeConsentimentos = {
  title: { pt: 'Consentimentos e dados', en: 'Consents and data' },
  de: { pt: 'de {nome}', en: 'of {nome}' },
  erroLer: {
    pt: 'Não foi possível ler as autorizações. Precisas de ligação à internet.',
    en: "Couldn't read the permissions. You need an internet connection.",
  },
  secaoConsentimentos: { pt: 'CONSENTIMENTOS', en: 'CONSENTS' },
  contaTitulo: { pt: 'Funcionamento da conta', en: 'Account operation' },
  contaTxt: { pt: 'Necessário para o educando usar a app.', en: 'Required for the child to use the app.' },
  contaConcedido: { pt: ' Concedido a {data}.', en: ' Granted on {data}.' },
  ativo: { pt: 'ativo', en: 'active' },
  rankingTitulo: { pt: 'Foto no ranking global', en: 'Photo in the global ranking' },
  rankingTxt: {
    pt: 'Nas classificações aparecem só o primeiro nome, a inicial do apelido, o escalão, o clube e uma miniatura. Podes desligar quando quiseres.',
    en: 'Rankings show only the first name, the surname initial, the age group, the club and a thumbnail. You can switch this off whenever you like.',
  },
  poseTitulo: { pt: 'Análise técnica (postura)', en: 'Technical analysis (posture)' },
  poseTxt: {
    pt: 'O vídeo é medido e apagado logo a seguir. Fica guardado em privado, durante 6 meses, só um fotograma do instante medido, com o esqueleto desenhado, para se avaliar o que corrigir. Veem-no o treinador que filmou e o atleta; um fisioterapeuta, só com a tua autorização. Desligar isto apaga as imagens guardadas.',
    en: 'The video is measured and then deleted. Only one frame of the measured instant, with the skeleton drawn on it, stays in private storage for 6 months, so that what to correct can be assessed. The coach who filmed it and the athlete see it; a physiotherapist, only with your authorisation. Switching this off deletes the stored images.',
  },
  poseAviso: {
    pt: 'Com isto desligado deixa de ser possível acompanhar a evolução técnica e detetar cedo padrões de movimento que possam levar a lesões.',
    en: 'With this switched off it is no longer possible to follow technical progress or to spot early movement patterns that could lead to injury.',
  },
  poseApaga: {
    pt: 'Desligar apaga já as imagens e os vídeos guardados. Não voltam.',
    en: "Switching this off deletes the stored images and videos now. They don't come back.",
  },
  fechadaTitulo: { pt: 'A conta está sem autorização', en: 'The account has no authorisation' },
  fechadaSua: {
    pt: 'Foste tu que a recusaste ou retiraste, a {data}. Ninguém vê os dados, nem tu.',
    en: 'You refused it or took it back on {data}. Nobody sees the data, and neither do you.',
  },
  fechadaOutro: {
    pt: '{nome} recusou-a ou retirou-a, a {data}. Ninguém vê os dados, nem tu.',
    en: '{nome} refused it or took it back on {data}. Nobody sees the data, and neither do you.',
  },
  fechadaFalta: {
    pt: 'Nenhum encarregado responde agora por ela. Ninguém vê os dados, nem tu.',
    en: 'No guardian answers for it at the moment. Nobody sees the data, and neither do you.',
  },
  fechadaAqui: {
    pt: 'Nada foi apagado, e podes autorizá-la aqui.',
    en: 'Nothing was deleted, and you can authorise it here.',
  },
  autorizarConta: { pt: 'Autorizar a conta', en: 'Authorise the account' },
  fechadaVoltar: {
    pt: 'Para a poderes dar, {nome} tem de enviar outro pedido, no perfil da app. Depois podes autorizar a conta aqui.',
    en: 'Before you can give it, {nome} has to send another request, from their profile in the app. You can then authorise the account here.',
  },
  secaoDireitos: { pt: 'OS TEUS DIREITOS', en: 'YOUR RIGHTS' },
  exportAssunto: { pt: 'Orvel Quane — exportar dados de {nome}', en: "Orvel Quane — export {nome}'s data" },
  exportCorpo: {
    pt: 'Venho pedir uma cópia dos dados que a app guarda do meu educando.\n\nNome do educando: {nome}\n',
    en: "I would like to request a copy of the data the app stores about my child.\n\nChild's name: {nome}\n",
  },
  meuEducando: { pt: 'o meu educando', en: 'my child' },
  exportarTitulo: { pt: 'Exportar os dados', en: 'Export the data' },
  exportarTxt: { pt: 'tudo o que a app guarda do educando', en: 'everything the app stores about the child' },
  politicaTitulo: { pt: 'Política e Termos', en: 'Policy and Terms' },
  politicaTxt: { pt: 'como tratamos os dados', en: 'how we handle the data' },
  eliminarAlertaTitulo: { pt: 'Eliminar conta e dados', en: 'Delete account and data' },
  eliminarAlertaCorpo: {
    pt: 'Apaga tudo o que existe do educando, sem retorno. Para o fazermos com segurança, o pedido é confirmado por email a partir do endereço com que autorizaste a conta.',
    en: 'Erases everything that exists about the child, with no going back. To do this safely, the request is confirmed by email from the address you used to authorise the account.',
  },
  pedirEliminacao: { pt: 'Pedir eliminação', en: 'Request deletion' },
  eliminarAssunto: {
    pt: 'Orvel Quane — eliminar conta e dados de {nome}',
    en: "Orvel Quane — delete {nome}'s account and data",
  },
  eliminarCorpo: {
    pt: 'Venho pedir a eliminação da conta e de todos os dados do meu educando.\n\nNome do educando: {nome}\n',
    en: "I would like to request the deletion of my child's account and all of their data.\n\nChild's name: {nome}\n",
  },
  eliminarTitulo: { pt: 'Eliminar conta e dados', en: 'Delete account and data' },
  eliminarTxt: { pt: 'apaga tudo, sem retorno', en: 'erases everything, no going back' },
  rodape: {
    pt: 'O consentimento de funcionamento não pode ser retirado aqui sem eliminar a conta.',
    en: 'The account-operation consent cannot be withdrawn here without deleting the account.',
  },
  guardarErroTitulo: { pt: 'Não foi possível guardar', en: "Couldn't save" },
  guardarErroTxt: { pt: 'Tenta de novo com ligação à internet.', en: 'Try again with an internet connection.' },
  signIn: { pt: 'Inicia sessão.', en: 'Please sign in.' },
  naoAbriuTitulo: { pt: 'Não foi possível abrir', en: "Couldn't open" },
  semCorreio: {
    pt: 'Este telemóvel não tem uma app de correio. Escreve para {email}.',
    en: 'This phone has no mail app. Write to {email}.',
  },
  semNavegador: {
    pt: 'Este telemóvel não tem um navegador. A página está em {endereco}.',
    en: 'This phone has no browser. The page is at {endereco}.',
  },
} as const satisfies Textos;
