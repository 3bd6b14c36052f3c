import type * as series from './series';

/**
 * How many exercises each written series holds, in catalogue order. The phones seed again whenever the sum changes, so
 * the compiler asks for a new series here and a test for the right number.
 */
export const EXERCICIOS_POR_SERIE = {
  CAMPO_BASE: 40,
  CAMPO_BASE_2: 40,
  CAMPO_BASE_3: 40,
  CAMPO_BASE_4: 40,
  CAMPO_BASE_5: 40,
  CAMPO_BASE_6: 40,
  CAMPO_BASE_7: 41,
  CAMPO_BASE_8: 44,
  CAMPO_BASE_9: 35,
  CAMPO_BASE_10: 20,
} satisfies Record<keyof typeof series, number>;
