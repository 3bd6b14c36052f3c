/** What somebody can measure or weigh, in cm and kg; beyond it a comma or a zero was mistyped. */
export const LIMITES_DA_MEDIDA = {
  altura: { min: 50, max: 250 },
  peso: { min: 10, max: 250 },
} as const;
