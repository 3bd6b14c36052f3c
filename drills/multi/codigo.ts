const MENOR_CODIGO = 4;

/** A room's code as it was typed; null when it is too short to be one. */
export function lerCodigo(escrito: string): string | null {
  const codigo = escrito.trim();
  return codigo.length < MENOR_CODIGO ? null : codigo;
}

/** Four digits, from a chance of at least 0 and below 1. */
export const novoCodigoBle = (acaso: number): string => String(1000 + Math.floor(acaso * 9000));
