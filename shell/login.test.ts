import { afterEach, expect, test } from 'vitest';
import { consultas, largarAtletas } from './login';

afterEach(() => consultas.clear());

test('what names an athlete who leaves the phone goes from memory, also a load that was on its way', async () => {
  consultas.setQueryData(['plantel'], [{ id: 'self-9', nome: 'Inês' }]);
  consultas.setQueryData(['equipas'], [{ id: 3 }]);
  let chegar = (_: object[]) => {};
  const carga = consultas.fetchQuery({
    queryKey: ['jogo'],
    queryFn: () =>
      new Promise<object[]>((cumprir) => {
        chegar = cumprir;
      }),
  });
  largarAtletas(['self-9']);
  chegar([{ id: 'self-9', nome: 'Inês' }]);
  await carga.catch(() => {});
  expect(['plantel', 'jogo', 'equipas'].map((chave) => consultas.getQueryData([chave]))).toEqual([
    undefined,
    undefined,
    [{ id: 3 }],
  ]);
});
