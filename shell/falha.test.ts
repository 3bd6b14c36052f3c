import { afterEach, expect, it } from 'vitest';
import { ApiError, faltaRede, semLigacao } from '@/data/api';
import { sessaoExpirada } from '@/data/api/cliente';
import { textoDaFalha } from './falha';
import { setActiveLang } from './traducao';

afterEach(() => setActiveLang('pt'));

it.each([
  [semLigacao(), "Can't reach the server. Check your internet connection."],
  [sessaoExpirada(), 'Your session is no longer valid. Sign in again.'],
  [new ApiError('Erro 500', 500), 'Error 500'],
  ['A subida falhou (413).', 'The upload failed (413).'],
  // The server's own.
  [new ApiError('Este jogo já foi fechado.', 422), 'Este jogo já foi fechado.'],
  [new Error(), ''],
  [undefined, ''],
])('tells %s in English', (erro, ingles) => {
  expect(textoDaFalha(erro)).toBe(erro instanceof Error ? erro.message : (erro ?? ''));
  setActiveLang('en');
  expect(textoDaFalha(erro)).toBe(ingles);
});

it('knows a missing network from a refusal that speaks of a connection', () => {
  expect(faltaRede(semLigacao())).toBe(true);
  expect(faltaRede(new ApiError('Já existe uma ligação.', 422))).toBe(false);
});
