/**
 * Being async, it also turns a missing `navigator.clipboard` into a rejection.
 */
export const copiarTexto = async (texto: string): Promise<void> => navigator.clipboard.writeText(texto);
