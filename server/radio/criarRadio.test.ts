/*
 * Tests the simulated Bluetooth link between two phones: `ana` advertises and receives writes, and
 * `rui` scans, connects and listens. `ligados` sets up the link and gathers what arrives at either
 * end, and the tests then send frames both ways while `radio` makes the link worse. Those with
 * delays move a fake clock by hand.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { criarRadioDeTeste } from '@/ble/radio.apoio';
import { criarAcaso } from '@/data/sync/tempestade/relogio.apoio';

afterEach(() => void vi.useRealTimers());

async function ligados() {
  // A fixed seed makes the same frames get lost in each run, so the counts below don't waver.
  const radio = criarRadioDeTeste({ aleatorio: criarAcaso(1).numero });
  const modulo = radio.telefone('ana').getOrvelBleModule();
  const gestor = radio.telefone('rui').criarGestorBle();
  const escritos: string[] = [];
  const notificados: string[] = [];
  modulo?.addListener('onRxWrite', ({ base64 }) => escritos.push(atob(base64)));
  await modulo?.startAdvertising('s', '1234', 'tx', 'rx');
  const id = await new Promise<string>((resolve) =>
    gestor.startDeviceScan(null, { allowDuplicates: false }, (_, anuncio) => resolve(anuncio?.id ?? '')),
  );
  await gestor.connectToDevice(id);
  gestor.monitorCharacteristicForDevice(id, 's', 'tx', (_, tx) => notificados.push(atob(tx?.value ?? '')));
  return {
    radio,
    escritos,
    notificados,
    notificar: (texto: string) => modulo?.notifyTx(btoa(texto)),
    escrever: (texto: string) => gestor.writeCharacteristicWithResponseForDevice(id, 's', 'rx', btoa(texto)),
  };
}

test('a frame is cut off at the MTU, both ways', async () => {
  const { escritos, notificados, notificar, escrever } = await ligados();
  await Promise.all([notificar('n'.repeat(21)), escrever('e'.repeat(21))]);
  expect([notificados, escritos]).toEqual([['n'.repeat(20)], ['e'.repeat(20)]]);
});

test('a bad link loses frames but keeps their order, and a failed write may have arrived', async () => {
  vi.useFakeTimers();
  const { radio, escritos, notificados, notificar, escrever } = await ligados();
  radio.definir('rui', { perda: 0.3, atrasoMs: 10, variacaoMs: 50 });
  // The numbers 10 to 59 all have two digits, so sorting them as text gives the order in which
  // they were sent.
  const frames = Array.from({ length: 50 }, (_, i) => String(10 + i));
  frames.forEach(notificar);
  // `allSettled` takes hold of the writes at once, so those that fail while the clock moves don't
  // end up as unhandled rejections.
  const escritas = Promise.allSettled(frames.map(escrever));
  // One millisecond short of the least delay, so nothing may have arrived yet.
  await vi.advanceTimersByTimeAsync(9);
  expect([notificados, escritos]).toEqual([[], []]);
  // Makes 120 ms in all, twice the longest delay of 60. The writes must have settled by now, since
  // nothing moves the clock any further before they are awaited.
  await vi.advanceTimersByTimeAsync(111);

  for (const chegados of [notificados, escritos]) {
    expect(chegados).toEqual([...chegados].sort());
    expect(chegados.length).toBeGreaterThan(20);
    expect(chegados.length).toBeLessThan(45);
  }
  const confirmados = (await escritas).flatMap(({ status }, i) => (status === 'fulfilled' ? frames[i] : []));
  expect(escritos).toEqual(expect.arrayContaining(confirmados));
  // More frames arrived than were confirmed, so at least one write failed for its sender although
  // the other side got it.
  expect(escritos.length).toBeGreaterThan(confirmados.length);
});

test('a cut loses what is in the air, and fails the write that waits', async () => {
  vi.useFakeTimers();
  const { radio, escritos, notificados, notificar, escrever } = await ligados();
  radio.definir('ana', { atrasoMs: 50 });
  await notificar('n');
  // Not awaited, as the cut has to come while the write is still on its way.
  const escrita = escrever('e');
  radio.cortar('ana');
  await expect(escrita).rejects.toThrow('not connected');
  await vi.advanceTimersByTimeAsync(1000);
  expect([notificados, escritos]).toEqual([[], []]);
});
