import { t } from '@/shell/traducao';

const MENOR_CODIGO = 4;

/** A room's code as it was typed; null when it is too short to be one. */
export function lerCodigo(escrito: string): string | null {
  const codigo = escrito.trim();
  return codigo.length < MENOR_CODIGO ? null : codigo;
}

/** The server's codes are longer. */
export const eCodigoBle = (codigo: string): boolean => /^\d{4}$/.test(codigo);

/** What to tell whoever couldn't get in, beside the reason: the code may be one of the other kind of room. */
export function conselhoSobre(codigo: string | null, ligacao: 'online' | 'offline'): string | null {
  if (!codigo || eCodigoBle(codigo) === (ligacao === 'offline')) return null;
  return t(ligacao === 'online' ? 'ligacaoDaSala.porBluetooth' : 'ligacaoDaSala.peloServidor');
}

/** Four digits, from a chance of at least 0 and below 1. */
export const novoCodigoBle = (acaso: number): string => String(1000 + Math.floor(acaso * 9000));
