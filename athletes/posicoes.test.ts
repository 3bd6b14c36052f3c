import { expect, it } from 'vitest';
import { nomeDaPosicao, posicaoConhecida, posicoesAoCriar } from './posicoes';

it('offers field positions only where the catalogue has field exercises', () => {
  expect(posicoesAoCriar({ catalogo: ['gr', 'ambos'] })).toEqual(['GR']);
  expect(posicoesAoCriar({ catalogo: ['campo', 'ambos'] })).toEqual(['GR', 'def', 'med', 'ala', 'av']);
});

it.each([
  ['def', true, 'Defesa'],
  ['campo', true, 'Jogador de campo'],
  ['  ', false, 'Guarda-redes'],
  [null, false, 'Guarda-redes'],
  [' def', false, ' def'],
  ['Defesa', false, 'Defesa'],
  ['toString', false, 'toString'],
])('reads the position %j', (codigo, conhecida, nome) => {
  expect([posicaoConhecida(codigo), nomeDaPosicao(codigo)]).toEqual([conhecida, nome]);
});
