import type { Textos } from '@/shell/textos';

export const drillEvolucao = {
  evolucaoDe: { pt: 'evolução · {nome}', en: 'progression · {nome}' },
  aTuaEvolucao: { pt: 'a tua evolução', en: 'your progression' },
  nivel: { pt: 'Nível', en: 'Level' },
  velocidade: { pt: 'Velocidade', en: 'Speed' },
  compareHint: {
    pt: 'Comparas dentro do mesmo nível{extra} — mudar pode parecer uma quebra sem ser.',
    en: "You compare within the same level{extra} — switching can look like a dip when it isn't.",
  },
  eVelocidade: { pt: ' e velocidade', en: ' and speed' },
  periodo: { pt: 'Período', en: 'Period' },
  loginAtleta: {
    pt: 'Inicia sessão como atleta para veres a tua evolução.',
    en: 'Sign in as an athlete to see your progression.',
  },
  semRegistos: {
    pt: 'Ainda não há registos deste drill neste período. Muda o filtro para "Tudo" ou faz o drill.',
    en: 'No records for this drill in this period yet. Change the filter to "All" or do the drill.',
  },
  melhor: { pt: 'Melhor', en: 'Best' },
  media: { pt: 'Média', en: 'Average' },
  ultima: { pt: 'Última', en: 'Latest' },
  menorMelhor: { pt: 'Menor é melhor.', en: 'Lower is better.' },
  crescimentoNota: {
    pt: 'A zona marcada foi uma fase de crescimento rápido — se houve quebra aí, é normal. O corpo muda e a coordenação demora a ajustar-se.',
    en: 'The marked zone was a phase of rapid growth — a dip there is normal. The body changes and coordination takes time to adjust.',
  },
  sessoes: { pt: 'Sessões', en: 'Sessions' },
  recorde: { pt: 'recorde', en: 'record' },
  soUmRegisto: {
    pt: 'Só um registo — a curva aparece com o segundo.',
    en: 'Only one record — the curve appears with the second.',
  },
  semRegistosPeriodo: { pt: 'Sem registos neste período.', en: 'No records in this period.' },
  crescimento: { pt: 'crescimento', en: 'growth' },
} as const satisfies Textos;
