import { expect, test } from 'vitest';
import { juntarEscritas } from './juntarEscritas';

test('what is typed during a write goes in one next write, also when that one failed', async () => {
  const gravadas: object[] = [];
  const { escrever, acabadas } = juntarEscritas<{ carga?: number; nota?: string }>(async (id, campos) => {
    gravadas.push({ id, ...campos });
    if (campos.carga === 2) throw new Error('disco cheio');
  });
  const escritas = Promise.allSettled([
    escrever('a', { carga: 2 }),
    escrever('a', { carga: 27 }),
    escrever('b', { nota: 'outra' }),
    escrever('a', { nota: 'J' }),
    escrever('a', { nota: 'Jo' }),
  ]);
  await acabadas();
  void escrever('a', { nota: 'Joe' });
  expect(gravadas).toEqual([
    { id: 'a', carga: 2 },
    { id: 'b', nota: 'outra' },
    { id: 'a', carga: 27, nota: 'Jo' },
    { id: 'a', nota: 'Joe' },
  ]);
  expect((await escritas).map(({ status }) => status === 'rejected')).toEqual([true, false, false, false, false]);
});
