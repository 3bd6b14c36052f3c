/*
 * Checks how many training minutes, and how much load, sessions, given trainings and free routines
 * add to an athlete's week. Coaches' phones push sessions, the athlete or a coach ticks trainings
 * off, and the result is read through the load route as Ana sees it. The tests share one server
 * and one athlete, so their fixed dates lie in different weeks to keep one case's minutes out of
 * another's. Where the current week is used, which the sample may already fill, the difference is
 * compared.
 */
import { afterAll, expect, test } from 'vitest';
import { rotinaByKey } from '@/catalogue/rotinas/rotinas';
import type { CargaSemanal } from '@/data/api';
import { addDays } from '@/data/dias';
import type { Assignment } from '@/data/tipos';
import { cenario, type TelefoneDeTeste } from '../cenario.apoio';

const { servidor, telefone, pessoa, acao } = await cenario();
afterAll(() => servidor.parar());

async function entrar(quem: string) {
  const dele = telefone(`${quem}.orvel`);
  await dele.entrar(`${quem}@exemplo.test`);
  return dele;
}
const [ana, rui, tomas] = [await entrar('ana'), await entrar('rui'), await entrar('tomas')];
const TOMAS = `self-${tomas.id}`;

/**
 * Without a day the query is left out, and the server picks the week.
 */
const treinoEm = async (dia?: string) =>
  (await ana.pedir<{ carga: CargaSemanal }>('GET', `/atletas/${TOMAS}/carga${dia ? `?dia=${dia}` : ''}`)).corpo.carga
    .treino;

/**
 * These come to 12 minutes: 600 seconds done and 90 done in part, the latter counted in full, make
 * 11.5, which is rounded up. The exercise not done adds nothing, and a duration that is no number
 * counts as 0.
 */
const ITENS = [
  { done: 'sim', durationSec: 600 },
  { done: 'parcial', durationSec: 90 },
  { done: 'nao', durationSec: 900 },
  { done: 'sim', durationSec: 'muito' },
];

// For a session aimed at one athlete targetRef decides, so being listed as present in another's
// own session adds nothing. For a group the list of those present decides.
test.each<[string, string, TelefoneDeTeste, object, number]>([
  ['present', '2020-01-06', ana, { presencas: ['outro', TOMAS] }, 12],
  ['absent', '2020-01-13', ana, { presencas: ['outro'], ausencias: { [TOMAS]: 'justificada' } }, 0],
  ['only planned', '2020-01-20', ana, { presencas: [TOMAS], status: 'planeada' }, 0],
  ['his own', '2020-01-27', ana, { targetType: 'athlete', targetRef: TOMAS }, 12],
  ["another's own", '2020-02-03', ana, { targetType: 'athlete', targetRef: 'outro', presencas: [TOMAS] }, 0],
  ["named by a coach who doesn't train him", '2020-02-10', rui, { presencas: [TOMAS] }, 0],
])('a session: %s', async (_, date, quem, sessao, minutos) => {
  // The case's fields come after the defaults and can replace the target or the status.
  await quem.push({
    sessionInstances: [{ id: date, date, targetType: 'group', status: 'realizada', ...sessao }],
    sessionInstanceItems: ITENS.map((item, n) => ({ ...item, id: `${date}-${n}`, instanceId: date })),
  });
  // No effort is recorded for a session, and each minute then weighs 5: 12 minutes give 60.
  expect(await treinoEm(date)).toEqual({ minutos, au: minutos * 5 });
});

test('a session marked done without any of its exercises counts as planned', async () => {
  const sessao = { targetType: 'group', status: 'realizada', presencas: [TOMAS] };
  // Nothing here is marked as done, as a missing mark counts as 'nao'. The planned 690 seconds are
  // used instead, again 12 minutes.
  const itens = [{ done: 'nao', durationSec: 600 }, { durationSec: 90 }];
  await ana.push({
    sessionInstances: ['manha', 'tarde'].map((id) => ({ ...sessao, id, date: '2020-04-06' })),
    sessionInstanceItems: [
      ...itens.map((item, n) => ({ ...item, id: `manha-${n}`, instanceId: 'manha' })),
      ...ITENS.map((item, n) => ({ ...item, id: `tarde-${n}`, instanceId: 'tarde' })),
    ],
  });
  // The two sessions of that day must be judged apart. Taken together, the marks of 'tarde' would
  // leave the exercises of 'manha' at nothing, and the sum would be 12.
  expect((await treinoEm('2020-04-06')).minutos).toBe(12 + 12);
});

test('the sessions of a former coach stay in the load, and none from after the link ended', async () => {
  const antigo = await pessoa('antigo', 'treinador_gr');
  const ligar = (estado: string) => acao('ligacoes', { treinador: String(antigo.id), atleta: 'tomas', estado });
  const [antes, depois] = ['2020-02-17', '2120-02-17'];
  await ligar('aceite');
  await ligar('terminada');
  // Both sessions are pushed after the link has ended, so it is their date that decides: the one
  // from 2020 gives 600 seconds, 10 minutes, and the one from 2120 nothing.
  await antigo.push({
    sessionInstances: [antes, depois].map((date) => ({
      id: date,
      date,
      targetType: 'athlete',
      targetRef: TOMAS,
      status: 'realizada',
    })),
    sessionInstanceItems: [antes, depois].map((date) => ({ ...ITENS[0], id: date, instanceId: date })),
  });
  expect([(await treinoEm(antes)).minutos, (await treinoEm(depois)).minutos]).toEqual([10, 0]);
});

test('a training counts once it is completed, once, and no longer when it is deleted', async () => {
  const antes = (await treinoEm()).minutos;
  const { assignments } = (await tomas.pedir<{ assignments: Assignment[] }>('GET', '/me/assignments')).corpo;
  const { id } = assignments.find(({ title }) => title === 'Correção da queda lateral') as Assignment;
  // Athlete and coach both complete it, and it must still count once.
  for (const quem of [tomas, ana]) await quem.pedir('PATCH', `/assignments/${id}/complete`);
  // The plan's items last 10, 15 and 5 minutes.
  expect((await treinoEm()).minutos).toBe(antes + 30);
  await ana.pedir('DELETE', `/assignments/${id}`);
  expect((await treinoEm()).minutos).toBe(antes);
});

test.each([
  ['2020-03-02T10:00:00Z', '2020-03-02', 'facil', 3],
  ['2020-03-09T10:00:00Z', '2020-03-09', 'duro', 7],
  // Past midnight in Portugal, on a Monday.
  ['2020-07-05T23:30:00Z', '2020-07-06', null, 5],
])('a routine of %s counts in the week of %s, and felt as %s weighs %i a minute', async (done_at, dia, rpe, peso) => {
  // The key has to be one from the catalogue, since the minutes come from there and not from the
  // phone.
  const rotina = { routine_key: 'forca-base', routine_name: 'Força', category: null, note: null };
  const feita = { id: dia, atleta_id: TOMAS, rpe, exercises_total: 5, exercises_done: 5, done_at };
  await tomas.pedir('POST', '/me/proactive-workouts', { ...rotina, ...feita });
  // If the routine left the catalogue, NaN would fail the comparison, whereas 0 could match a load
  // of 0.
  const minutos = rotinaByKey('forca-base')?.duracaoMin ?? Number.NaN;
  expect(await treinoEm(dia)).toEqual({ minutos, au: minutos * peso });
});

// Session and training last 40 minutes each. With the same plan on the same day they count once,
// 40; with another plan or day both count, 80. The second number is the following week's, which
// must stay empty even when the tick came then. That is why the cases lie two weeks apart.
test.each<[string, string, object, string | undefined, [number, number]]>([
  ['run that day too', '2020-08-03', {}, '2020-08-03T17:00:00Z', [40, 0]],
  ['run that day, and ticked off a week later', '2020-08-17', {}, '2020-08-24T09:00:00Z', [40, 0]],
  ['run without him', '2020-08-31', { presencas: ['outro'] }, '2020-08-31T17:00:00Z', [40, 0]],
  ['of another plan than the session', '2020-09-14', { planId: 'outro' }, '2020-09-14T17:00:00Z', [80, 0]],
  ['run on another day', '2020-09-28', { date: '2020-09-29' }, '2020-09-28T17:00:00Z', [80, 0]],
  ['done alone, and sent a week later', '2020-10-12', { status: 'planeada' }, '2020-10-12T17:00:00Z', [40, 0]],
  ['ticked off by the coach', '2020-10-26', { status: 'planeada' }, undefined, [40, 0]],
])('a training that was given and %s', async (_, para, sessao, completed_at, minutos) => {
  const id = `dado-${para}`;
  const item = { ordem: 1, exerciseId: 'x', sets: null, restSec: null, durationSec: 2400, notes: null, autonomo: true };
  await ana.pedir('POST', '/assignments', {
    title: id,
    atleta_id: TOMAS,
    session_id: 'plano',
    scheduled_for: para,
    client_op_id: id,
    items: [item],
  });
  // The plan's id equals the session_id of the training above, which is what lets the server
  // recognise the two as one.
  const corrida = { date: para, planId: 'plano', targetType: 'group', status: 'realizada', presencas: [TOMAS] };
  await ana.push({
    sessionInstances: [{ id, ...corrida, ...sessao }],
    sessionInstanceItems: [{ id, instanceId: id, done: 'sim', durationSec: 2400 }],
  });
  const { assignments } = (await ana.pedir<{ assignments: Assignment[] }>('GET', '/coach/assignments')).corpo;
  const dado = assignments.find(({ title }) => title === id)?.id;
  // The coach's tick carries no time, yet the minutes are expected in the week for which the
  // training was given.
  await (completed_at ? tomas : ana).pedir('PATCH', `/assignments/${dado}/complete`, completed_at && { completed_at });
  const semanas = [await treinoEm(para), await treinoEm(addDays(para, 7))];
  expect(semanas.map((semana) => semana.minutos)).toEqual(minutos);
});

test("a tick from a phone whose clock runs ahead counts when it came, and so does one that isn't a time", async () => {
  for (const completed_at of ['2120-01-01T00:00:00Z', 'ontem']) {
    const dados = { title: completed_at, atleta_id: TOMAS, client_op_id: completed_at };
    await ana.pedir('POST', '/assignments', dados);
    const lista = async () => (await tomas.pedir<{ assignments: Assignment[] }>('GET', '/me/assignments')).corpo;
    // Asks the server again on each call, so the same function finds the id before the tick and
    // the stored time after it.
    const dado = async () => (await lista()).assignments.find(({ title }) => title === completed_at);
    await tomas.pedir('PATCH', `/assignments/${(await dado())?.id}/complete`, { completed_at });
    // Neither the time in 2120 nor 'ontem' may be kept; a minute's leeway covers the time that the
    // requests take.
    expect(Math.abs(Date.parse((await dado())?.completed_at ?? '') - Date.now())).toBeLessThan(60_000);
  }
});
