/*
 * Holds the wording, in Portuguese and English, for planning a season as a row of blocks: the form
 * for one block, the list of them, and the questions and notices around both. Some texts stand
 * alone as labels or hints; others come as a title with its body, as for a missing name, invalid
 * dates or a removal. It is plain data, with no logic of its own.
 */
import type { Textos } from '@/shell/textos';

/**
 * The satisfies check holds the entries to the shape of Textos, while as const keeps the exact
 * keys and texts in the type. The slot {nome} is spelt the same in both languages, so it must not
 * be translated along with the sentence around it.
 */
export const mesociclos = {
  title: { pt: 'Periodização', en: 'Periodisation' },
  editBlock: { pt: 'Editar bloco', en: 'Edit block' },
  newBlock: { pt: 'Novo bloco (mesociclo)', en: 'New block (mesocycle)' },
  namePlaceholder: { pt: 'Nome (ex.: Pré-época, Competitivo 1)', en: 'Name (e.g. Pre-season, Competitive 1)' },
  focusPlaceholder: { pt: 'Foco (ex.: Força + saídas ao cruzamento)', en: 'Focus (e.g. Strength + crossing catches)' },
  start: { pt: 'Início', en: 'Start' },
  end: { pt: 'Fim', en: 'End' },
  seasonBlocks: { pt: 'Blocos da época', en: 'Season blocks' },
  emptyBlocks: { pt: 'Ainda não há blocos. Adiciona o primeiro acima.', en: 'No blocks yet. Add the first one above.' },
  weeksAbbr: { pt: 'sem', en: 'wk' },
  hint: { pt: 'Toca para editar · mantém premido para remover.', en: 'Tap to edit · press and hold to remove.' },
  missingNameTitle: { pt: 'Falta o nome', en: 'Name missing' },
  missingNameBody: { pt: 'Dá um nome ao bloco (ex.: Pré-época).', en: 'Give the block a name (e.g. Pre-season).' },
  invalidDatesTitle: { pt: 'Datas inválidas', en: 'Invalid dates' },
  invalidDatesBody: {
    pt: 'O início tem de ser anterior ou igual ao fim.',
    en: 'The start must be on or before the end.',
  },
  removeTitle: { pt: 'Remover bloco', en: 'Remove block' },
  removeBody: { pt: 'Remover "{nome}"? Os agendamentos mantêm-se.', en: 'Remove "{nome}"? Scheduled items stay.' },
  otherBody: {
    pt: 'Se abrires "{nome}", perdes o que ainda não guardaste no bloco que tens aberto.',
    en: 'If you open "{nome}", you lose what you haven\'t saved in the block that is open.',
  },
  openOther: { pt: 'Abrir sem guardar', en: 'Open without saving' },
  refusedTitle: { pt: 'As datas do bloco não mudaram', en: 'The block keeps its dates' },
  refusedBody: {
    pt: '"{nome}" tinha mudado noutro telemóvel. Com a tua data, o início ficava depois do fim.',
    en: '"{nome}" had been changed on another phone. With your date it would start after its end.',
  },
  gone: {
    pt: 'Este bloco foi removido noutro telemóvel. Podes adicioná-lo de novo.',
    en: 'This block was removed on another phone. You can add it again.',
  },
} as const satisfies Textos;
