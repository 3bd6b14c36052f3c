import { expect, test } from 'vitest';
import { decisaoCompleta, envioCompleto, validadeAEnviar } from './regras';

test.each([
  ['validar', ' ', true],
  ['validar', ' 2026-06-30 ', true],
  ['validar', '30/06/2026', false],
  ['recusar', '  ok  ', false],
  ['recusar', 'mau', true],
] as const)('%s with "%s" may be sent: %s', (acao, texto, pode) => {
  expect(decisaoCompleta({ documento: 1, acao, texto })).toBe(pode);
});

test('an expiry is asked for, and sent, only with a type that has one', () => {
  const [com, sem] = [{ tem_validade: true }, { tem_validade: false }];
  expect([
    envioCompleto(com, '2026-6-3'),
    envioCompleto(sem, '2026-6-3'),
    envioCompleto(undefined, '2026-06-30'),
  ]).toEqual([false, true, false]);
  expect([validadeAEnviar(com, ' 2026-06-30 '), validadeAEnviar(sem, '2026-06-30')]).toEqual(['2026-06-30', null]);
});
