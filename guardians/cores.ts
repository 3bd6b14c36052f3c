/** What needs attention. */
export const AMBAR = '#E0A73E';
export const CONTORNO_AMBAR = { borderWidth: 1, borderColor: `${AMBAR}88` } as const;

/** Of what is private and of what is shared with a clinician; the same in every edition. */
export const AZUL_VERDE = '#2BC4B0';
