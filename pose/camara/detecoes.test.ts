/*
 * Follows detector reports through `ligarAoCanal` into a channel, and checks what a screen would
 * then read from it. The geometry comes from the real `imagemNaVista`, so mirroring and cropping
 * are tested together with the naming of points. The last test drives a channel from the mock
 * instead, on fake timers.
 */
import { expect, test, vi } from 'vitest';
import type { Marcos } from '@/platform/camara.tipos';
import { imagemNaVista } from '@/platform/imagemNaVista';
import { ligarAoCanal } from './detecoes';
import { iniciarMock } from './iniciarMock';
import { createChannel, medirVista } from './PoseChannel';

/** A picture of 4:3 in a square view: an eighth is cropped at each side. */
function camara() {
  const channel = createChannel();
  const ligacao = ligarAoCanal(channel);
  // Covering 300 by 300 scales the picture by 0.625 to 400 by 300, which leaves 50 pixels out of
  // sight at each side. The wrist's 0.3125 thus falls at 125 - 50 = 75, and mirrored at 225, or
  // 0.75 of the view.
  const naVista = imagemNaVista({ w: 640, h: 480 }, { w: 300, h: 300 }, 'cover');
  const medir = () => medirVista(channel, { width: 300, height: 300 });
  const ver = (marcos: Marcos, inferenceMs?: number) => ligacao.aoDetetar({ marcos, inferenceMs, naVista });
  return { channel, ligacao, medir, ver };
}

/**
 * Index 27 has no name in `INDICES`, so it should reach `allPoints` but not the frame, even out of
 * view and with no visibility.
 */
const PESSOA = Object.assign(Array(33).fill(null), {
  0: { x: 0.5, y: 0.25 },
  16: { x: 0.3125, y: 0.5, visibility: 0.7 },
  27: { x: 0.875, y: 1.25, visibility: 0 },
});

test('landmarks arrive mirrored and cropped, under their names, without those that the model left out', () => {
  const { channel, medir, ver } = camara();
  medir();
  ver(PESSOA);
  const [nose, rightWrist] = [
    { x: 0.5, y: 0.25, score: 1 },
    { x: 0.75, y: 0.5, score: 0.7 },
  ];
  expect(channel.frame).toStrictEqual({ nose, rightWrist });
  expect(channel.allPoints).toEqual([nose, rightWrist, { x: 0, y: 1.25, score: 0 }]);
});

test('on its side every point is reflected, until the phone is upright again', () => {
  const { channel, ligacao, medir, ver } = camara();
  medir();
  ligacao.aoRodar({ previewOrientation: 'landscape-left' });
  // A report without a preview orientation must not stand the phone upright again.
  ligacao.aoRodar({ outputOrientation: 'portrait' });
  ver(PESSOA);
  expect(channel.frame).toMatchObject({ nose: { x: 0.5, y: 0.75 }, rightWrist: { x: 0.25, y: 0.5 } });
  expect(channel.status).toMatchObject({ previewOrientation: 'landscape-left', outputOrientation: 'portrait' });
  ligacao.aoRodar({ previewOrientation: 'portrait' });
  ver(PESSOA);
  expect(channel.frame?.rightWrist?.x).toBe(0.75);
});

test('nothing is pushed before the view has a size or without a person, but any result clears the error', () => {
  const { channel, ligacao, medir, ver } = camara();
  const ouvidos: string[] = [];
  const largar = channel.subscribe(() => ouvidos.push(`a${channel.frameCount}`));
  channel.subscribe(() => ouvidos.push(`b${channel.metrics.inferenceMs}`));
  // Had this one been counted, the average would start from 99 rather than 20.
  ver(PESSOA, 99);
  expect(channel.frame).toBeUndefined();

  medir();
  ver(PESSOA, 20);
  const { frame } = channel;
  ligacao.aoFalhar({ code: 1, message: 'sem GPU' });
  expect(channel.status.error).toBe('1: sem GPU');
  ver([], 99);
  expect(channel.status.error).toBeUndefined();
  expect(channel.frame).toBe(frame);

  largar();
  ver(PESSOA, 10);
  // The first time is taken as it is, the next is smoothed: 0.8 * 20 + 0.2 * 10 = 18. Only `b`
  // hears the second push, as `a` has left.
  expect(ouvidos).toEqual(['a1', 'b20', 'b18']);
});

test('the mock circles clockwise from the right until it is stopped', () => {
  vi.useFakeTimers();
  const channel = createChannel();
  const parar = iniciarMock(channel);
  vi.advanceTimersByTime(33);
  expect(channel.frame?.rightWrist?.x).toBeCloseTo(0.85);
  vi.advanceTimersByTime(47 * 33);
  parar();
  vi.advanceTimersByTime(1000);
  vi.useRealTimers();
  // Below the centre, since y grows downwards: that makes the turn clockwise.
  expect(channel.frame?.rightWrist?.y).toBeCloseTo(0.85);
  expect(channel.frameCount).toBe(48);
});
