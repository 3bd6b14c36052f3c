/*
 * Tests the Flash runs through the server's requests: how results are counted, whose names the
 * history shows, and which runs may be deleted. The helpers wrap a room and a run, so that a test
 * reads as the order of lights and reports, and that order decides what counts. All tests share
 * one server table and one clock, which the last test moves forward.
 */
import { expect, test } from 'vitest';
import type { FlashRunRow, FlashSessionInfo } from '@/data/api';
import type { TelefoneDeTeste } from '../cenario.apoio';
import { mesaDeTeste } from './mesa.apoio';

/**
 * Milliseconds added to the real time. The clock reads it at each call, so a test can let hours
 * pass between two requests.
 */
let adiantado = 0;
const mesa = mesaDeTeste({ relogio: () => Date.now() + adiantado });
const { como } = mesa;

async function salaDeFlash(comando: TelefoneDeTeste) {
  const sala = await mesa.criar(comando, { mode: 'flash' });
  const pedir = <T>(metodo: string, resto: string, dados?: Record<string, unknown>) =>
    sala.pedir<T>(comando, metodo, `flash/${resto}`, dados);
  return {
    ...sala,
    historico: async () => (await pedir<{ runs: FlashRunRow[] }>('GET', 'runs')).corpo.runs,
    // The stop value of 5 is only stored: the tests finish their runs with fewer results.
    async run(atleta_id = 'plantel-1') {
      const nova = { atleta_id, stop_type: 'targets', stop_value: 5, timeout_ms: 2000 };
      const { id } = (await pedir<{ run: { id: number } }>('POST', 'runs', nova)).corpo.run;
      return {
        id,
        luz: (sequence: number, device_id: string | null) =>
          pedir('POST', 'light', { device_id, sequence, flash_run_id: id, timeout_ms: 2000 }),
        reagir: (quem: TelefoneDeTeste, sequence: number, device: string, ms: number | null) =>
          sala.reagir(quem, device, ms, { flash_run_id: id, sequence }),
        // Without `finished_at` the server keeps the time of an earlier finish, and takes its own
        // clock only if there is none.
        terminar: async (finished_at?: string) =>
          (await pedir('POST', `runs/${id}/finish`, { total_time_ms: 9000, finished_at })).estado,
        descartar: async () => (await pedir('DELETE', `runs/${id}`)).estado,
      };
    },
  };
}

const sessoesDe = async (quem: TelefoneDeTeste) =>
  (await quem.pedir<{ sessions: FlashSessionInfo[] }>('GET', '/flash/sessions')).corpo.sessions;

test('a run counts what its command phone counted, also when the targets are phones of the same account', async () => {
  // Two phones of one account, so the account can't tell a miss that the command phone declares
  // from a target's own timeout.
  const [comando, alvos] = [await como('ana'), await como('ana')];
  const sala = await salaDeFlash(comando);
  const canal = await sala.escutar(comando);
  for (const device of ['a', 'b']) await sala.entrar(alvos, device);
  const run = await sala.run();

  // The first report holds, also against the target's own timeout.
  await run.luz(1, 'a');
  await run.reagir(alvos, 1, 'a', 400);
  await run.reagir(alvos, 1, 'a', null);
  // A late report of a target that was discarded doesn't count for its number.
  await run.luz(2, 'a');
  await run.luz(2, 'b');
  await run.reagir(alvos, 2, 'a', 50);
  // Nor does the miss of a phone that was lit again, since nobody had heard it.
  await run.reagir(alvos, 2, 'b', null);
  await run.luz(2, 'b');
  await run.reagir(alvos, 2, 'b', 505);
  // The command phone never heard this report, and declared a miss.
  await run.luz(3, 'a');
  await run.reagir(alvos, 3, 'a', 60);
  await run.reagir(comando, 3, 'a', null);
  // This target was still lit when the time ran out, so it doesn't count.
  await run.luz(4, 'b');
  // Turns the targets off. A null device stores no light, so there is no number 0 to count.
  await run.luz(0, null);
  expect(await sala.historico()).toEqual([]);
  await run.terminar();

  // Number 1 counts with 400 ms, number 2 with 505 and number 3 as a miss, while number 4 has no
  // report. The average covers only the hits: (400 + 505) / 2 = 452.5.
  expect(await sala.historico()).toEqual([
    {
      atleta_id: 'plantel-1',
      atleta_nome: 'Afonso Barreto',
      presented: 3,
      successes: 2,
      misses: 1,
      avg_time_to_target_ms: 452.5,
      total_time_ms: 9000,
      stop_type: 'targets',
      stop_value: 5,
      difficulty_level: null,
      timeout_ms: 2000,
    },
  ]);
  await canal.emDia();
  expect(canal.ouviu('ParticipantJoined')[0]).toMatchObject({ participant: { device_id: 'a', user_id: alvos.id } });
  expect(canal.ouviu('FlashTargetLit')[0]).toEqual({ deviceId: 'a', sequence: 1, flashRunId: run.id, timeoutMs: 2000 });
  expect(canal.ouviu('FlashTargetLit').at(-1)).toMatchObject({ deviceId: null, sequence: 0 });
  expect(canal.ouviu('ResultRecorded')[0]).toMatchObject({ flash_run_id: run.id, device_id: 'a', sequence: 1 });
});

test('a replayed run counts the first result of each number, and keeps the time at which it was played', async () => {
  const rui = await como('rui');
  const [hoje, ontem] = [await salaDeFlash(rui), await salaDeFlash(rui)];
  await (await hoje.run()).terminar();
  // The room ends before its run is sent, as a replay may come late: the requests below must still
  // be accepted.
  await ontem.pedir(rui, 'POST', 'finish');
  const run = await ontem.run();
  // No light comes before these reports, which is what makes the run a replay for the count.
  await run.reagir(rui, 1, 'a', 300);
  await run.reagir(rui, 1, 'a', null);
  await run.terminar('2020-03-01T18:30:00.000Z');
  // A repeated finish, now without a time, must not move the run to the present.
  await run.terminar();

  expect(await ontem.historico()).toMatchObject([{ presented: 1, successes: 1 }]);
  // The room of the replay was created last but comes second, because its last run finished in
  // 2020.
  expect(await sessoesDe(rui)).toMatchObject([
    { room_id: hoje.id },
    { room_id: ontem.id, code: ontem.code, run_count: 1, last_finished_at: '2020-03-01T18:30:00.000Z' },
  ]);
});

test('the history shows a name only while its reader may read that athlete', async () => {
  const [ana, ines] = [await como('ana'), await como('ines')];
  const sala = await salaDeFlash(ana);
  const alheio = 'de-outro';
  await (await como('rui')).push({ atletas: [{ id: alheio, nome: 'Vera', dataNascimento: '2012-03-04' }] });
  // A run accepts an athlete that the server doesn't know or that belongs to another account. The
  // repeated one shows below that a name is found for each of its runs.
  for (const atleta of [`self-${ines.id}`, 'por-chegar', alheio, 'por-chegar'])
    await (await sala.run(atleta)).terminar();
  const nomes = async () => (await sala.historico()).map((run) => run.atleta_nome);
  expect(await nomes()).toEqual(['Inês Carvalhal', 'Atleta', 'Atleta', 'Atleta']);

  // The athlete arrives after the runs were finished, and both of them get the name, since it is
  // looked up at each reading. The refused consent takes away a name that was readable before.
  await ana.push({ atletas: [{ id: 'por-chegar', nome: 'Rita', dataNascimento: '2012-03-04' }] });
  await mesa.c.acao('consentimentos', { atleta: String(ines.id), genero: 'dados', estado: 'recusado' });
  expect(await nomes()).toEqual(['Atleta', 'Rita', 'Atleta', 'Rita']);
  // The list has one entry for each athlete, not for each name: four runs of three athletes, two
  // of whom appear under the same substitute.
  expect((await sessoesDe(ana))[0]).toMatchObject({ run_count: 4, atletas: ['Atleta', 'Rita', 'Atleta'] });
});

test('a run goes when it is discarded or was left lit for a day, but never a finished or half-replayed one', async () => {
  const [carla, outro] = [await como('carla'), await como('bartolomeu')];
  const sala = await salaDeFlash(carla);
  const [descartada, esquecida, terminada, aMeio] = [
    await sala.run(),
    await sala.run(),
    await sala.run(),
    await sala.run(),
  ];
  const doOutro = await (await salaDeFlash(outro)).run();
  // The half-replayed run is left out here: without a light, the cleanup must spare it however old
  // it is.
  for (const run of [descartada, esquecida, terminada, doOutro]) await run.luz(1, 'a');
  for (const run of [descartada, esquecida, terminada, aMeio]) await run.reagir(carla, 1, 'a', 300);
  await terminada.terminar();
  expect([await descartada.descartar(), await terminada.descartar()]).toEqual([204, 422]);
  // Turning the targets off must work after the run is gone, because this request can arrive
  // behind the one that discarded it.
  expect((await descartada.luz(0, null)).estado).toBe(200);

  // Moves the clock to so many hours after the real time, cleans up, and returns the runs of this
  // room that still have results. A deleted run must have taken its results with it.
  const comResultados = async (horas: number) => {
    adiantado = horas * 3_600_000;
    await carla.pedir('POST', '/flash/cleanup-stale');
    const linhas = await mesa.c.servidor.db.all<{ run: number }>(
      'SELECT run FROM reacoes WHERE sala = ? ORDER BY run',
      [sala.id],
    );
    return linhas.map((linha) => linha.run);
  };
  // The limit is 24 hours. At 23 only the discarded run is missing; at 25 the forgotten one goes
  // too, being lit and unfinished.
  expect(await comResultados(23)).toEqual([esquecida.id, terminada.id, aMeio.id]);
  expect(await comResultados(25)).toEqual([terminada.id, aMeio.id]);
  // The other host's run is as old, lit and unfinished, but the cleanup reaches only the rooms of
  // the account that asks, so it can still be finished.
  expect(await doOutro.terminar()).toBe(200);
});
