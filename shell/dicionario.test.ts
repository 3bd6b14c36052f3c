import { expect, it } from 'vitest';
import { POR_PASTA } from './dicionario';

it('has no namespace in two folders, where one would hide the other', () => {
  const nomes = POR_PASTA.flatMap((textos) => Object.keys(textos));
  expect(nomes.filter((nome, i) => nomes.indexOf(nome) !== i)).toEqual([]);
});
