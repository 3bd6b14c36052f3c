/*
 * Follows one phone through a start, a sign-in and a sign-out, checking after each which downloads
 * are left.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { clearAuth, getAuth, setAuth } from '@/data/api';
import type { Auth } from '@/data/tipos';
import { telefone } from '@/platform/telefone.web';
import { vigiarCopias } from './vigiarCopias';

// Vitest hoists this call above the imports, so the map has to be made inside the factory.
vi.mock('@/platform/segredos', () => {
  const cofre = new Map<string, string>();
  return {
    lerSegredo: async (chave: string) => cofre.get(chave) ?? null,
    guardarSegredo: async (chave: string, valor: string) => void cofre.set(chave, valor),
    apagarSegredo: async (chave: string) => void cofre.delete(chave),
  };
});

test('downloaded papers go at the start and with the session, not while it stands', async () => {
  // Waits for getAuth() before reading, since vigiarCopias also decides behind it.
  const copias = async () => getAuth().then(() => Object.keys(telefone.descargas));
  telefone.descargas.esquecida = 'blob:1';
  // The start's clean-up runs within this call; the returned stop function runs when the test
  // ends.
  onTestFinished(vigiarCopias());
  expect(await copias()).toEqual([]);

  telefone.descargas.aberta = 'blob:2';
  await setAuth({ token: 'token', user: { id: 1, tipo: 'administrativo' } } as Auth);
  expect(await copias()).toEqual(['aberta']);
  await clearAuth();
  expect(await copias()).toEqual([]);
});
