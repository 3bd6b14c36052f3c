/*
 * Runs the guest's Bluetooth adapter against a simulated radio on which a host already advertises
 * its room. Each test replaces a few manager calls or delays the radio, then compares the reported
 * states, the MTU or the links left open. Time is faked, so search timeouts pass without real
 * waiting.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Anuncio, GestorBle } from '@/platform/bluetooth.tipos';
import { createBlePlxCentralAdapter } from './centralAdapter';
import { OQ_SERVICE_UUID } from './constantes';
import { criarAnfitriaoBle } from './ligar';
import { criarRadioDeTeste } from './radio.apoio';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** A guest near the room 1234, whose manager may do some things otherwise. */
async function perto(mudar: (gestor: GestorBle) => Partial<GestorBle> = () => ({})) {
  const radio = criarRadioDeTeste();
  await criarAnfitriaoBle(radio.telefone('ana')).join('1234');
  const gestor = radio.telefone('rui').criarGestorBle();
  const estados: string[] = [];
  // `mudar` gets the original manager, so a replacement can still delegate to it; methods it
  // doesn't name stay as they were.
  const adapter = createBlePlxCentralAdapter({ ...gestor, ...mudar(gestor) }, (estado) => estados.push(estado));
  // A failure becomes its message, so a test can await the entry without catching; success gives
  // undefined.
  const entrar = () => adapter.scanAndConnect(OQ_SERVICE_UUID, '1234').catch((erro: Error) => erro.message);
  return { radio, adapter, estados, entrar };
}

const EM_MAIUSCULAS = OQ_SERVICE_UUID.toUpperCase();

test.each<[string, Partial<Anuncio>, boolean]>([
  ['its UUID in capitals', { serviceUUIDs: [EM_MAIUSCULAS] }, true],
  ['no code', { serviceData: null }, true],
  ["another room's code, under a key in capitals", { serviceData: { [EM_MAIUSCULAS]: btoa('9999') } }, false],
  ['no service', { serviceUUIDs: null }, false],
])('a device that advertises %s', async (_, anuncio, aceite) => {
  const { estados, entrar } = await perto((gestor) => ({
    startDeviceScan: (filtro, opcoes, ouvinte) =>
      gestor.startDeviceScan(filtro, opcoes, (erro, visto) => ouvinte(erro, visto && { ...visto, ...anuncio })),
  }));
  // Both start together because the entry can't settle until the clock moves. A rejected
  // advertisement uses up the full 15 seconds of the search.
  await Promise.all([entrar(), vi.advanceTimersByTimeAsync(15_000)]);
  expect(estados).toEqual(aceite ? ['ligado'] : []);
});

test('a refused MTU request leaves a link at 23', async () => {
  const { adapter, estados, entrar } = await perto(() => ({ requestMTUForDevice: () => Promise.reject(new Error()) }));
  await entrar();
  expect([estados, adapter.negotiatedMtu()]).toEqual([['ligado'], 23]);
});

test('a link whose services cannot be read is closed again', async () => {
  const { radio, entrar } = await perto(() => ({
    discoverAllServicesAndCharacteristicsForDevice: () => Promise.reject(new Error('GATT 133')),
  }));
  // The entry is awaited before the links are counted, so the count includes the adapter's
  // clean-up.
  expect([await entrar(), radio.atividade('rui').ligacoes]).toEqual(['GATT 133', 0]);
});

test.each([100, 300, 500])('a connection that completes after a disconnect at %i ms is ended', async (ms) => {
  const { radio, adapter, estados, entrar } = await perto();
  radio.definir('rui', { atrasoMs: 100 });
  const entrada = entrar();
  await vi.advanceTimersByTimeAsync(ms);
  // The adapter has no device recorded until its set-up is complete, so this call can't cancel the
  // link itself; the pending connection has to notice the closing and end it.
  await adapter.disconnect();
  await vi.advanceTimersByTimeAsync(1000);
  expect([await entrada, estados, radio.atividade('rui').ligacoes]).toEqual(['não ligado', [], 0]);
});
