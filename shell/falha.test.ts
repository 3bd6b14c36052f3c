import { readdirSync, readFileSync } from 'node:fs';
import { afterEach, expect, it } from 'vitest';
import { ApiError, faltaRede, semLigacao } from '@/data/api';
import { loginExpirado } from '@/data/api/cliente';
import { textoDaFalha } from './falha';
import { recusas } from './falhas.textos';
import { setActiveLang } from './traducao';

afterEach(() => setActiveLang('pt'));

it.each([
  [semLigacao(), "Can't reach the server. Check your internet connection."],
  [loginExpirado(), 'Your session is no longer valid. Sign in again.'],
  [new ApiError('Erro 500', 500), 'Error 500'],
  ['A subida falhou (413).', 'The upload failed (413).'],
  [new ApiError('Inês já fez 18 anos e decide por si.', 422), 'Inês is 18 now, and decides alone.'],
  // The app has no English for what only the server knows, so it shows the Portuguese.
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

it('knows refusals that the server still words like this', () => {
  const servidor = readdirSync('server', { recursive: true, encoding: 'utf8' })
    .filter((ficheiro) => ficheiro.endsWith('.ts'))
    .map((ficheiro) => readFileSync(`server/${ficheiro}`, 'utf8'))
    .join();
  const ditas = Object.values(recusas).map(({ pt }) => pt);
  expect(ditas.filter((pt) => !pt.split('{x}').every((parte) => servidor.includes(parte)))).toEqual([]);
});
