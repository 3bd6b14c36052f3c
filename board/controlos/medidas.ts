/** The width of the dock and of the step strip when they stand as columns. */
export const COLUNA = 66;
/** How far the letters of the controls grow with the phone's. */
export const MAIOR_LETRA = 1.3;
