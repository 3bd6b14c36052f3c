/** What needs attention. */
export const AMBAR = '#E0A73E';
export const CONTORNO_AMBAR = { borderWidth: 1, borderColor: `${AMBAR}88` } as const;

/** The colour of what is private and of what is shared with a clinician; the same in every edition. */
export const AZUL_VERDE = '#2BC4B0';

/** The colours of coaches and links, of what is in order, and of clubs. */
export const AZUL = '#4AA3E0';
export const VERDE = '#46BE71';
export const OURO = '#E6C57C';
