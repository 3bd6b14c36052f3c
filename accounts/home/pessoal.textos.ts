/*
 * Holds the Portuguese and English texts that PessoalEntradas shows to people who work for a club
 * or wait to be appointed.
 */
import type { Textos } from '@/shell/textos';

/**
 * The names in braces are filled in by the caller, so both languages need the same ones:
 * `aEsperaTxt` gets `papel`, `codigo` and `quem`. `satisfies` checks the shape while `as const`
 * keeps the literal types.
 */
export const pessoal = {
  aEsperaTitulo: { pt: 'À espera de ser nomeado {pelo}', en: 'Waiting to be appointed — {pelo}' },
  aEsperaTxt: {
    pt: 'Vens como {papel}. O teu código é {codigo}: dá-o a {quem}. Quando te nomear, a entrada aparece aqui.',
    en: "You're joining as {papel}. Your code is {codigo}: give it to {quem}. Once they appoint you, the entry shows up here.",
  },
  copiarCodigo: { pt: 'Copiar o código', en: 'Copy the code' },
  codigoCopiado: { pt: 'Código copiado.', en: 'Code copied.' },
  visao: { pt: 'Visão do clube · {clube}', en: 'Club overview · {clube}' },
  visaoSub: {
    pt: 'Equipas, jogos, assiduidade e sessões da semana',
    en: "Teams, games, attendance and this week's sessions",
  },
  homeAdministrativo: { pt: 'Administrativo · {clube}', en: 'Administrator · {clube}' },
  homeAdministrativoSub: { pt: 'Equipas, atletas, jogos e convocatórias', en: 'Teams, athletes, games and call-ups' },
  homeAdjunto: { pt: 'Adjunto · {equipa}', en: 'Assistant · {equipa}' },
  homeAdjuntoSub: { pt: 'Jogos, convocatória, ficha e treinos', en: 'Games, call-ups, match sheet and training' },
} as const satisfies Textos;
