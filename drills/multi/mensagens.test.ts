/*
 * Plays whole rooms over a simulated radio in which one phone runs no app and sends whatever it
 * likes, as guest or as host. The players' engines must still finish their runs, keep their list
 * of phones and get their results to the server. The tests share `lugar`, which each sets first,
 * because the helpers take their clock, radio and database from it. Time passes only as the tests
 * run that clock, so sending and waiting have to go on together.
 */
import { afterEach, expect, test, vi } from 'vitest';
import type { RoomTransport } from '@/ble/deviceMessage';
import { criarAnfitriaoBle, criarConvidadoBle } from '@/ble/ligar';
import { type Campo, criarCampo } from '../flash/campo.apoio';
import { criarGinasio, type Ginasio } from '../sala/salas.apoio';
import type { MENSAGENS } from './mensagens';

/**
 * The keys come from `MENSAGENS` itself, so a message added there without an example here fails
 * the type check.
 */
type Exemplos = { [D in keyof typeof MENSAGENS]: Record<keyof (typeof MENSAGENS)[D], object> };
const BLE = { ligacao: 'offline' } as const;
const ESTRANHO = 'telefone-do-estranho';
const DAQUI_A_DEZ_ANOS = Date.UTC(2036, 0, 1);

/** One well-formed message of each kind. */
const EXEMPLOS: Exemplos = {
  sala: {
    EventsScheduled: {
      events: [{ sequence: 0, targetDeviceId: ESTRANHO, fireAtServerMs: DAQUI_A_DEZ_ANOS, stimulusType: 'color' }],
    },
    RoomStarted: {},
    RoomFinished: {},
    ResultRecorded: { participant_id: 7, reaction_time_ms: 999, correct: true, device_id: ESTRANHO, client_op_id: 'x' },
    ParticipantJoined: { device_id: ESTRANHO, user_id: 1 },
    ParticipantLeft: { device_id: ESTRANHO },
    RoomParams: { baseColor: '#FF0000', difficulty_level: 3 },
    PedirPlacar: { participant_id: 7 },
    Placar: { para: 7, snapshot: [{ participant_id: 7, total: 1, correct: 1, sum: 1, best: 1 }] },
  },
  flash: {
    FlashTargetLit: { deviceId: null, flashRunId: 1, sequence: 1, timeoutMs: null },
    RoomFinished: {},
    ResultRecorded: { flash_run_id: 1, device_id: ESTRANHO, sequence: 1, reaction_time_ms: 1, correct: true },
    ParticipantJoined: { participant: { device_id: ESTRANHO, user_id: 1 } },
    ParticipantLeft: { device_id: ESTRANHO },
    RoomParams: { baseColor: '#FF0000', targetColor: '#00FF00' },
  },
};
/**
 * Each value breaks a different check: -1 is below the range of `eInteiro`, the blank string is
 * empty once trimmed, and 101 characters are one more than `lerId` takes. 5 is still a good value
 * for a number field.
 */
const MAUS = [null, 5, -1, ' ', 'x'.repeat(101), [null], { device_id: ' ' }];

/** Each message of a drill: well formed, then with another payload altogether, then with each field spoilt in turn. */
function* tudoOQueSePodeDizer(drill: keyof Exemplos) {
  // A message with n fields gives 1 + 7 × (1 + n) payloads: 15 for `ParticipantLeft` with its one
  // field, 8 for `RoomStarted` with none.
  for (const [event, bom] of Object.entries(EXEMPLOS[drill])) {
    yield { event, payload: bom };
    for (const mau of MAUS) {
      yield { event, payload: mau };
      for (const campo of Object.keys(bom)) yield { event, payload: { ...bom, [campo]: mau } };
    }
  }
}

let lugar: Ginasio | Campo;
afterEach(async () => {
  await lugar.fechar();
  vi.restoreAllMocks();
});

/** A phone in range that speaks the protocol and means harm. */
function estranho() {
  const { radio, relogio } = lugar;
  const ar = { vivo: true, desvio: 0 };
  return radio.telefone('estranho', { correr: (passo) => relogio.em(0, passo, ar) });
}
/**
 * `entretanto` has already begun when this is called, and is awaited only after the clock has run.
 * Awaited first, it could wait for ever, since the radio's delays need that clock.
 */
async function passar(ms: number, entretanto: Promise<unknown> = Promise.resolve()) {
  await lugar.relogio.correr(ms);
  await entretanto;
}
async function dizerTudo(transport: RoomTransport, drill: keyof Exemplos) {
  for (const mensagem of tudoOQueSePodeDizer(drill)) await transport.send(mensagem);
}
/**
 * The examples carry other reaction times (999 and 1), so a count by the players' own time leaves
 * the stranger's results out.
 */
const noServidor = async (ms: number) =>
  (await lugar.servico.db.all('SELECT 1 FROM reacoes WHERE reaction_time_ms = ?', [ms])).length;

test('whatever a guest says, the host of a reaction room has all its lights, and the room reaches the server', async () => {
  const ginasio = await criarGinasio();
  lugar = ginasio;
  const erros = vi.spyOn(console, 'error');
  const ana = await ginasio.jogador('ana');
  await ana.criar({ ...BLE, valor: '8' });
  const mau = criarConvidadoBle(undefined, estranho());
  await passar(3000, mau.join(ana.motor.ler().sala?.code ?? ''));
  // `lerId` refuses a blank id, so this greeting puts no phone in the room and ana stays the only
  // one to light.
  await passar(100, mau.send({ event: 'ParticipantJoined', payload: { device_id: ' ' } }));
  await ana.fazer(ana.motor.comecar);
  await passar(30_000, dizerTudo(mau, 'sala'));

  expect([ana.luzes.length, ana.motor.ler().fase]).toEqual([8, 'finished']);
  // Only a host may send `RoomParams`, so the guest's '#FF0000' must not change the colour.
  expect(ana.motor.ler().sala?.params.baseColor).toBe('#111A14');
  await ana.fazer(ana.motor.sair);
  await passar(30_000);
  expect(await noServidor(200)).toBe(8);
  // One id that the server refuses would cost the whole room, which would then still show here as
  // pending or failed.
  expect(await ana.fazer(ana.app.store.contarSalasOffline)).toEqual({ pendentes: 0, falhadas: 0 });
  expect(erros).not.toHaveBeenCalled();
});

test('a guest that greeted sends nobody but itself out of the room', async () => {
  const campo = await criarCampo();
  lugar = campo;
  const [ana, um, dois] = [await campo.jogador('ana'), await campo.jogador('um'), await campo.jogador('dois')];
  await ana.criar(BLE);
  // They enter one after the other, so `alvos` holds um first and dois second.
  for (const alvo of [um, dois]) await alvo.entrar(ana.motor.ler().sala?.code, BLE);
  const mau = criarConvidadoBle(undefined, estranho());
  await passar(3000, mau.join(ana.motor.ler().sala?.code ?? ''));
  const { alvos } = ana.motor.ler();
  // Flash reads a greeting's id from `participant` but a goodbye's from the top level, so the
  // payload carries it in both places.
  const dizer = (event: string, device_id: string) =>
    passar(100, mau.send({ event, payload: { device_id, participant: { device_id, user_id: null } } }));
  const expulsar = async () => {
    for (const alvo of alvos) for (const evento of ['ParticipantJoined', 'ParticipantLeft']) await dizer(evento, alvo);
  };
  // The radio has not greeted yet, and until then no goodbye is let through.
  for (const alvo of alvos) await dizer('ParticipantLeft', alvo);
  // This ties the radio to the id 'mau'. From here on a greeting or goodbye with another id is
  // dropped.
  await dizer('ParticipantJoined', 'mau');
  await expulsar();
  expect(ana.motor.ler().alvos).toEqual([...alvos, 'mau']);
  await dizer('ParticipantLeft', 'mau');
  await um.fazer(um.motor.sair);
  await passar(500);
  // 'mau' and um each took themselves off the list, which leaves dois.
  expect(ana.motor.ler().alvos).toEqual([alvos[1]]);
});

test('whatever another target says, a Flash run over Bluetooth lights to its end and reaches the server', async () => {
  const campo = await criarCampo();
  lugar = campo;
  const [ana, alvo] = [await campo.jogador('ana'), await campo.jogador('alvo')];
  await ana.criar(BLE);
  await alvo.entrar(ana.motor.ler().sala?.code, BLE);
  const mau = criarConvidadoBle(undefined, estranho());
  await passar(3000, mau.join(ana.motor.ler().sala?.code ?? ''));
  await passar(100, mau.send({ event: 'ParticipantJoined', payload: { participant: { device_id: ' ' } } }));
  await ana.iniciar({ valor: '8' });
  await passar(30_000, dizerTudo(mau, 'flash'));

  // All eight lights went to the one real target and were hit, though the stranger greets with a
  // good id during the run.
  expect([alvo.luzes.length, ana.motor.ler().runs]).toMatchObject([8, [{ summary: { successes: 8 } }]]);
  await ana.fazer(ana.motor.sair);
  await passar(30_000);
  expect(await noServidor(400)).toBe(8);
  expect(await ana.fazer(ana.app.store.contarSalasOffline)).toEqual({ pendentes: 0, falhadas: 0 });
});

test('a guest of a false host lights in no colour that its screen cannot show', async () => {
  const ginasio = await criarGinasio();
  lugar = ginasio;
  const erros = vi.spyOn(console, 'error');
  const rui = await ginasio.jogador('rui');
  const mau = criarAnfitriaoBle(estranho());
  const vistos: unknown[] = [];
  rui.motor.ouvir(() => {
    const { estimulo, sala } = rui.motor.ler();
    if (estimulo) vistos.push([estimulo.stimulusValue, estimulo.expectedAction, sala?.params.baseColor]);
  });
  // The false host needs the guest's id to aim a stimulus at it, so it waits for the greeting.
  mau.on<{ device_id: string }>('ParticipantJoined', async ({ device_id: targetDeviceId }) => {
    await mau.send({ event: 'RoomParams', payload: { baseColor: 'red' } });
    const mao = { sequence: 0, targetDeviceId, stimulusType: {}, stimulusValue: 5, expectedAction: [] };
    // The first three entries lack a target or a sequence and are dropped. The last is kept, with
    // its type read as 'color' and its value and action as null.
    const events = [null, 'x', { targetDeviceId }, { ...mao, fireAtServerMs: Date.now() + 1000 }];
    await mau.send({ event: 'EventsScheduled', payload: { events } });
  });
  await passar(100, mau.join('4821'));
  await rui.entrar('4821', BLE);
  await passar(5000);
  // 'red' is not of the form #rrggbb, so the base colour is read as undefined. The single stimulus
  // is shown without any colour from the host.
  expect(vistos).toEqual([[null, null, undefined]]);
  expect(erros).not.toHaveBeenCalled();
});
