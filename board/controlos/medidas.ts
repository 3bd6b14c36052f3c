/** The width of the dock and of the step strip when they stand as columns. */
export const COLUNA = 66;
