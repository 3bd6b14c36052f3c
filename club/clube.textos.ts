import type { Textos } from '@/shell/textos';

export const clube = {
  title: { pt: 'Clube', en: 'Club' },
  semRede: {
    pt: 'Sem ligação. Os clubes onde estás só se veem com rede.',
    en: 'No connection. The clubs you belong to only show with a connection.',
  },
  vazio: { pt: 'Não tens nenhum papel num clube.', en: 'You hold no role in any club.' },
  papelCoordenador: { pt: 'És o coordenador de futebol do clube', en: "You are the club's football coordinator" },
  abreCoordenador: { pt: 'Registo e gestão do clube', en: 'Club page' },
  papelFisio: { pt: 'Fisioterapeuta do clube', en: 'Club physiotherapist' },
  confirmaEmail: { pt: 'Confirma o teu email', en: 'Confirm your email' },
  confirmaEmailTxt: {
    pt: 'O teu email ainda não está confirmado. Enviamos-te um link para o confirmares.',
    en: "Your email is not confirmed yet. We'll send you a link to confirm it.",
  },
  enviarLink: { pt: 'Enviar o link', en: 'Send the link' },
  linkEnviado: { pt: 'Link enviado. Vê o teu email.', en: 'Link sent. Check your email.' },
  semLogin: { pt: 'Inicia sessão primeiro.', en: 'Sign in first.' },
  desatualizado: {
    pt: 'Não foi possível atualizar o que vês. {erro}',
    en: 'What you see could not be refreshed. {erro}',
  },
} as const satisfies Textos;
