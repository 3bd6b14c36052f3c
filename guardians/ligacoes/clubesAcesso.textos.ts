import type { Textos } from '@/shell/textos';

export const clubesAcesso = {
  secao: { pt: 'CLUBES', en: 'CLUBS' },
  viaTreinador: { pt: 'por um treinador do clube · só leitura', en: 'through a club coach · read only' },
  enquantoTreinador: {
    pt: 'Vê os dados enquanto houver um treinador do clube ligado.',
    en: 'It sees the data for as long as a coach of the club is linked.',
  },
  pede: { pt: 'pede para ver os dados · só leitura', en: 'asks to see the data · read only' },
  ligado: { pt: 'ligado ao clube · só leitura', en: 'linked to the club · read only' },
  aceitar: { pt: 'Aceitar', en: 'Accept' },
  recusar: { pt: 'Recusar', en: 'Decline' },
  sair: { pt: 'Sair', en: 'Leave' },
  soEncarregado: {
    pt: 'Quem aceita é o encarregado de educação.',
    en: 'The parent or guardian is the one who accepts.',
  },
  sairTitulo: { pt: 'Sair do clube', en: 'Leave the club' },
  sairTxt: {
    pt: '{clube} deixa de ver os dados. Se um treinador do clube continuar ligado, o clube vê pelo treinador enquanto ele lá estiver.',
    en: '{clube} will no longer see the data. If a club coach is still linked, the club sees it through that coach while they remain there.',
  },
  naoCarregou: {
    pt: 'Não foi possível ver que clubes têm acesso.',
    en: "Couldn't load which clubs have access.",
  },
  erroTitulo: { pt: 'Não foi possível concluir', en: "Couldn't complete" },
  erroTxt: { pt: 'Tenta com ligação à internet.', en: 'Try again with an internet connection.' },
  nota: {
    pt: 'Um clube só lê — avaliações, resultados, carga e relatórios. Nunca o que é clínico nem as análises de vídeo.',
    en: 'A club only reads — assessments, results, load and reports. Never anything clinical or the video analyses.',
  },
} as const satisfies Textos;
