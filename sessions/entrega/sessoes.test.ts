/*
 * Plays the coach's host and the athlete's guest on a simulated radio, against each other or
 * against a bare transport that sends only what the test says. Time is fake: a test sets up its
 * phones, moves the clock with `passar` and then reads the spies. A promise that needs the clock
 * is awaited together with `passar`, since awaiting it first would hang.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { criarAnfitriaoBle, criarConvidadoBle } from '@/ble/ligar';
import { criarRadioDeTeste, type RadioDeTeste } from '@/ble/radio.apoio';
import { iniciarEntregaHost } from './iniciarEntregaHost';
import { iniciarReceberGuest } from './iniciarReceberGuest';
import { ASSIGN_ACK, ASSIGN_DELIVER, ASSIGN_HELLO } from './mensagens';
import { entregaPara } from './treino.apoio';

/**
 * Made anew before each test, so that no room, phone or setting of the radio carries over.
 */
let radio: RadioDeTeste;
beforeEach(() => {
  vi.useFakeTimers();
  radio = criarRadioDeTeste();
});
afterEach(() => void vi.useRealTimers());

/**
 * The async form also lets promise callbacks run between timers; the chains of greeting, delivery
 * and acknowledgement need that to go on.
 */
const passar = (ms: number) => vi.advanceTimersByTimeAsync(ms);
const roomCode = '1234';

function anfitriao() {
  // The spies are both the options and part of the result, so a test reads `host.onConfirmado`
  // beside `host.entregar`.
  const ouve = { onPresente: vi.fn(), onConfirmado: vi.fn(), onErro: vi.fn() };
  return { ...ouve, ...iniciarEntregaHost({ roomCode, ...ouve }, radio.telefone('ana')) };
}
function convidado() {
  const ouve = { onRecebido: vi.fn(), onSemEntrega: vi.fn(), onErro: vi.fn() };
  // Account 7 makes `entregaPara(7)` its own training and `entregaPara(8)` somebody else's.
  const quem = { roomCode, deviceId: 'd', meuUserId: 7 };
  return { ...ouve, ...iniciarReceberGuest({ ...quem, ...ouve }, radio.telefone('tomas')) };
}
/** A phone in the room that answers only what the test says. */
async function ouvinte() {
  // A bare transport sends no Hello by itself, so the host doesn't count this phone as present
  // until a test greets with it.
  const transporte = criarConvidadoBle(undefined, radio.telefone('outro'));
  const copias = vi.fn();
  transporte.on(ASSIGN_DELIVER, copias);
  await Promise.all([transporte.join(roomCode), passar(3000)]);
  return { transporte, copias };
}

test('a host repeats what is unconfirmed on one clock, and tells the first acknowledgement', async () => {
  const host = anfitriao();
  const { transporte, copias } = await ouvinte();
  // The first call sends at once and starts the clock. The other two find the copy still on its
  // way and the clock running, so copies go at 0, 1500 and 3000 ms: three by 3100 ms.
  for (let n = 0; n < 3; n++) host.entregar([entregaPara(7)]);
  await passar(3100);
  expect(copias).toHaveBeenCalledTimes(3);

  // Who only heard the training can't confirm it for the phone that it is for.
  const ack = { event: ASSIGN_ACK, payload: { opId: 'op-7', deviceId: 'd', userId: 7 } };
  await Promise.all([transporte.send(ack), passar(100)]);
  expect(host.onConfirmado).not.toHaveBeenCalled();
  const hello = { event: ASSIGN_HELLO, payload: { deviceId: 'd', userId: 7, nome: '' } };
  // The greeting makes the phone known, the first acknowledgement confirms, and the second finds
  // `op-7` confirmed already. The clock ticks on for 5 s with nothing left to send, so the copies
  // stay at three.
  await Promise.all([transporte.send(hello), transporte.send(ack), transporte.send(ack), passar(5000)]);
  expect(host.onConfirmado.mock.calls).toEqual([['op-7', 7]]);
  expect(copias).toHaveBeenCalledTimes(3);
});

test('a delivery that is still being sent is not sent again', async () => {
  const aparelho = radio.telefone('ana');
  const modulo = aparelho.getOrvelBleModule();
  // This promise never settles, so the delivery stays marked as being sent. The clock ticks six
  // times in 10 s, from 1.5 to 9 s, and each tick skips it.
  const notifyTx = vi.fn(() => new Promise<void>(() => {}));
  const lento = { ...aparelho, getOrvelBleModule: () => modulo && { ...modulo, notifyTx } };
  iniciarEntregaHost({ roomCode }, lento).entregar([entregaPara(7)]);
  await passar(10_000);
  expect(notifyTx).toHaveBeenCalledTimes(1);
});

test('a guest acknowledges every copy of its own, reports the first, and ignores the rest', async () => {
  const ana = criarAnfitriaoBle(radio.telefone('ana'));
  const acks = vi.fn();
  ana.on(ASSIGN_ACK, acks);
  await ana.join(roomCode);
  const guest = convidado();
  await passar(1000);
  const minha = entregaPara(7);
  // One for another account, one without the form of a delivery, and three copies of the same:
  // three acknowledgements, one report.
  for (const payload of [entregaPara(8), { ...minha, assignment: null }, minha, minha, minha]) {
    await ana.send({ event: ASSIGN_DELIVER, payload });
  }
  await passar(100);
  expect(acks.mock.calls.map(([ack]) => ack)).toEqual(Array(3).fill({ opId: 'op-7', deviceId: 'd', userId: 7 }));
  expect(guest.onRecebido.mock.calls).toEqual([[minha.assignment, 'Ana']]);

  // The coach ends the room while the athlete is still deciding.
  await ana.leave();
  // Once a training has been received the guest reports no error, so even a link given up in these
  // two minutes isn't told.
  await passar(120_000);
  expect(guest.onErro).not.toHaveBeenCalled();
});

test('an athlete who answers right after a lost acknowledgement still reads as received', async () => {
  const host = anfitriao();
  const guest = convidado();
  await passar(1000);
  // The guest begins its acknowledgement just before it calls `onRecebido`, but the sending waits
  // for a promise. The loss set here therefore still catches it.
  guest.onRecebido.mockImplementation(() => radio.definir('tomas', { perda: 1 }));
  radio.definir('tomas', { atrasoMs: 10 });
  host.entregar([entregaPara(7)]);
  await passar(500);
  expect(guest.onRecebido).toHaveBeenCalled();
  expect(host.onConfirmado).not.toHaveBeenCalled();

  radio.definir('tomas');
  // The host would repeat 1500 ms after the first copy, and only 600 ms have passed at the end of
  // this line. The confirmation can thus only come from the last acknowledgement that `dispose`
  // sends before it leaves.
  await Promise.all([guest.dispose(), passar(100)]);
  expect(host.onConfirmado).toHaveBeenCalledOnce();
  expect(radio.atividade('tomas').fios).toBe(0);
});

test('an athlete whose greeting was lost, and who gets the training all the same, reads as received', async () => {
  const host = anfitriao();
  host.entregar([entregaPara(7)]);
  radio.definir('tomas', { perda: 1 });
  const guest = convidado();
  await passar(1000);
  expect(guest.onErro).toHaveBeenCalled();
  radio.definir('tomas');
  // The next repetition brings the training. The guest greets again before it acknowledges,
  // because its first greeting failed and the host takes no acknowledgement from a phone that it
  // doesn't know.
  await passar(5000);
  expect(guest.onRecebido).toHaveBeenCalledOnce();
  expect(host.onConfirmado.mock.calls).toEqual([['op-7', 7]]);
});

test('a host that has ended leaves nothing behind for the next one', async () => {
  const primeiro = anfitriao();
  primeiro.entregar([entregaPara(7)]);
  await passar(100);
  await primeiro.dispose();
  const guest = convidado();
  await passar(5000);
  // Opens the same room code with an empty list, so a training received after this could only come
  // from the first host.
  const segundo = anfitriao();
  await passar(5000);
  expect(segundo.onPresente.mock.calls).toEqual([[{ deviceId: 'd', userId: 7, nome: '' }]]);
  expect(primeiro.onPresente).not.toHaveBeenCalled();
  expect(guest.onRecebido).not.toHaveBeenCalled();
});

test.each<[string, () => unknown, () => unknown, RegExp]>([
  ['no room', () => radio.definir('ana', { cortado: true }), () => {}, /Sala não encontrada/],
  ['a lost Hello', () => radio.definir('tomas', { perda: 1 }), () => {}, /pedido não chegou/],
  ['a link given up', () => {}, () => radio.definir('tomas', { cortado: true }), /Perdeu-se a ligação/],
])('a guest is told of %s', async (_, antes, depois, diz) => {
  // `antes` sets the radio before either phone starts, `depois` only after a second in which they
  // could meet.
  antes();
  anfitriao();
  const guest = convidado();
  await passar(1000);
  depois();
  await passar(120_000);
  // Exactly one call: the guest reports one error and no second one follows. The text for a
  // missing room isn't among those of `entrega`: it is the message of the `ErroBle` itself, passed
  // on unchanged.
  expect(guest.onErro.mock.calls).toEqual([[expect.objectContaining({ message: expect.stringMatching(diz) })]]);
});

test.each([
  ['nothing', [], 1],
  ['a training for somebody else', [entregaPara(8)], 1],
  ['its training', [entregaPara(7)], 0],
])('a guest that the room sends %s is told after 20 s that it may not have been chosen', async (_, lista, vezes) => {
  anfitriao().entregar(lista);
  const guest = convidado();
  // The 20 s count from the greeting, which comes after the search for the room. At 19 s they
  // can't be over; at 29 s they are.
  await passar(19_000);
  expect(guest.onSemEntrega).not.toHaveBeenCalled();
  await passar(10_000);
  expect(guest.onSemEntrega).toHaveBeenCalledTimes(vezes);
});

test('a guest that gives up the search is told nothing', async () => {
  const guest = convidado();
  await passar(1000);
  // Nobody opened a room, so the search is still running; after `dispose` its failure is kept
  // quiet.
  await guest.dispose();
  await passar(20_000);
  expect(guest.onErro).not.toHaveBeenCalled();
});
