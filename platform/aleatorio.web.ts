/**
 * Uses the browser's cryptographic generator, which throws above 65536 bytes a call.
 */
export function bytesAleatorios(quantos: number): Uint8Array {
  return crypto.getRandomValues(new Uint8Array(quantos));
}
