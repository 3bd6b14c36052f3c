import type { Textos } from '@/shell/textos';

/** The private conversation of guardian and physiotherapist about an athlete. */
export const chatClinico = {
  titleWith: { pt: 'Conversa · {nome}', en: 'Conversation · {nome}' },
  title: { pt: 'Acompanhamento clínico', en: 'Clinical follow-up' },
  signInToOpen: { pt: 'Inicia sessão para abrir a conversa.', en: 'Sign in to open the conversation.' },
  couldNotOpen: { pt: 'Não foi possível abrir a conversa.', en: "Couldn't open the conversation." },
  privateNote: {
    pt: 'Conversa privada entre encarregado e fisioterapeuta. O treinador e o atleta não a veem.',
    en: 'Private conversation between parent or guardian and physiotherapist. The coach and athlete cannot see it.',
  },
  noMessages: { pt: 'Ainda sem mensagens. Escreve a primeira.', en: 'No messages yet. Write the first one.' },
  authorFisio: { pt: 'Fisioterapeuta', en: 'Physiotherapist' },
  authorEe: { pt: 'Encarregado', en: 'Parent or guardian' },
  recTag: { pt: 'recomendação', en: 'recommendation' },
  allowShare: { pt: 'Permitir partilha com o treinador', en: 'Allow sharing with the coach' },
  shareable: { pt: 'Partilhável com o treinador', en: 'Shareable with the coach' },
  shareBtn: { pt: 'Partilhar com o treinador', en: 'Share with the coach' },
  shareTitle: { pt: 'Partilhar esta mensagem?', en: 'Share this message?' },
  shareBody: {
    pt: 'O treinador passa a lê-la, e isso não se pode desfazer.',
    en: "The coach will be able to read it, and this can't be undone.",
  },
  shared: { pt: 'Partilhado com o treinador', en: 'Shared with the coach' },
  markedDone: { pt: 'Marcado como feito', en: 'Marked as done' },
  markDone: { pt: 'Marcar como feito', en: 'Mark as done' },
  sendAsRec: { pt: 'Enviar como recomendação (exame/consulta)', en: 'Send as a recommendation (exam/appointment)' },
  msgPlaceholder: { pt: 'Escreve uma mensagem…', en: 'Write a message…' },
  attach: { pt: 'Anexar um PDF ou uma imagem', en: 'Attach a PDF or an image' },
  send: { pt: 'Enviar', en: 'Send' },
  sendFailTitle: { pt: 'Não foi possível enviar', en: "Couldn't send" },
  attachFailTitle: { pt: 'Não foi possível anexar', en: "Couldn't attach" },
  wrongFile: {
    pt: 'Este ficheiro não serve. Escolhe um PDF ou uma imagem.',
    en: "This file won't do. Choose a PDF or an image.",
  },
  actionFailTitle: { pt: 'Não foi possível', en: "Couldn't do that" },
  downloadFailTitle: { pt: 'Não foi possível descarregar', en: "Couldn't download" },
} as const satisfies Textos;
