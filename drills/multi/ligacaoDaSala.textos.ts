import type { Textos } from '@/shell/textos';

export const ligacaoDaSala = {
  aReligar: { pt: 'Ligação perdida — a tentar religar.', en: 'Connection lost — trying to reconnect.' },
  perdida: {
    pt: 'Sem ligação à sala. Sai e volta a entrar.',
    en: 'No connection to the room. Leave and join again.',
  },
  semResposta: {
    pt: 'A sala não responde. Confirma que o código é deste drill, sai e volta a entrar.',
    en: "The room doesn't answer. Check that the code is for this drill, leave and join again.",
  },
} as const satisfies Textos;
