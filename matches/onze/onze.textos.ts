import type { Textos } from '@/shell/textos';

export const onze = {
  titulo: { pt: 'Onze inicial', en: 'Starting line-up' },
  erroCarregar: {
    pt: 'Não foi possível abrir o jogo. O onze define-se com rede.',
    en: "Couldn't open the match. The line-up needs a connection.",
  },
  semConvocados: {
    pt: 'Ainda não há convocados. Convoca primeiro os atletas, neste jogo.',
    en: 'No one is called up yet. Call up the players first, in this match.',
  },
  lugares: { pt: '{n} de {total} lugares', en: '{n} of {total} places' },
  formato: { pt: 'Formato', en: 'Format' },
  sistema: { pt: 'Sistema', en: 'Formation' },
  semGR: { pt: 'Sem guarda-redes', en: 'No goalkeeper' },
  ajuda: {
    pt: 'Toca num lugar e depois num suplente. Tocar em dois lugares troca os jogadores.',
    en: 'Tap a place, then a substitute. Tapping two places swaps the players.',
  },
  paraOBanco: { pt: 'Passar {nome} para o banco', en: 'Move {nome} to the bench' },
  lugarVazio: { pt: 'Lugar {n}, vazio', en: 'Place {n}, empty' },
  lugarCheio: { pt: '{nome}, lugar {n}', en: '{nome}, place {n}' },
  suplentes: { pt: 'Suplentes', en: 'Substitutes' },
  ninguemNoBanco: { pt: 'Ninguém no banco.', en: 'No one on the bench.' },
  capitao: { pt: 'Capitão', en: 'Captain' },
  semCapitao: { pt: 'Sem capitão', en: 'No captain' },
  fora: { pt: 'Fora deste jogo', en: 'Out of this match' },
  indisponivel: { pt: 'Indisponível', en: 'Unavailable' },
  saiu: { pt: 'Saiu da equipa', en: 'Left the team' },
  sairam: {
    pt: 'O onze está incompleto. Já não está na equipa: {nomes}.',
    en: 'The line-up is incomplete. No longer in the team: {nomes}.',
  },
  naoPode: { pt: 'Não pode', en: "Can't go" },
  guardar: { pt: 'Guardar o onze', en: 'Save line-up' },
  guardado: { pt: 'Guardado', en: 'Saved' },
  naoGuardou: { pt: 'O onze não foi guardado', en: "The line-up wasn't saved" },
  outroGuardou: {
    pt: 'Entretanto outra pessoa guardou outro onze. Vê como está agora.',
    en: 'Somebody else has saved another line-up in the meantime. See how it stands now.',
  },
  abrirBanco: { pt: 'Registar no banco', en: 'Record from the bench' },
} as const satisfies Textos;
