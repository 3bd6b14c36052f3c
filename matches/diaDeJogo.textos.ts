import type { Textos } from '@/shell/textos';

export const diaDeJogo = {
  nivelTitulo: { pt: 'O meu nível', en: 'My level' },
  nivel: { pt: 'Nível {n}', en: 'Level {n}' },
  minutosComBola: { pt: '{min} min com bola', en: '{min} min with the ball' },
  hojeFeito: { pt: 'Hoje já contou.', en: 'Today already counts.' },
  hojeFalta: { pt: 'Ainda não treinaste hoje.', en: "You haven't trained today yet." },
  faltam: { pt: 'faltam {min} min para o nível {n}', en: '{min} min to level {n}' },
  seguidos: { pt: '{n} dias seguidos', en: '{n} days in a row' },
  seguidosZero: { pt: 'Hoje é um bom dia para começar uma série.', en: 'Today is a good day to start a streak.' },
  melhor: { pt: 'melhor série: {n} dias', en: 'best streak: {n} days' },
  conquistas: { pt: 'Conquistas', en: 'Achievements' },
  porGanhar: { pt: 'por ganhar', en: 'to earn' },
  comoSobe: {
    pt: 'O nível sobe com os minutos com bola: os minutos que jogas (o teu treinador regista-os) e os das rotinas que fazes por tua conta.',
    en: 'Your level goes up with minutes with the ball: the minutes you play (your coach records them) and those from routines you do on your own.',
  },
  homeDiaDeJogo: { pt: 'Dia de jogo', en: 'Match day' },
  homeDiaDeJogoSub: { pt: 'Jogos, minutos e carga', en: 'Matches, minutes and load' },
} as const satisfies Textos;
