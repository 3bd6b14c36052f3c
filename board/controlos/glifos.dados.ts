/**
 * Holds the path data that Glifo strokes when no tool supplies an outline for the id. The four
 * corners are shared: ajustar adds a square in the middle, and foco is the corners alone.
 */
const CANTOS = 'M4 9V4h5M15 4h5v5M20 15v5h-5M9 20H4v-5';

/** The outlines of the board's own controls, on a grid of 24 by 24. */
export const GLIFOS = {
  tudo: 'M4 4h6v6H4ZM14 4h6v6h-6ZM4 14h6v6H4ZM14 14h6v6h-6Z',
  ajustar: `${CANTOS}M9.5 9.5h5v5h-5Z`,
  camadas: 'M12 3.5l9 5.5-9 5.5L3 9ZM3 14.5l9 5.5 9-5.5',
  grelha: 'M3.5 3.5h17v17h-17ZM9.2 3.5v17M14.8 3.5v17M3.5 9.2h17M3.5 14.8h17',
  campo: 'M2.5 5.5h19v13h-19ZM12 5.5v13M2.5 12h19',
  mais: 'M12 5v14M5 12h14',
  play: 'M8 5l11 7-11 7Z',
  stop: 'M6.5 6.5h11v11h-11Z',
  foco: CANTOS,
  apresentar: 'M3 4.5h18V16H3ZM12 16v4M8 20h8',
  info: 'M12 3a9 9 0 1 0 0 18 9 9 0 0 0 0-18ZM12 11.5v5M12 7.8v.1',
  simbolos: 'M7.5 3.5h9M12 3.5V10M8 13h8v8H8Z',
  realista:
    'M12 3a3.2 3.2 0 1 0 0 6.4A3.2 3.2 0 0 0 12 3ZM7.5 21v-4.5a4.5 4.5 0 0 1 9 0V21ZM7.7 14.8l-3.7 3M16.3 14.8l3.7 3',
} as const;

/**
 * Taken from the keys, so a new outline above is at once a valid id.
 */
export type GlifoDeControlo = keyof typeof GLIFOS;
