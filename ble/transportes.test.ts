/*
 * Runs whole hosts and guests against each other over the radio in memory, on a fake clock.
 * `abrirSala` sets up a host in room 1234 and gives the means to add guests. Each test then
 * changes a phone's radio conditions with `definir`, moves the clock with `passar` and compares
 * what was heard, the link states and what the radio still has in use. Whatever waits for a timer
 * must run alongside `passar`, or it never completes.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { criarAcaso } from '@/data/sync/tempestade/relogio.apoio';
import type { CondicoesDoRadio } from '@/server/radio/criarRadio';
import type { RoomTransport } from './deviceMessage';
import { criarAnfitriaoBle, criarConvidadoBle, type EstadoDaLigacao } from './ligar';
import { criarRadioDeTeste } from './radio.apoio';

// Starting at 0 keeps the times in the tests the same on every run.
beforeEach(() => void vi.useFakeTimers({ now: 0 }));
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/**
 * The async form also lets promises settle between timers, so `passar(0)` is enough to run what is
 * waiting without a delay.
 */
const passar = (ms: number) => vi.advanceTimersByTimeAsync(ms);
/** What a promise has come to, a failure as its message. */
function seguir<T>(promessa: Promise<T>) {
  // Filled in later, so a test can look at it before and after moving the clock. Both outcomes are
  // handled from the start, and a failure that comes while the clock moves is not an unhandled
  // rejection.
  const fim: { valor?: T; erro?: string } = {};
  promessa.then(
    (valor) => Object.assign(fim, { valor }),
    (erro) => Object.assign(fim, { erro: erro.message }),
  );
  return fim;
}
function ouvir(transporte: RoomTransport, evento = 'ola') {
  // The same array goes on filling after it is returned.
  const ouvido: unknown[] = [];
  transporte.on(evento, (payload) => ouvido.push(payload));
  return ouvido;
}
const ola = (payload: unknown) => ({ event: 'ola', payload });
/**
 * What `atividade` tells of a phone that has let go of everything. A test that ends with it proves
 * that nothing was left running.
 */
const PARADO = { anuncia: null, procura: false, ligacoes: 0, fios: 0 };

/** Ana's room, whose clock is a minute ahead. */
async function abrirSala() {
  // One source of chance serves the radio and, through `telefone`, the guests' `aleatorio`.
  const radio = criarRadioDeTeste({ aleatorio: criarAcaso(1).numero });
  // With the minute's difference, a time read from the host cannot be mistaken for the guest's
  // own.
  const aparelho = radio.telefone('ana', { agora: () => Date.now() + 60_000 });
  const ana = criarAnfitriaoBle(aparelho);
  await ana.join('1234');

  function convidado(nome: string, condicoes?: Partial<CondicoesDoRadio>) {
    // Set before the transport exists, so the conditions already hold when it joins.
    radio.definir(nome, condicoes);
    const estados: EstadoDaLigacao[] = [];
    const transporte = criarConvidadoBle((estado) => estados.push(estado), radio.telefone(nome));
    // Listens before `join`, so that no early message is missed.
    return Object.assign(transporte, { estados, ouvido: ouvir(transporte) });
  }
  async function entrar(nome: string, condicoes?: Partial<CondicoesDoRadio>) {
    const transporte = convidado(nome, condicoes);
    // The clock has to move while `join` waits. Both are awaited, so three seconds have gone by
    // when a guest is handed over.
    await Promise.all([transporte.join('1234'), passar(3000)]);
    return transporte;
  }
  return { radio, aparelho, ana, naAna: ouvir(ana), convidado, entrar };
}

test('guests with different MTUs that write at once are each understood, and all hear the host', async () => {
  const { ana, naAna, entrar } = await abrirSala();
  const rui = await entrar('rui', { mtu: 23, atrasoMs: 10, variacaoMs: 50 });
  const eva = await entrar('eva', { mtu: 185, atrasoMs: 10, variacaoMs: 50 });
  // The accents and the glove take several bytes in UTF-8, so a chunk may end in the middle of a
  // character. Only the joined bytes can be decoded.
  const [deRui, deEva, deAna] = ['Tomás 🧤', 'Leonor', 'São'].map((nome) => nome.repeat(80));

  await Promise.all([rui.send(ola(deRui)), eva.send(ola(deEva)), ana.send(ola(deAna)), passar(20_000)]);

  // Eva is first although Rui wrote first: with the JSON around it her text is 508 bytes, 3 frames
  // of up to 178, and his is 908 bytes, 57 frames of up to 16.
  expect(naAna).toEqual([deEva, deRui]);
  expect([rui.ouvido, eva.ouvido]).toEqual([[deAna], [deAna]]);
  // The smaller MTU decides for the host. These 5,028 bytes would be 29 chunks at Eva's 185, but
  // are 315 at Rui's 23, over the limit of 255.
  await expect(ana.send(ola('x'.repeat(5000)))).rejects.toThrow('Mensagem demasiado grande');
});

test('a guest takes only the answer to its own time probe, and gives up after three seconds', async () => {
  const { radio, ana, entrar } = await abrirSala();
  const [rui, eva] = [await entrar('rui', { atrasoMs: 200 }), await entrar('eva')];
  // The probe's question and answer use events of their own, which must not reach the room's
  // handlers.
  const reservados = [ouvir(ana, '__time_req'), ouvir(rui, '__time_res')];
  const inicio = Date.now() + 60_000;

  const horas = [rui, eva, ana].map((transporte) => seguir(transporte.timeProbe()));
  await passar(400);
  // Rui's question takes 200 ms to arrive, so Ana reads her clock that much later; his answer is
  // there after 400. Ana answers her own probe from her own clock.
  expect(horas.map(({ valor }) => valor?.serverMs)).toEqual([inicio + 200, inicio, inicio]);
  expect(reservados).toEqual([[], []]);

  radio.definir('rui', { perda: 1 });
  const perdida = seguir(rui.timeProbe());
  await passar(2999);
  expect(perdida).toEqual({});
  await passar(1);
  expect(perdida.erro).toBe('timeProbe BLE: sem resposta do host');
});

test('a handler is added once, can be removed, and by failing keeps nothing from the others', async () => {
  const queixas = vi.spyOn(console, 'error').mockImplementation(() => {});
  const { ana, entrar } = await abrirSala();
  const rui = await entrar('rui');
  const handler = vi.fn();
  ana.on('ola', () => JSON.parse('{'));
  ana.on('ola', () => Promise.reject(new Error('later')));
  ana.on('ola', handler);
  // The same function again is still one entry in the set, so this one remover takes it away
  // altogether.
  const remover = ana.on('ola', handler);

  await rui.send(ola(1));
  remover();
  await rui.send(ola(2));
  // The failures are logged from promises, which need a turn to settle.
  await passar(0);

  expect(handler.mock.calls).toEqual([[1, expect.stringMatching(/^rui/)]]);
  // Two failing handlers, two messages.
  expect(queixas).toHaveBeenCalledTimes(4);
});

test('a wrong code is looked for during 15 seconds, and leaving frees the radio', async () => {
  const { radio, convidado } = await abrirSala();
  const rui = convidado('rui');
  const entrada = seguir(rui.join('4321'));
  await passar(14_999);
  expect(entrada).toEqual({});
  await passar(1);
  expect(entrada.erro).toBe('Sala não encontrada por BLE');
  expect(radio.atividade('rui').procura).toBe(false);

  await rui.leave();
  // No states are told, because the guest was never connected.
  expect([radio.atividade('rui'), rui.estados]).toEqual([PARADO, []]);
});

test('Bluetooth that is off, and a build that cannot host, are told in words', async () => {
  const { radio, convidado } = await abrirSala();
  await expect(convidado('rui', { desligado: true }).join('1234')).rejects.toThrow('O Bluetooth está desligado');

  const semModulo = criarAnfitriaoBle({ ...radio.telefone('eva'), getOrvelBleModule: () => null });
  await expect(semModulo.join('9999')).rejects.toThrow('não consegue criar salas');
  // Must complete even though there is no module to stop.
  await semModulo.leave();
});

test('a guest whose link breaks comes back each time, and hears and is heard again', async () => {
  const { radio, ana, naAna, entrar } = await abrirSala();
  const rui = await entrar('rui');
  // Bluetooth that is off is waited for, without using up the attempts.
  const quebras = [
    [{ cortado: true }, 20_000],
    [{ cortado: true }, 80_000],
    [{ desligado: true }, 600_000],
  ] as const;
  // The first two breaks last 100 s together, more than the 85 s after which a link is given up,
  // so the attempts must be counted anew after each return. The third is far longer than 85 s by
  // itself.
  for (const [quebra, ms] of quebras) {
    radio.definir('rui', quebra);
    await passar(ms);
    // Refused at once and not kept for later: the lists at the end hold only what was sent after
    // each return.
    await expect(rui.send(ola('em vão'))).rejects.toThrow('não ligado');
    radio.definir('rui');
    await passar(0);
    await Promise.all([rui.send(ola(ms)), ana.send(ola(ms))]);
  }
  expect(rui.estados).toEqual(['ligado', ...quebras.flatMap(() => ['a-religar', 'ligado'])]);
  expect([naAna, rui.ouvido]).toEqual(Array(2).fill([20_000, 80_000, 600_000]));
});

test('after five attempts the link is given up', async () => {
  const { radio, entrar } = await abrirSala();
  const rui = await entrar('rui');
  radio.definir('rui', { cortado: true });
  // Five attempts of 17 s make 85 s; this stops one millisecond short.
  await passar(5 * 17_000 - 1);
  expect(rui.estados.at(-1)).toBe('a-religar');
  await passar(1);
  // The radio works again for a whole minute, yet `perdido` stays the last state.
  radio.definir('rui');
  await passar(60_000);
  expect(rui.estados).toEqual(['ligado', 'a-religar', 'perdido']);
});

// A search lasts 15 s and an attempt 17 s, so 16 s falls in the pause between two.
test.each([
  ['during the search', { cortado: true }, 1000],
  ['between attempts', { cortado: true }, 16_000],
  ['while Bluetooth is off', { desligado: true }, 1000],
])('leaving %s ends the reconnection at once and silently', async (_, quebra, ms) => {
  const { radio, entrar } = await abrirSala();
  const rui = await entrar('rui');
  radio.definir('rui', quebra);
  await passar(ms);
  await rui.leave();
  // With the radio back, a reconnection that was still alive would show as activity or as another
  // state.
  radio.definir('rui');
  await passar(0);
  // No timer may be left either, and leaving is not told as `perdido`.
  expect([radio.atividade('rui'), rui.estados, vi.getTimerCount()]).toEqual([PARADO, ['ligado', 'a-religar'], 0]);
});

test('a host that leaves gets its last message out whole, and leaves the next host of its phone alone', async () => {
  const { radio, aparelho, ana, naAna, entrar } = await abrirSala();
  const rui = await entrar('rui', { mtu: 23, atrasoMs: 30 });
  const adeus = 'adeus '.repeat(40);
  // `leave` is called without waiting for `send`, so it has to let the 17 frames of this message
  // go out before it stops the radio.
  await Promise.all([ana.send(ola(adeus)), ana.leave(), passar(100)]);
  expect([rui.ouvido, radio.atividade('ana')]).toEqual([[adeus], PARADO]);

  const seguinte = criarAnfitriaoBle(aparelho);
  const naSeguinte = ouvir(seguinte);
  await seguinte.join('1234');
  // The old host leaves a second time, now that another is advertising from the same phone. It
  // must not stop what it didn't start.
  await ana.leave();
  // Time for Rui to find the room again, under the new host.
  await passar(1000);
  await Promise.all([rui.send(ola(1)), passar(1000)]);
  expect([naAna, naSeguinte]).toEqual([[], [1]]);
});

test('a host that leaves while it is still starting ends up not advertising', async () => {
  const radio = criarRadioDeTeste();
  const ana = criarAnfitriaoBle(radio.telefone('ana'));
  const entrada = seguir(ana.join('1234'));
  // Called while `join` is still pending. The start must not finish afterwards and leave the phone
  // advertising, and `join` fails instead of completing.
  await ana.leave();
  await passar(0);
  expect([entrada.erro, radio.atividade('ana')]).toEqual(['não ligado', PARADO]);
});
