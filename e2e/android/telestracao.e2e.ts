/*
 * Takes a clip of four seconds through two whole plays, a jump to a keyframe and the way out, then
 * compares what the phone recorded of its player.
 */
import { expect, test } from './teste.apoio';

test('historias/telestracao: the clip plays again after its end, goes on from a keyframe, and is let go', async ({
  telemovel,
}) => {
  const android = telemovel();
  await android.entrarComo('ana');
  await android.arrancar('/telestracao?id=1');
  await android.ver('0:00,0 / 0:04,0');
  for (const _ of ['plays', 'plays again']) {
    await android.tocar('Correr');
    await android.ver('0:04,0 / 0:04,0');
  }
  await android.tocar('Círculo 1: ir para 0:02,5');
  await android.ver('0:02,5 / 0:04,0');
  await android.tocar('Correr');
  await android.tocar('Voltar');
  await android.sossegar();
  // The second start from 0 proves a rewind, since the player ignores `play` at its end.
  expect(android.feito.filter((f) => f.includes('vídeo'))).toEqual([
    'tocar vídeo desde 0',
    'tocar vídeo desde 0',
    'tocar vídeo desde 2.50025',
    'largar vídeo',
  ]);
});
