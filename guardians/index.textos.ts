/** The dictionaries of this folder, each under its namespace. */
export const TEXTOS = {} as const;
