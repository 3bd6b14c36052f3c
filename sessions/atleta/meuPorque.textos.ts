import type { Textos } from '@/shell/textos';

export const meuPorque = {
  title: { pt: 'O meu porquê', en: 'My why' },
  signIn: { pt: 'Inicia sessão para abrires o teu porquê.', en: 'Sign in to open your why.' },
  lead: {
    pt: 'É isto que te faz levantar e treinar, mesmo nos dias difíceis. Escreve-o para ti.',
    en: 'This is what gets you up and training, even on the hard days. Write it down for yourself.',
  },
  dreamLabel: { pt: 'O meu sonho', en: 'My dream' },
  dreamPlaceholder: {
    pt: 'Ex.: Quero ser guarda-redes profissional.',
    en: 'E.g.: I want to be a professional goalkeeper.',
  },
  whyLabel: { pt: 'Porque…', en: 'Because…' },
  whyPlaceholder: {
    pt: 'Escreve as tuas razões — o que te faz querer isto.',
    en: 'Write your reasons — what makes you want this.',
  },
  saving: { pt: 'A guardar…', en: 'Saving…' },
  saveBtn: { pt: 'Guardar o meu porquê', en: 'Save my why' },
  privateNote: {
    pt: 'Isto é só teu. O teu treinador nunca vê o teu porquê — é o teu compromisso contigo mesmo.',
    en: "This is just yours. Your coach never sees your why — it's your commitment to yourself.",
  },
  safety: {
    pt: 'Se estiveres a passar por algo difícil, fala com alguém em quem confies — um adulto, o teu treinador, ou alguém da tua família.',
    en: "If you're going through something difficult, talk to someone you trust — an adult, your coach, or someone in your family.",
  },
} as const satisfies Textos;
