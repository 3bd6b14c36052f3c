import { availableParallelism } from 'node:os';
import { dirname } from 'node:path';
import { defineConfig } from 'vitest/config';
import base from '../vitest.config.mts';

/** The storms that `npm test` doesn't play, and how many seeds of each one worker plays in a row. */
const TEMPESTADES = [
  { ficheiro: 'data/sync/tempestade.test.ts', de: 5, ate: 200, juntas: 14 },
  { ficheiro: 'drills/multi/tempestade.test.ts', de: 5, ate: 16, juntas: 3 },
  { ficheiro: 'matches/banco/tempestade.test.ts', de: 7, ate: 30, juntas: 6 },
];

/** Each part is a run of its own file, so that the seeds spread over all cores. */
const partes = TEMPESTADES.flatMap(({ ficheiro, de, ate, juntas }) =>
  Array.from({ length: Math.ceil((ate - de + 1) / juntas) }, (_, i) => {
    const primeira = de + i * juntas;
    return { ficheiro, sementes: `${primeira}-${Math.min(primeira + juntas - 1, ate)}` };
  }),
);

export default defineConfig({
  test: {
    maxWorkers: availableParallelism(),
    projects: partes.map(({ ficheiro, sementes }) => ({
      ...base,
      test: {
        ...base.test,
        name: `${dirname(ficheiro)} ${sementes}`,
        include: [ficheiro],
        env: { SEMENTES: sementes },
      },
    })),
  },
});
