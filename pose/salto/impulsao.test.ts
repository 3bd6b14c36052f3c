/*
 * Checks the estimate with made-up hip samples, and the recording with a channel and a faked
 * clock. Each row of the table changes a few parameters of the sample generator to reach one rule
 * of estimarImpulsao, such as the least number of samples or of shoulder readings.
 */
import { expect, test, vi } from 'vitest';
import { createChannel } from '../camara/PoseChannel';
import { gravarSalto } from './gravarSalto';
import { type AmostraDeAnca, estimarImpulsao } from './impulsao';

/** Five samples at rest, the last at 800 ms exactly, then a crouch and a jump to `pico`. */
function salto({ pico = 0.45, passoMs = 200, quantas = 40, comTorso = 5, torso = 0.25 } = {}): AmostraDeAnca[] {
  // The first five have a median of 0.6, so a peak of 0.45 is a rise of 0.15. With a torso of 0.25
  // for 50 cm, that makes 0.15 × 200 = 30 cm.
  const alturas = [0.6, 0.602, 0.598, 0.601, 0.599, 0.7, 0.7, pico];
  // After the rest the torso is 0.1, which would spoil the scale if those samples were counted.
  return Array.from({ length: quantas }, (_, i) => ({
    t: 5000 + i * passoMs,
    y: alturas[i] ?? 0.65,
    torso: i < comTorso ? torso : i < 5 ? null : 0.1,
  }));
}

// Steps of 201 ms put the fifth sample at 804 ms, outside the window of rest.
test.each<[string, AmostraDeAnca[], number | null, number | null, string | null]>([
  ['a calibrated jump', salto(), 50, 30, null],
  ['one decimal', salto({ quantas: 10, comTorso: 3 }), 48.6, 29.2, null],
  ['no calibration', salto(), null, null, null],
  ['nine samples', salto({ quantas: 9 }), 50, null, 'Poucas amostras'],
  ['four samples at rest', salto({ passoMs: 201 }), 50, null, 'Sem janela de repouso'],
  ['hardly a jump keeps its height', salto({ pico: 0.585 }), 50, 3, 'não parece um salto'],
  ['shoulders seen only twice at rest', salto({ comTorso: 2 }), 50, null, 'instáveis'],
  ['a torso without length', salto({ torso: 0 }), 50, null, 'instáveis'],
  ['no jump and no shoulders', salto({ pico: 0.585, comTorso: 0 }), 50, null, 'não parece um salto'],
])('%s', (_, amostras, torsoCm, alturaCm, motivo) => {
  expect(estimarImpulsao(amostras, torsoCm)).toMatchObject({
    alturaCm,
    fiavel: !motivo,
    motivo: motivo && expect.stringContaining(motivo),
  });
});

test('a recording samples only frames with both hips, and a cancelled one reports nothing', () => {
  vi.useFakeTimers({ now: 0 });
  const channel = createChannel();
  const [terminou, cancelada] = [vi.fn(), vi.fn()];
  gravarSalto(channel, terminou);
  gravarSalto(channel, cancelada)();
  const p = (y: number, score = 1) => ({ x: 0.5, y, score });
  // The hips average 0.625, which is 0.375 below the shoulders. A weak hip drops its frame; a weak
  // shoulder costs only the torso.
  const corpo = { leftShoulder: p(0.25), rightShoulder: p(0.25), leftHip: p(0.5), rightHip: p(0.75) };
  for (const frame of [corpo, { ...corpo, leftHip: p(0.5, 0.39) }, { ...corpo, rightShoulder: p(0.25, 0.39) }]) {
    channel.push(frame, [], 0);
    vi.advanceTimersByTime(1000);
  }
  expect(terminou).not.toHaveBeenCalled();
  // This reaches the four seconds, so the frame pushed next must not count.
  vi.advanceTimersByTime(1000);
  channel.push(corpo, [], 0);
  vi.useRealTimers();
  expect(terminou).toHaveBeenCalledExactlyOnceWith([
    { t: 0, y: 0.625, torso: 0.375 },
    { t: 2000, y: 0.625, torso: null },
  ]);
  expect(cancelada).not.toHaveBeenCalled();
});
