/*
 * Tests the room routes through real requests and sockets, against one server that `mesaDeTeste`
 * starts before the tests and stops after them. Each test signs in phones, makes its own rooms and
 * checks the answers, what the channel heard or the rows that were stored. The database is shared
 * by the tests, so they look only at the rooms they made, and a change to an account lasts for the
 * tests that follow.
 */
import { expect, test } from 'vitest';
import type { StimulusEvent } from '@/drills/sala/buildOfflineSchedule';
import { mesaDeTeste } from './mesa.apoio';

/**
 * Has to be called at the top level, since it registers the hooks that start and stop the server.
 * `mesa.c` is set only once they have run, so it is read inside functions and tests.
 */
const mesa = mesaDeTeste();
const { como, criar } = mesa;

/**
 * Reads the table itself, in the order of storing, because the routes answer 200 for a repeated
 * result as well and so can't show whether a row was added.
 */
const guardadas = (sala: number) =>
  mesa.c.servidor.db.all(
    `SELECT p.device_id, p.user_id, r.reaction_time_ms FROM reacoes r JOIN participantes p ON p.id = r.participante
     WHERE r.sala = ? ORDER BY r.id`,
    [sala],
  );

test('a room is started for all its phones, and each result is stored and told once, also after the end', async () => {
  const [ana, tomas] = [await como('ana'), await como('tomas')];
  const params = { duration_ms: 9000, baseColor: '#111A14', stimuli: [{ type: 'color', value: '#46BE71' }] };
  const sala = await criar(ana, { difficulty_level: 1, params });
  expect(sala).toMatchObject({ code: expect.stringMatching(/^\d{6}$/), params });
  const { participant } = (await sala.entrar(tomas, 't')).corpo;
  // Joining again with the same phone returns the participant that is already there, so the room
  // still lists two.
  const { room } = (await sala.entrar(tomas, 't')).corpo;
  expect(room.participants).toEqual([{ id: expect.any(Number), device_id: 'comando', user_id: ana.id }, participant]);

  const canal = await sala.escutar(tomas);
  const hora = async () => (await ana.pedir<{ server_ms: number }>('GET', '/time')).corpo.server_ms;
  const antes = await hora();
  await sala.pedir(ana, 'POST', 'start');
  const depois = await hora();
  await canal.emDia();
  const events = canal.ouviu('EventsScheduled')[0]?.events as StimulusEvent[];
  // Sorted, so that only each phone's share of the lights counts and not the order in which they
  // come.
  expect(events.map((e) => e.targetDeviceId).sort()).toEqual(['comando', 'comando', 't', 't']);
  expect(events[0]).toMatchObject({ stimulusValue: '#46BE71' });
  // The server reads its clock somewhere between the two requests for the time, so the first light
  // must fall 1500 ms after a moment within those bounds.
  expect(events[0]?.fireAtServerMs).toSatisfy((ms: number) => ms >= antes + 1500 && ms <= depois + 1500);
  expect(canal.ouviu('RoomStarted')).toEqual([{}]);

  // Both calls carry the same `client_op_id`: the second finds the stored row and returns before
  // inserting or telling the channel.
  for (const _ of [1, 2]) expect(await sala.reagir(tomas, 't', 310, { client_op_id: 'repetida' })).toBe(200);
  // With a run named, the check for impossibly short times is skipped, so 1 ms gets as far as the
  // lookup of the run, which fails before anything is stored.
  expect(await sala.reagir(tomas, 't', 1, { flash_run_id: 99_999 })).toBe(404);
  await sala.pedir(ana, 'POST', 'finish', { finished_at: '2026-01-05T10:00:00+01:00' });
  // This call gives no time, so the one from the first call must stay: 10:00 at +01:00, stored as
  // 09:00 UTC.
  expect((await sala.pedir(ana, 'POST', 'finish')).estado).toBe(200);
  expect(await sala.reagir(tomas, 't', 280)).toBe(200);
  await canal.emDia();
  expect(canal.ouviu('ResultRecorded')).toMatchObject(
    [310, 280].map((reaction_time_ms) => ({ participant_id: participant.id, reaction_time_ms, correct: true })),
  );
  expect(await guardadas(sala.id)).toHaveLength(2);
  expect(await mesa.c.servidor.db.first('SELECT terminada_em FROM salas WHERE id = ?', [sala.id])).toEqual({
    terminada_em: '2026-01-05T09:00:00.000Z',
  });
  // A phone that is already in may join again after the end, which a replay needs; only a new
  // phone is turned away.
  expect((await sala.entrar(tomas, 't')).estado).toBe(200);
  expect((await sala.entrar(await como('leonor'), 'l')).estado).toBe(422);
});

// With two phones, 1000 simultaneous rounds light as many times as 2000 single ones, so both modes
// meet the same limit. The huge duration shows that a room without `rounds` is limited too.
test.each([
  ['single_random', { rounds: 2000 }, 200],
  ['single_random', { rounds: 2001 }, 422],
  ['single_random', { duration_ms: 1e15 }, 422],
  ['all_simultaneous', { rounds: 1000 }, 200],
  ['all_simultaneous', { rounds: 1001 }, 422],
])('two phones in %s with %o start with a %i', async (sync_mode, params, estado) => {
  const ana = await como('ana');
  const sala = await criar(ana, { sync_mode, params });
  await sala.entrar(ana, 'outro');
  expect((await sala.pedir(ana, 'POST', 'start')).estado).toBe(estado);
});

test('only the host conducts a room, a guest speaks for its own phone, and being named gives no right', async () => {
  const [ana, tomas, leonor] = [await como('ana'), await como('tomas'), await como('leonor')];
  const sala = await criar(ana, { mode: 'flash' });
  await sala.entrar(tomas, 't');
  // The host brings this phone in, so its `conta` is Ana and only its `user_id` is Leonor. Leonor
  // therefore has no rights in the room.
  await sala.entrar(ana, 'l', leonor.id);

  const doAnfitriao = ['start', 'finish', 'flash/runs', 'flash/light', 'flash/runs/1/finish'].map((r) => ['POST', r]);
  for (const [metodo = '', resto = ''] of [...doAnfitriao, ['GET', 'flash/runs'], ['DELETE', 'flash/runs/1']]) {
    // The path stands beside the status so that a failure shows which route let the guest through.
    for (const quem of [tomas, leonor])
      expect([resto, (await sala.pedir(quem, metodo, resto)).estado]).toEqual([resto, 403]);
  }
  expect((await sala.autorizar(leonor, '1.2')).estado).toBe(403);
  expect(await sala.reagir(leonor, 'l', 200)).toBe(403);
  // Tomás is a participant and passes the route's right; it is the check of the phone's `conta`
  // that refuses him. The first two phones are Ana's, and the third isn't in the room.
  for (const deOutro of ['comando', 'l', 'inventado']) expect(await sala.reagir(tomas, deOutro, 200)).toBe(403);
  expect((await sala.entrar(tomas, 'comando')).estado).toBe(403);
  expect((await sala.entrar(tomas, 't2', leonor.id)).estado).toBe(403);
  // Run 1 is a sample, of another room of Ana's.
  expect((await sala.pedir(ana, 'POST', 'flash/runs/1/finish', { total_time_ms: 1 })).estado).toBe(404);

  // The host may report for any phone. The last one never joined, so the result itself admits it,
  // with no player named.
  for (const device of ['t', 'l', 'nunca-se-apresentou']) await sala.reagir(ana, device, 250);
  expect(await guardadas(sala.id)).toMatchObject([{ user_id: tomas.id }, { user_id: leonor.id }, { user_id: null }]);
});

test('whoever guesses codes has to wait, and a room of their own neither ends the wait nor suffers from it', async () => {
  const curioso = await mesa.c.pessoa('curioso', 'treinador_gr');
  const [sua, alheia] = [await criar(curioso), await criar(await como('ana'))];
  // New codes are drawn from 100000 upwards, so 000000 to 000004 can't belong to a room and each
  // one counts as a wrong guess.
  for (let i = 0; i < 5; i++) {
    const { corpo } = await curioso.pedir('POST', `/rooms/00000${i}/join`, { device_id: 'c' });
    expect(corpo.message).toBe('Não há nenhuma sala com este código.');
    expect((await sua.entrar(curioso, `alvo-${i}`)).estado).toBe(200);
  }
  // The code is right this time, but the wait is kept per account, so it is refused all the same.
  expect((await alheia.entrar(curioso, 'c')).corpo).toEqual({ message: expect.stringContaining('Demasiadas') });
});

test('nothing names a child whose guardian has not consented, or no longer does', async () => {
  const [ana, duarte, ines] = [await como('ana'), await como('duarte'), await como('ines')];
  const sala = await criar(ana);
  const nova = { sync_mode: 'single_random', device_id: 'd', params: {} };
  expect((await duarte.pedir('POST', '/rooms', nova)).estado).toBe(403);
  expect((await sala.entrar(duarte, 'd')).estado).toBe(403);
  // When the host names somebody held back, the phone is still admitted but without a player, so
  // the drill can go on. An account that doesn't exist is treated the same way.
  expect((await sala.entrar(ana, 'd', duarte.id)).corpo.participant.user_id).toBeNull();
  expect((await sala.entrar(ana, 'apagado', 99_999)).corpo.participant.user_id).toBeNull();

  expect((await sala.entrar(ines, 'i')).estado).toBe(200);
  await mesa.c.acao('consentimentos', { atleta: String(ines.id), genero: 'dados', estado: 'recusado' });
  // Inês is still a participant here, so both refusals come from the authorisation, which is
  // checked again at each request.
  expect(await sala.reagir(ines, 'i', 300)).toBe(403);
  expect((await sala.autorizar(ines, '1.2')).estado).toBe(403);
});

test('a deleted account takes its results out of the rooms of others, and its own rooms whole', async () => {
  const { c } = mesa;
  // Accounts of their own, because one is deleted and the sample people are shared with the other
  // tests.
  const [sai, fica] = [await c.pessoa('sai', 'treinador_gr'), await c.pessoa('fica', 'treinador_gr')];
  const [sua, outra] = [await criar(sai), await criar(fica)];
  await sua.entrar(fica, 'f');
  await sua.reagir(fica, 'f', 301);
  await outra.entrar(sai, 'online');
  // The two phones tie the leaving account to the room in different ways: 'online' by `conta` and
  // `user_id`, 'bluetooth' by `user_id` alone. The results of both must go, while 'comando' is
  // wholly the host's and stays.
  await outra.entrar(fica, 'bluetooth', sai.id);
  for (const device of ['online', 'bluetooth', 'comando']) await outra.reagir(fica, device, 302);

  await c.acao('contas', { pessoa: String(sai.id), faz: 'apagar' });
  expect(await guardadas(sua.id)).toEqual([]);
  expect(await guardadas(outra.id)).toMatchObject([{ device_id: 'comando' }]);
});
