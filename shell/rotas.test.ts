import { expect, test } from 'vitest';
import { jaMostra } from './rotas';

const DE_INES = { name: 'meus-documentos', params: { atletaId: 'ines' } };
const COM_NOME = { name: 'dia-de-jogo', params: { atletaId: 'ines', nome: 'Inês' } };

test.each([
  ['the same screen, told a name too', COM_NOME, '/dia-de-jogo?atletaId=ines', true],
  ['another child’s', COM_NOME, '/dia-de-jogo?atletaId=matilde', false],
  ['one child’s, where all are meant', DE_INES, '/meus-documentos', false],
  ['all, where all are meant', { name: 'meus-documentos', params: {} }, '/meus-documentos', true],
])('a notice finds its screen open, or opens it: %s', (_, ecra, destino, mostra) => {
  expect(jaMostra(ecra, destino)).toBe(mostra);
});
