/*
 * Checks how a room's schedule is built ahead, dealt out again when the phones change, and played
 * on a phone's own clock. `horario` lays each case's changes over one base request of three
 * phones; where the order matters, a test passes its own `sortear` in place of chance.
 * `redistribuir` then takes a built schedule with the phones that are there now, and
 * `scheduleStimuli` takes events with the offset between server and local time.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { buildOfflineSchedule, redistribuir, type ScheduleRequest, type StimulusEvent } from './buildOfflineSchedule';
import { scheduleStimuli } from './scheduleStimuli';

const PEDIDO: ScheduleRequest = {
  deviceIds: ['A', 'B', 'C'],
  syncMode: 'single_random',
  difficultyLevel: 1,
  params: {},
  serverNowMs: 1_000_000,
};
const horario = (mais: Partial<ScheduleRequest>, sortear?: (n: number) => number) =>
  buildOfflineSchedule({ ...PEDIDO, ...mais }, sortear);

afterEach(() => vi.useRealTimers());

// Zero rounds or too short a duration still gives one round, `rounds` wins over `durationMs`, and
// with all phones at once 4 rounds make 4 × 3 = 12 events.
test.each<[Partial<ScheduleRequest>, number]>([
  [{ deviceIds: [] }, 0],
  [{}, 13],
  [{ params: { rounds: 0 } }, 1],
  [{ params: { durationMs: 100 } }, 1],
  [{ params: { rounds: 4, durationMs: 60_000 } }, 4],
  [{ params: { rounds: 4 }, syncMode: 'all_simultaneous' }, 12],
])('%j gives %i stimuli', (pedido, quantos) => {
  expect(horario(pedido)).toHaveLength(quantos);
});

test('the phones come out of a shuffled bag, one interval apart, and from level 7 each names the opposite one', () => {
  // Two draws shuffle a bag of three from its end: 0, 0 turns A, B, C into B, C, A, and 2, 1
  // leaves the second bag in order.
  const sortes = [0, 0, 2, 1];
  const eventos = horario({ difficultyLevel: 7, leadMs: 1200, params: { rounds: 5 } }, () => sortes.shift() ?? 0);
  expect(eventos.map((e) => [e.sequence, e.targetDeviceId, e.fireAtServerMs, e.expectedAction])).toEqual([
    [0, 'B', 1_001_200, 'move_to:C'],
    [1, 'C', 1_002_300, 'move_to:A'],
    [2, 'A', 1_003_400, 'move_to:B'],
    [3, 'A', 1_004_500, 'move_to:B'],
    [4, 'B', 1_005_600, 'move_to:C'],
  ]);
  expect(eventos[0]).toMatchObject({ stimulusType: 'color', stimulusValue: '#22c55e' });
  const sozinho = horario({
    deviceIds: ['A'],
    difficultyLevel: 7,
    params: { stimuli: [{ type: 'som', action: 'saltar' }] },
  });
  expect(sozinho[0]).toMatchObject({ fireAtServerMs: 1_000_500, stimulusValue: null, expectedAction: 'saltar' });
});

test.each([
  ['all_simultaneous', '000111'],
  ['independent', '010101'],
])('%s draws from the first stimuli of the pool', (syncMode, valores) => {
  const stimuli = [...'0123456789'].map((value) => ({ type: 'numero', value }));
  // A plain counter shows how many stimuli are in play: six independent draws give 010101 only
  // when `n` is 2.
  let tiradas = 0;
  const eventos = horario({ syncMode, params: { stimuli, rounds: 2 } }, (n) => tiradas++ % n);
  expect(eventos.map((e) => e.stimulusValue).join('')).toBe(valores);
});

test.each([
  ['single_random', 1, null, 3],
  ['single_random', 7, 'move_to:D', 3],
  ['all_simultaneous', 1, null, 6],
])('in %s at level %i the coming turns go to whoever is there now', (syncMode, difficultyLevel, acao, quantas) => {
  const antes = horario({ syncMode, difficultyLevel, params: { rounds: 9 } });
  const desdeMs = antes.find(({ sequence }) => sequence === 3)?.fireAtServerMs ?? 0;
  const depois = redistribuir(antes, { deviceIds: ['A', 'D'], syncMode, difficultyLevel }, desdeMs);
  const passadas = antes.filter(({ sequence }) => sequence < 3);
  expect(depois.slice(0, passadas.length)).toEqual(passadas);
  // Six of the nine rounds are left: two phones get 3 each in turn, or 6 each when all light
  // together.
  const novas = depois.slice(passadas.length);
  const doA = novas.filter(({ targetDeviceId }) => targetDeviceId === 'A');
  expect([doA.length, novas.length - doA.length]).toEqual([quantas, quantas]);
  expect(doA[0]).toMatchObject({ expectedAction: acao, stimulusValue: '#22c55e' });
  const instantes = (eventos: StimulusEvent[]) => [...new Set(eventos.map((e) => `${e.sequence} ${e.fireAtServerMs}`))];
  expect(instantes(depois)).toEqual(instantes(antes));
});

test('events fire on the local clock, late ones only within the tolerance, and none after the cancel', () => {
  vi.useFakeTimers({ now: 10_000 });
  const [modelo] = horario({});
  // Server time is local time plus 60,000, so it is 70,000 now: 31 ms late is dropped, 30 ms late
  // fires at once, and 900 falls after the cancel at 600.
  const eventos = [-31, -30, 500, 900].map((daqui, sequence) => ({
    ...(modelo as StimulusEvent),
    sequence,
    fireAtServerMs: 70_000 + daqui,
  }));
  const acesos: number[][] = [];
  const onLate = vi.fn();
  const clock = { now: () => Date.now(), setTimer: setTimeout, clearTimer: clearTimeout };
  const cancelar = scheduleStimuli(eventos, 60_000, (e) => acesos.push([e.sequence, Date.now()]), clock, {
    lateToleranceMs: 30,
    onLate,
  });
  vi.advanceTimersByTime(600);
  cancelar();
  vi.runAllTimers();
  expect(acesos).toEqual([
    [1, 10_000],
    [2, 10_500],
  ]);
  expect(onLate.mock.calls).toEqual([[eventos[0], 31]]);
});
