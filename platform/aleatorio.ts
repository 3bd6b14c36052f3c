/*
 * Fills a new array of `quantos` bytes from expo-crypto's cryptographic generator.
 */
import { getRandomValues } from 'expo-crypto';

export function bytesAleatorios(quantos: number): Uint8Array {
  return getRandomValues(new Uint8Array(quantos));
}
