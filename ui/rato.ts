/** On the phone a finger moves the row by itself. */
export const moverComRato = (_fila: unknown): (() => void) | undefined => undefined;
