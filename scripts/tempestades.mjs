// Plays the storms that `npm test` doesn't, all at once. Their seeds are spread over the cores, since a run of a test
// file keeps only one of them busy, but not thinly: to start a run takes as long as ten of the sync's seeds.
import { availableParallelism } from 'node:os';
import { juntos, testes } from './passos.mjs';

const nucleos = availableParallelism();
const TEMPESTADES = [
  { ficheiro: 'data/sync/tempestade.test.ts', de: 5, ate: 200, partes: Math.ceil(nucleos / 2) },
  { ficheiro: 'drills/multi/tempestade.test.ts', de: 5, ate: 16, partes: Math.ceil(nucleos / 4) },
  { ficheiro: 'matches/banco/tempestade.test.ts', de: 7, ate: 30, partes: Math.ceil(nucleos / 4) },
  { ficheiro: 'matches/banco/tempestadeADois.test.ts', de: 7, ate: 30, partes: Math.ceil(nucleos / 4) },
  { ficheiro: 'board/guardar/tempestade.test.ts', de: 2, ate: 20, partes: Math.ceil(nucleos / 4) },
];

function* emPartes({ de, ate, partes }) {
  const cada = Math.ceil((ate - de + 1) / partes);
  for (let primeira = de; primeira <= ate; primeira += cada) yield `${primeira}-${Math.min(primeira + cada - 1, ate)}`;
}

await juntos(
  ...TEMPESTADES.flatMap((tempestade) =>
    [...emPartes(tempestade)].map((SEMENTES) =>
      testes(`${tempestade.ficheiro}, seeds ${SEMENTES}`, 'vitest', [tempestade.ficheiro], {
        ambiente: { SEMENTES },
        aoLado: true,
      }),
    ),
  ),
);
