/*
 * Plays whole runs through the host session with a hand-moved clock and a fixed chance, and checks
 * the order of what the command phone sends out. `correr` starts a run and gathers its outgoing
 * calls as short words, such as 'luz a1' for phone a lit as number 1. Reports go through the
 * room's real message reader before they reach the session, so malformed ones are tested on the
 * same path. The cases cover both ways to end a run, silent phones, and targets that are
 * discarded.
 */
import { expect, test } from 'vitest';
import { MENSAGENS } from '../multi/mensagens';
import { FlashHostSession } from './FlashHostSession';
import type { FlashRunConfig, FlashRunSummary } from './FlashRun';

const RUN = 7;

/** A started run. `saiu` gives what left the command phone since it was last asked. */
function correr(cfg: Partial<FlashRunConfig>, acaso = () => 0) {
  const passos: string[] = [];
  let agora = 5000;
  const run = {
    fim: null as FlashRunSummary | null,
    // Empties the list as it reads it, so each check sees just what came since the one before.
    saiu: () => passos.splice(0),
    passar(ms: number) {
      agora += ms;
      // The clock jumps and then ticks once, so a jump over two deadlines is seen by a single
      // tick. Tests that need both pass the time in parts.
      run.sessao.tick();
    },
    relatar(correct: boolean, reaction_time_ms: number | null, diferente = {}) {
      // By default a report answers the target that is lit; `diferente` then overrides single
      // fields.
      const { currentTarget: device_id, currentSequence: sequence } = run.sessao;
      const dito = { flash_run_id: RUN, device_id, sequence, correct, reaction_time_ms, ...diferente };
      const relato = MENSAGENS.flash.ResultRecorded.ler(dito);
      if (relato) run.sessao.onResult(relato);
    },
    sessao: new FlashHostSession(
      { deviceIds: ['a', 'b'], stop: { type: 'targets', n: 3 }, timeoutMs: null, ...cfg },
      RUN,
      {
        now: () => agora,
        random: acaso,
        sendLight: (alvo, sequence) => passos.push(alvo ? `luz ${alvo}${sequence}` : 'apagar'),
        postMiss: (alvo, sequence) => passos.push(`falha ${alvo}${sequence}`),
        onResolved({ deviceId, sequence }, hostTimeout) {
          // A miss called by the host is already noted by `postMiss`, and would otherwise appear
          // twice.
          if (!hostTimeout) passos.push(`conta ${deviceId}${sequence}`);
        },
        finishRun(summary) {
          passos.push('fim');
          run.fim = summary;
        },
      },
    ),
  };
  run.sessao.start();
  return run;
}

test('a run by count: each report lights the next target, and the last switches all off before the finish', () => {
  const run = correr({});
  run.relatar(true, 400);
  run.relatar(false, 3100);
  run.passar(2500);
  run.relatar(true, 505);
  expect(run.saiu()).toEqual(['luz a1', 'conta a1', 'luz b2', 'conta b2', 'luz a3', 'conta a3', 'apagar', 'fim']);
  // Two successes of three give 66.7. The average is (400 + 505) / 2 = 452.5, without the 3100 of
  // the miss.
  expect(run.fim).toMatchObject({
    presented: 3,
    successes: 2,
    misses: 1,
    totalTimeMs: 2500,
    successRate: 66.7,
    avgTimeToTargetMs: 452.5,
  });

  // Once finished, a run ignores all of these, and time as well.
  run.sessao.start();
  run.sessao.resume();
  run.sessao.discardCurrent(true);
  run.passar(60_000);
  expect(run.saiu()).toEqual([]);
});

test.each([
  [['a'], 0.99, 'aaaa'],
  [['a', 'b'], 0.99, 'baba'],
  [['a', 'b', 'c'], 0.5, 'bcbc'],
  [['a', 'b', 'c'], 0, 'abab'],
])('of %j, with a chance of %d, light %s', (deviceIds, acaso, esperados) => {
  // Nine targets keep the run going past the four reports. With three phones and 0.5 the middle
  // one, b, comes first; then, of a and c, the second is taken, since the phone just lit is left
  // out while there are others.
  const run = correr({ deviceIds, stop: { type: 'targets', n: 9 } }, () => acaso);
  const acesos = [...esperados].map(() => {
    const aceso = run.sessao.currentTarget;
    run.relatar(true, 300);
    return aceso;
  });
  expect(acesos.join('')).toBe(esperados);
});

test.each([
  { flash_run_id: RUN - 1 },
  { flash_run_id: String(RUN) },
  { device_id: 'b' },
  { device_id: undefined },
  { sequence: 2 },
  { correct: 1 },
])('a report with %j counts for nothing', (diferente) => {
  const run = correr({});
  run.relatar(true, 300, diferente);
  expect([run.saiu(), run.sessao.successes, run.sessao.currentTarget]).toEqual([['luz a1'], 0, 'a']);
});

test('a report that never comes is a miss 8 s after the timeout, and without a timeout never', () => {
  const run = correr({ timeoutMs: 500, interTargetMs: 1000 });
  // The miss is due at 500 + 8000 = 8500 ms, so one millisecond earlier nothing has happened. The
  // pause of 1000 then runs from the miss.
  run.passar(8499);
  expect(run.saiu()).toEqual(['luz a1']);
  run.passar(1);
  run.passar(999);
  expect(run.saiu()).toEqual(['falha a1']);
  run.passar(1);
  expect([run.saiu(), run.sessao.misses]).toEqual([['luz b2'], 1]);

  const semTimeout = correr({});
  semTimeout.passar(3_600_000);
  expect(semTimeout.saiu()).toEqual(['luz a1']);
});

test('a run by duration drops the target that is lit at its end, and ends in a pause without another light', () => {
  const stop = { type: 'duration', ms: 2000 } as const;
  const acesa = correr({ stop });
  acesa.passar(2000);
  expect(acesa.saiu()).toEqual(['luz a1', 'apagar', 'fim']);
  // The target lit at the end isn't counted as presented, which leaves no rate and no average.
  expect(acesa.fim).toMatchObject({ presented: 0, successRate: null, avgTimeToTargetMs: null, totalTimeMs: 2000 });

  const emPausa = correr({ stop, interTargetMs: 1500 });
  emPausa.relatar(true, null);
  // One tick finds both the pause (1500) and the run (2000) over, and the end wins: there is no
  // 'luz b2'.
  emPausa.passar(2050);
  expect(emPausa.saiu()).toEqual(['luz a1', 'conta a1', 'apagar', 'fim']);
  expect(emPausa.fim).toMatchObject({ presented: 1, successRate: 100, avgTimeToTargetMs: null });
});

test('a discarded target gives its number to another phone, at once or when the run is resumed', () => {
  const run = correr({ interTargetMs: 1000 });
  run.sessao.discardCurrent(true);
  run.sessao.discardCurrent(false);
  run.passar(60_000);
  // The number 1 is used again because the discarded target doesn't count. The second discard
  // switches off without relighting, and the run then stands still however long it waits.
  expect(run.saiu()).toEqual(['luz a1', 'luz b1', 'apagar']);
  run.sessao.resume();
  run.relatar(true, 300);
  // Between two targets there is nothing to discard, and nothing to resume.
  run.sessao.discardCurrent(true);
  run.sessao.resume();
  expect(run.saiu()).toEqual(['luz a1', 'conta a1']);
  run.passar(1000);
  expect(run.saiu()).toEqual(['luz b2']);

  // Without its link the command phone lights nothing, also when that breaks between two targets.
  run.relatar(true, 300);
  run.sessao.discardCurrent(false);
  run.passar(60_000);
  run.sessao.resume();
  expect(run.saiu()).toEqual(['conta b2', 'apagar', 'luz a3']);
});
