/*
 * Replays lights and taps against the judge on a simulated timeline, to pin which taps count as
 * reactions and which are refused. Reactions are measured from the frame that showed the light,
 * not from the order to light it.
 */
import { expect, test } from 'vitest';
import { criarJuiz } from './criarJuiz';

/** Each light is put up at its instant, seen 10 ms later, and told of after another 30. */
function jogar(luzes: readonly number[], toques: readonly number[]) {
  const reacoes: number[] = [];
  let recusas = 0;
  let vista = 0;
  const juiz = criarJuiz(
    (instante) => reacoes.push(instante - vista),
    () => recusas++,
  );
  const passos = [
    ...luzes.map((em) => [em, juiz.acendeu] as const),
    ...luzes.map((em) => {
      const mostrar = () => {
        vista = em + 10;
        juiz.apareceu(vista);
      };
      return [em + 40, mostrar] as const;
    }),
    // The app hears of a finger later than it lands.
    ...toques.map((em) => [em + 5, () => juiz.tocou(em)] as const),
  ];
  // Sorting is stable, so at equal times a light's steps run before a tap is heard.
  for (const [, passo] of passos.sort(([a], [b]) => a - b)) passo();
  return { reacoes, recusas };
}

// The light of 1000 is seen at 1010, so 1110 is exactly 100 ms and counts, while 1109 is refused.
// A touch at 760, 250 ms before that frame, spoils the next tap; one at 759 doesn't.
test.each<[string, number[], number[], number]>([
  ['an honest tap', [1210], [200], 0],
  ['a tap sooner than anybody reacts leaves the light up', [1109, 1300], [290], 1],
  ['the earliest that counts', [1110], [100], 0],
  ['a touch shortly before the light, and again too soon', [760, 1200, 1400], [], 2],
  ['a touch shortly before the light, then a pause', [760, 1200, 1450], [440], 1],
  ['a touch that lands before the first frame', [1005, 1215], [], 2],
  ['a touch in the dark long before', [759, 1210], [200], 0],
])('%s', (_, toques, reacoes, recusas) => {
  expect(jogar([1000], toques)).toEqual({ reacoes, recusas });
});

test('who answers a light when the next one is up already hears that', () => {
  const tardes: boolean[] = [];
  const juiz = criarJuiz(
    () => {},
    (tarde) => tardes.push(tarde),
  );
  for (const em of [1000, 1280]) {
    juiz.acendeu();
    juiz.apareceu(em + 10);
  }
  // Only 10 ms after the second frame, but 290 after the first, which is still unanswered: refused
  // as late. The tap at 1390 is exactly 100 ms after the second and isn't refused.
  juiz.tocou(1300);
  juiz.tocou(1390);
  juiz.acendeu();
  juiz.apareceu(3000);
  juiz.tocou(3400);
  juiz.acendeu();
  juiz.apareceu(5000);
  juiz.tocou(5050);
  expect(tardes).toEqual([true, false]);
});

test('no steady rhythm is quicker than 300 ms on average', () => {
  // 2203 shares no factor with the rhythms tried, so the lights drift through each rhythm instead
  // of meeting it at one fixed point.
  const luzes = Array.from({ length: 200 }, (_, i) => 1000 + i * 2203);
  for (let ritmo = 30; ritmo <= 1000; ritmo += 10) {
    const toques = Array.from({ length: Math.floor(442_000 / ritmo) }, (_, i) => i * ritmo);
    const { reacoes } = jogar(luzes, toques);
    // The rhythm is in the comparison so that a failure names it.
    if (ritmo < 250) expect([ritmo, reacoes]).toEqual([ritmo, []]);
    else expect(reacoes.reduce((soma, ms) => soma + ms, 0) / reacoes.length).toBeGreaterThan(300);
  }
});
