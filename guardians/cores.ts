/** What needs attention. */
export const AMBAR = '#E0A73E';
export const CONTORNO_AMBAR = { borderWidth: 1, borderColor: `${AMBAR}88` } as const;
