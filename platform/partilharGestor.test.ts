/*
 * Follows several shares of one fake manager through their lives. The first test records the order
 * of creation, connection and destruction; the second sends a find through the single real scan
 * and sees which shares hear it.
 */
import { expect, test, vi } from 'vitest';
import type { GestorBle } from './bluetooth.tipos';
import { partilharGestor } from './partilharGestor';

test("the library's one manager outlives all but its last user, and is made anew only once it has gone", async () => {
  const passos: string[] = [];
  // Keeps the pending destruction's `resolve`, so that the test decides when the old manager is
  // gone.
  let acabarDeDestruir = () => {};
  const criarGestor = partilharGestor(() => {
    passos.push('criado');
    const gestor: Partial<GestorBle> = {
      connectToDevice: async (id) => passos.push(id),
      destroy: () =>
        new Promise((resolve) => {
          passos.push('a destruir');
          acabarDeDestruir = resolve;
        }),
    };
    return gestor as GestorBle;
  });

  const [treino, sala] = [criarGestor(), criarGestor()];
  // Giving up the same share twice must count once, or the count would reach zero and take the
  // manager from `sala`.
  await Promise.all([treino.destroy(), treino.destroy()]);
  await expect(treino.connectToDevice('treino')).rejects.toThrow();
  await sala.connectToDevice('sala');

  sala.destroy();
  const seguinte = criarGestor().connectToDevice('seguinte');
  // The new share has already asked to connect, but no second 'criado' may appear while the
  // destruction is pending.
  await vi.waitFor(() => expect(passos).toEqual(['criado', 'sala', 'a destruir']));
  acabarDeDestruir();
  await seguinte;
  expect(passos.slice(3)).toEqual(['criado', 'seguinte']);
});

test('one who stops searching does not stop the search of another', async () => {
  const gestor = { startDeviceScan: vi.fn<GestorBle['startDeviceScan']>(), stopDeviceScan: vi.fn() };
  const criarGestor = partilharGestor(() => gestor as Partial<GestorBle> as GestorBle);
  const [treino, sala] = [criarGestor(), criarGestor()];
  const [noTreino, naSala] = [vi.fn(), vi.fn()];
  await treino.startDeviceScan(null, { allowDuplicates: false }, noTreino);
  await sala.startDeviceScan(null, { allowDuplicates: false }, naSala);

  await treino.stopDeviceScan();
  // This is the listener that the shares' common scan was started with, not `noTreino` itself.
  gestor.startDeviceScan.mock.calls[0]?.[2](null, { id: 'ana', serviceUUIDs: [], serviceData: null });
  expect([noTreino, naSala, gestor.stopDeviceScan].map(({ mock }) => mock.calls.length)).toEqual([0, 1, 0]);
  await sala.stopDeviceScan();
  expect(gestor.stopDeviceScan).toHaveBeenCalledOnce();
});
