import { afterEach, expect, test, vi } from 'vitest';
import { DIFFICULTY_LEVELS, type TargetGridLevel } from '@/drills';
import { ambienteFalso } from '@/drills/motor/ambiente.apoio';
import { gridNxM } from '../camara/zonas';
import { correrAlvos, type Prova } from './correrAlvos';
import { spawnTargets } from './spawnTargets';

afterEach(() => void vi.useRealTimers());

const nivel = (id: string) => DIFFICULTY_LEVELS.find((n) => n.id === id) as TargetGridLevel;
/** A place for the hand in some zones of the beginners' grid, which has three rows and two columns. */
const MAO = { r0c0: { x: 0.2, y: 0.1 }, r0c1: { x: 0.7, y: 0.1 }, r2c1: { x: 0.7, y: 0.9 } };
const CONTAGEM_MS = 2750;

function correr(prova: Partial<Prova>, ...sortes: number[]) {
  const ambiente = ambienteFalso(...sortes);
  const sons: string[] = [];
  const motor = correrAlvos(
    { nivel: nivel('iniciante'), speed: 2, targetMode: 'temporizado', duracaoMs: null, ...prova },
    (som) => sons.push(som),
    ambiente,
  );
  motor.comecar();
  return { ...motor, sons, passar: ambiente.passar, acesos: () => motor.ler().targets.map((t) => `${t.id} ${t.kind}`) };
}

test('the run begins after 3, 2, 1 and GO, and nothing scores before', () => {
  const { passar, ler, ver, sons } = correr({});
  const vistos = [699, 1, 700, 700, 649].map((ms) => {
    passar(ms);
    ver([MAO.r0c0]);
    return ler().numero;
  });
  expect(vistos).toEqual([3, 2, 1, 0, 0]);
  expect(ler()).toMatchObject({ fase: 'countdown', targets: [], pontos: 0 });
  passar(1);
  expect(ler()).toMatchObject({ fase: 'running', segundos: null });
  expect(sons).toEqual(['tick', 'tick', 'tick', 'go']);
});

test('a timed target scores once, stays lit until its window ends, and may come again', () => {
  const { passar, ler, ver, acesos, sons } = correr({}, 0.5, 0, 0.1, 0, 0.1, 0);
  passar(CONTAGEM_MS + 465);
  ver([MAO.r0c1, { x: -0.1, y: 0.1 }]);
  expect(ler().pontos).toBe(0);
  ver([MAO.r0c0, MAO.r0c0]);
  passar(2324 - 465);
  ver([MAO.r0c0]);
  expect([ler().pontos, acesos()]).toEqual([140, ['r0c0 green']]);
  for (const ms of [1, 2325]) {
    passar(ms);
    expect(acesos()).toEqual(['r0c0 red']);
    ver([MAO.r0c0]);
  }
  expect(ler()).toMatchObject({ pontos: -10, verdes: 1, vermelhos: 2 });
  expect(sons.slice(4)).toEqual(['green', 'red', 'red']);
});

test('a sequential green waits, and brings the next, which the other hand of that frame does not hit', () => {
  const { passar, ler, ver, acesos } = correr({ targetMode: 'sequencial' }, 0, 0.99);
  passar(CONTAGEM_MS + 4000);
  ver([MAO.r0c0, MAO.r2c1]);
  expect([ler().pontos, acesos()]).toEqual([100, ['r2c1 green']]);
  ver([MAO.r2c1]);
  expect(ler()).toMatchObject({ pontos: 250, verdes: 2 });
});

test('a hand that rests on a red costs once in each set', () => {
  const { passar, ler, ver, acesos } = correr({ targetMode: 'sequencialVermelhos' });
  passar(CONTAGEM_MS);
  expect(acesos()).toEqual(['r0c0 green', 'r0c1 red']);
  for (const maos of [[MAO.r0c1], [MAO.r0c1], [MAO.r0c1, MAO.r0c0], [MAO.r0c1]]) ver(maos);
  expect(ler()).toMatchObject({ pontos: 0, verdes: 1, vermelhos: 2 });
});

test.each(Object.entries({ iniciante: 1, base: 2, avancado: 3, elite: 4, extreme: 4, god: 4 }))(
  'at the level %s a green has %i reds, each in a zone of its own',
  (id, vermelhos) => {
    const { rows, cols, redRatio } = nivel(id);
    for (const sorte of [0, 0.5, 0.999]) {
      const alvos = spawnTargets('sequencialVermelhos', gridNxM(rows, cols), redRatio, () => sorte);
      expect(alvos.map(({ kind }) => kind)).toEqual(['green', ...Array(vermelhos).fill('red')]);
      expect(new Set(alvos.map((alvo) => alvo.id)).size).toBe(vermelhos + 1);
    }
  },
);

test('the clock ends a timed run, and neither Stop nor a frame changes it afterwards', () => {
  const { passar, ler, ver, terminar } = correr({ duracaoMs: 30_000 });
  passar(CONTAGEM_MS);
  expect(ler().segundos).toBe(30);
  passar(29_999);
  expect(ler()).toMatchObject({ fase: 'running', segundos: 1 });
  passar(1);
  const fim = ler();
  expect(fim).toMatchObject({ fase: 'done', targets: [] });
  terminar();
  ver([MAO.r0c0]);
  expect(ler()).toBe(fim);
  expect(vi.getTimerCount()).toBe(0);
});

test.each([100, CONTAGEM_MS + 100])('a run that is left after %i ms never ends', (ms) => {
  const { passar, ler, parar } = correr({ duracaoMs: 30_000 });
  passar(ms);
  parar();
  const deixada = ler();
  passar(60_000);
  expect(ler()).toBe(deixada);
});

test('a change of grid leaves no target in a zone that is gone', () => {
  const { passar, mudarNivel, acesos } = correr({ nivel: nivel('god'), targetMode: 'sequencial' }, 0.999, 0.999);
  passar(CONTAGEM_MS);
  expect(acesos()).toEqual(['r4c11 green']);
  mudarNivel(nivel('extreme'));
  expect(acesos()).toEqual(['r5c4 green']);
});
