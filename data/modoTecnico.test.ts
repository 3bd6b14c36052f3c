/*
 * Holds modoTecnico to both its conditions: a listed profile, and a flag that is the boolean true,
 * not 'true'.
 */
import { expect, test } from 'vitest';
import { modoTecnico } from './modoTecnico';

test('the technical wording needs a technical profile that is verified', () => {
  expect(modoTecnico('fisio', true)).toBe(true);
  for (const [perfil, verificado] of [
    ['treinador', true],
    ['fisio', 'true'],
    ['fisio', null],
    [undefined, true],
  ] as const) {
    expect(modoTecnico(perfil, verificado)).toBe(false);
  }
});
