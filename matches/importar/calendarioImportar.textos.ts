import type { Textos } from '@/shell/textos';

export const calendarioImportar = {
  title: { pt: 'Importar calendário', en: 'Import calendar' },
  somethingWrong: { pt: 'Algo correu mal.', en: 'Something went wrong.' },
  invalidSession: { pt: 'Sessão inválida.', en: 'Invalid session.' },
  importedTitle: { pt: 'Calendário importado', en: 'Calendar imported' },
  importedBody: { pt: '{criados} jogo(s) criado(s).', en: '{criados} match(es) created.' },
  importedBodyWithUpdated: {
    pt: '{criados} jogo(s) criado(s), {atualizados} atualizado(s).',
    en: '{criados} match(es) created, {atualizados} updated.',
  },
  viewMatches: { pt: 'Ver jogos', en: 'View matches' },
  infoAttach: {
    pt: 'Anexa o PDF do calendário da associação. Eu leio-o e mostro-te os jogos antes de criar seja o que for — nada é adicionado sem a tua confirmação.',
    en: "Attach the association's calendar PDF. I'll read it and show you the matches before creating anything — nothing is added without your confirmation.",
  },
  choosePdf: { pt: 'Escolher PDF', en: 'Choose PDF' },
  orPasteText: { pt: 'ou cola o texto do calendário', en: 'or paste the calendar text' },
  pastedPlaceholder: {
    pt: 'Cola aqui o texto, se o PDF for de outra associação…',
    en: 'Paste the text here, if the PDF is from another association…',
  },
  readPastedText: { pt: 'Ler texto colado', en: 'Read pasted text' },
  readMatches: { pt: 'Li {total} jogos', en: 'Read {total} matches' },
  unreadLines: {
    pt: '{n} linha(s) que não percebi — ficam de fora.',
    en: "{n} line(s) I didn't understand — left out.",
  },
  whichTeam: { pt: 'Qual é a tua equipa?', en: 'Which is your team?' },
  chooseClubHelp: {
    pt: 'Escolhe o teu clube da lista. Fica guardado — na próxima vez não pergunto.',
    en: "Choose your club from the list. It's saved — I won't ask next time.",
  },
  confirmMatches: { pt: 'Confirma os teus jogos', en: 'Confirm your matches' },
  confirmHelp: {
    pt: 'Desmarca os que não queres. Vou criar {aCriar} de {total}.',
    en: "Untick the ones you don't want. I'll create {aCriar} of {total}.",
  },
  confirmHelpWithUpdated: {
    pt: 'Desmarca os que não queres. Vou criar {aCriar} e atualizar {aAtualizar} de {total}.',
    en: "Untick the ones you don't want. I'll create {aCriar} and update {aAtualizar} of {total}.",
  },
  changes: { pt: 'Muda: {mudancas}', en: 'Changes: {mudancas}' },
  stays: { pt: 'Na app fica: {valores}', en: 'Stays in the app: {valores}' },
  home: { pt: 'em casa', en: 'home' },
  away: { pt: 'fora', en: 'away' },
  noTime: { pt: 'sem hora', en: 'no time' },
  noPlace: { pt: 'sem campo', en: 'no ground' },
  matchday: { pt: 'jornada {n}', en: 'round {n}' },
  alreadyImported: { pt: 'já importado', en: 'already imported' },
  createAndUpdate: {
    pt: 'Criar {aCriar} e atualizar {aAtualizar} jogo(s)',
    en: 'Create {aCriar} and update {aAtualizar} match(es)',
  },
  createMatches: { pt: 'Criar {n} jogo(s)', en: 'Create {n} match(es)' },
} as const satisfies Textos;
