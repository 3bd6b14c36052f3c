import type { Textos } from '@/shell/textos';

export const diaDeJogo = {
  nivelTitulo: { pt: 'O meu nível', en: 'My level' },
  nivel: { pt: 'Nível {n}', en: 'Level {n}' },
  minutosComBola: { pt: '{min} min com bola', en: '{min} min with the ball' },
  hojeFeito: { pt: 'Hoje já contou.', en: 'Today already counts.' },
  hojeFalta: { pt: 'Ainda não treinaste hoje.', en: "You haven't trained today yet." },
  homeDiaDeJogo: { pt: 'Dia de jogo', en: 'Match day' },
  homeDiaDeJogoSub: { pt: 'Jogos, minutos e carga', en: 'Matches, minutes and load' },
} as const satisfies Textos;
