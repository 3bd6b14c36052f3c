/*
 * Checks that cutting by UTF-8 size loses no text and respects the limit.
 */
import { expect, test } from 'vitest';
import { partir } from './partes';

test('a long text is cut between characters and joins back', () => {
  // Letters of 1, 2 and 4 bytes, 26 bytes in each repeat.
  const texto = 'João é guarda-redes 🧤'.repeat(7);
  const partes = partir(texto, 20);
  expect(partes.join('')).toBe(texto);
  for (const parte of partes) expect(Buffer.byteLength(parte)).toBeLessThanOrEqual(20);
  expect(partir('')).toEqual(['']);
});
