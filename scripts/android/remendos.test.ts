/*
 * Checks the mends against the packages that are really installed, reading them from node_modules
 * and writing nothing back. The first test drives remendar over the entries of REMENDOS, the
 * second holds package.json to the same list, and the third runs the mended detector hook with
 * stubs for React and the native module.
 */
import { readFileSync } from 'node:fs';
import { runInNewContext } from 'node:vm';
import { expect, test } from 'vitest';
import { REMENDOS, remendar } from './remendos';

const instalado = (ficheiro: string) => readFileSync(ficheiro, 'utf8');

test.each(REMENDOS)('the installed $ficheiro takes its mend once; a changed one stops the build', (remendo) => {
  const remendado = remendar(instalado(remendo.ficheiro), remendo);
  expect(remendar(remendado, remendo)).toBe(remendado);
  for (const [lugar, novo] of remendo.trocas) {
    // Two pieces mean that the mend stands there exactly once. With it taken out the old place
    // must be gone too, so remendar finds neither and throws; a place put back twice is refused as
    // well.
    expect(remendado.split(novo)).toHaveLength(2);
    expect(remendado.replace(novo, '')).not.toContain(lugar);
    expect(() => remendar(remendado.replace(novo, ''), remendo)).toThrow('has changed');
    expect(() => remendar(remendado.replace(novo, lugar + lugar), remendo)).toThrow('has changed');
  }
});

test('a mended Expo package is built from its source, not taken as it was shipped', () => {
  const { expo } = JSON.parse(readFileSync('package.json', 'utf8'));
  // Several entries lie in expo-image-picker, so the Set below folds them into one name; packages
  // that don't begin with expo- drop out as empty lists.
  const doExpo = REMENDOS.flatMap(({ ficheiro }) => /^node_modules\/(expo-[^/]+)/.exec(ficheiro)?.[1] ?? []);
  expect(expo.autolinking.android.buildFromSource).toEqual([...new Set(doExpo)]);
});

test('a detector is released with its screen, also when it is ready only afterwards', async () => {
  const remendo = REMENDOS.find(({ ficheiro }) => ficheiro.endsWith('.js')) as (typeof REMENDOS)[number];
  // A vm script can't hold import or export, so these are stripped, and the names that they
  // brought in come from the context instead.
  const modulo = remendar(instalado(remendo.ficheiro), remendo).replace(/^(import .*|export \{.*|export )/gm, '');
  const efeitos: (() => undefined | (() => void))[] = [];
  const largados: number[] = [];
  let feitos = 0;
  const usePoseDetection = runInNewContext(`${modulo}\nusePoseDetection`, {
    React: {
      useState: (valor: unknown) => [valor, () => {}],
      useCallback: (funcao: unknown) => funcao,
      useMemo: (fazer: () => unknown) => fazer(),
      useLayoutEffect: () => {},
      useEffect: (efeito: (typeof efeitos)[number]) => efeitos.push(efeito),
    },
    MediapipePosedetection: {
      onResults: () => {},
      onError: () => {},
      createDetector: async () => ++feitos,
      releaseDetector: (qual: number) => largados.push(qual),
    },
    VisionCameraProxy: { initFrameProcessorPlugin: () => ({}) },
    Platform: { select: () => 'no-mirror' },
    Delegate: {},
    useSharedValue: (value: unknown) => ({ value }),
    useRunOnJS: () => {},
    useFrameProcessor: () => {},
    console: { log: () => {}, error: console.error },
  });
  usePoseDetection({}, 'LIVE_STREAM', 'modelo');
  const abrir = () => efeitos.map((efeito) => efeito());
  const fechar = (abertos: ReturnType<typeof abrir>) => {
    for (const largar of abertos) largar?.();
  };

  // Closed in the same turn, before the promise of detector 1 has settled: its release can only
  // come from the code that runs once it is ready.
  fechar(abrir());
  await new Promise(setImmediate);
  expect(largados).toEqual([1]);

  // Here detector 2 is ready before the closing, so nothing more is released until the cleanup
  // does it.
  const abertos = abrir();
  await new Promise(setImmediate);
  expect(largados).toEqual([1]);
  fechar(abertos);
  expect(largados).toEqual([1, 2]);
});
