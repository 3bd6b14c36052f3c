const ALFABETO = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';

export const bytesToBase64 = (bytes: Uint8Array): string =>
  btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));

/** Unlike `atob` it never fails: a character outside the alphabet counts as six zeros. */
export function base64ToBytes(texto: string): Uint8Array {
  const limpo = texto.replace(/=+$/, '');
  const seisBits = (i: number) => Math.max(0, ALFABETO.indexOf(limpo.charAt(i)));
  return new Uint8Array(Math.floor((limpo.length * 6) / 8)).map((_, byte) => {
    const letra = Math.floor((byte * 8) / 6);
    return ((seisBits(letra) << 6) | seisBits(letra + 1)) >> (4 - ((byte * 8) % 6));
  });
}
