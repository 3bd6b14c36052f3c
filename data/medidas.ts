/** What somebody can measure or weigh, in cm and kg; beyond it a comma or a zero was mistyped. */
export const LIMITES_DA_MEDIDA = {
  altura: { min: 50, max: 250 },
  peso: { min: 10, max: 250 },
} as const;

/** The body-mass index, from centimetres and kilograms; null without both. */
export const imcDe = (altura: number | undefined, peso: number | undefined): number | null =>
  altura && peso ? peso / (altura / 100) ** 2 : null;
