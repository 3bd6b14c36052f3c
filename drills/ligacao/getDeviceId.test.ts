/*
 * Signs two accounts in, one after the other, on the same phone and asks for its id twice at once
 * under each; the four answers must be one and the same 36-character name.
 */
import { expect, test } from 'vitest';
import { criarMundo } from '@/data/sync/tempestade/mundo.apoio';

test('a phone has one name in the rooms, whoever is signed in on it', async () => {
  const { servico, relogio, telefone, fechar } = await criarMundo();
  const { app, processo } = await telefone();
  const { getDeviceId } = await import('./getDeviceId');
  const nomes: string[] = [];
  for (const quem of ['ana', 'rui']) {
    const auth = await servico.entrar(await servico.registar(quem, 'treinador'));
    await relogio.fazer(processo, () => app.login.comecarLogin(auth));
    nomes.push(...(await relogio.fazer(processo, () => Promise.all([getDeviceId(), getDeviceId()]))));
  }
  await fechar();
  expect([...new Set(nomes)]).toEqual([expect.stringMatching(/^[0-9a-f-]{36}$/)]);
});
