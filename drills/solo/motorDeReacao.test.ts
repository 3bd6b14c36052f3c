/*
 * Checks the simple reaction engine on a fake clock: the tests let time pass, report first frames
 * and touches with their own instants, and read phase, warning and times. An instant may differ
 * from the moment at which it is reported, which is how late touches are played.
 */
import { expect, test } from 'vitest';
import { ambienteFalso } from '../motor/ambiente.apoio';
import { correrReacao, resumirReacao } from './motorDeReacao';

/**
 * Stops the clock right at the switch to the first green, so verde is that instant and a touch at
 * verde - 1 is too early.
 */
function ateAoVerde(trials = 3) {
  const ambiente = ambienteFalso();
  const motor = correrReacao(trials, ambiente);
  motor.comecar();
  ambiente.passar(1200);
  expect(motor.ler().fase).toBe('ready');
  return { ambiente, motor, verde: ambiente.agora() };
}

test('a run of three reactions, one of them after a touch that came too early', () => {
  const ambiente = ambienteFalso(0.5, 0.999);
  const motor = correrReacao(3, ambiente);
  motor.comecar();
  ambiente.passar(500);
  motor.tocou(ambiente.agora());
  expect(motor.ler()).toEqual({ fase: 'arming', cedo: true, tempos: [] });

  // The first wait was dropped: the second one, nearly the longest, runs from the touch.
  ambiente.passar(3490);
  expect(motor.ler().fase).toBe('arming');
  ambiente.passar(10);
  for (const ms of [250, 231, 300]) {
    expect(motor.ler()).toMatchObject({ fase: 'ready', cedo: false });
    ambiente.passar(12);
    const visto = ambiente.agora();
    motor.apareceu(visto);
    ambiente.passar(ms + 40);
    // The touch is told 40 ms after it landed; the time must still come out as ms.
    motor.tocou(visto + ms);
    ambiente.passar(1200);
  }
  expect(motor.ler()).toEqual({ fase: 'done', cedo: false, tempos: [250, 231, 300] });
  // 781 / 3 is 260.33, and the average comes out rounded.
  expect(resumirReacao([250, 231, 300])).toEqual({ media: 260, melhor: 231 });
});

// The last column lists the times after the second touch. Its frame comes 17 ms after the switch,
// so 217 gives 200, while 116 gives 99 and is refused. Against the first green's frame, 217 would
// have become 1400.
test.each([
  ['long enough after the first frame', 217, [183, 200]],
  ['too soon after it for a reaction', 116, [183]],
  ['between the switch and the first frame', 5, [183]],
  ['with the switch', 0, [183]],
])('a touch %s is never measured against an earlier green, whichever is told first', (_, toque, tempos) => {
  for (const primeiro of ['frame', 'toque']) {
    const { motor, ambiente, verde } = ateAoVerde();
    motor.apareceu(verde + 17);
    motor.tocou(verde + 200);
    ambiente.passar(1200);
    const segundo = ambiente.agora();
    if (primeiro === 'frame') motor.apareceu(segundo + 17);
    motor.tocou(segundo + toque);
    if (primeiro === 'toque') motor.apareceu(segundo + 17);
    // A single time means that the second touch was refused, and then the warning must be up.
    expect(motor.ler()).toMatchObject({ tempos, cedo: tempos.length === 1 });
  }
});

test('the landing decides, however late the touch is told', () => {
  const { motor, ambiente, verde } = ateAoVerde();
  motor.tocou(verde - 1);
  expect(motor.ler()).toMatchObject({ fase: 'arming', cedo: true, tempos: [] });

  ambiente.passar(1200);
  const outro = ambiente.agora();
  motor.apareceu(outro + 16);
  ambiente.passar(300);
  motor.tocou(outro + 216);
  motor.tocou(outro + 224); // The second thumb, while the green was still up.
  expect(motor.ler()).toEqual({ fase: 'arming', cedo: false, tempos: [200] });
});

test('a run that was left does nothing more', () => {
  const ambiente = ambienteFalso();
  const motor = correrReacao(3, ambiente);
  motor.comecar();
  // Drops the pending wait, so no green comes up later.
  motor.parar();
  ambiente.passar(10_000);
  expect(motor.ler().fase).toBe('arming');
});
