import { expect, onTestFinished, test, vi } from 'vitest';
import { DIA_MS } from '../amostra/amostra';
import { criarServidor } from '../servidor';

test('clips and stills are erased when their time is over, without anybody asking for them', async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  let dias = 0;
  const { db, parar } = await criarServidor({ relogio: () => Date.now() + dias * DIA_MS });
  onTestFinished(() => parar().finally(vi.useRealTimers));
  const ficamAos = (quantos: number) => {
    dias = quantos;
    vi.advanceTimersByTime(60_000);
    return db.first(
      `SELECT EXISTS (SELECT 1 FROM clipes) AS clipes, EXISTS (SELECT 1 FROM fotogramas) AS fotogramas,
         EXISTS (SELECT 1 FROM telestracoes) AS marcas`,
    );
  };

  expect(await ficamAos(27)).toEqual({ clipes: 1, fotogramas: 1, marcas: 1 });
  expect(await ficamAos(30)).toEqual({ clipes: 0, fotogramas: 1, marcas: 1 });
  expect(await ficamAos(185)).toEqual({ clipes: 0, fotogramas: 0, marcas: 1 });
});
