/*
 * Checks the whole table of goalkeeper drawings as data: its order and planned counts, what
 * `comMovimento` makes of it, and the geometry inside each step and between steps. The table is
 * read directly for the plan, the arrow starts and the continuity of steps, and through
 * `comMovimento` for captions and spacing, so the frames added for motion must be legible too. The
 * geometric checks flatten drawings into labelled steps with `passosDe`, gather messages, and
 * expect an empty list. The expected ids and counts are written by hand, so adding, removing or
 * reordering a drawing, or giving it another step, means changing them here as well.
 */
import { expect, test } from 'vitest';
import { depoisDasSetas, distancia, JOGADORES, parados, setasSoltas } from '../diagrama/conferir.apoio';
import type { Diagrama } from '../diagrama/diagrama';
import type { Elemento } from '../diagrama/elementos';
import { comMovimento, eSeta } from '../diagrama/movimento';
import { DESENHOS_GR } from './desenhosGr';

/**
 * Builds full keys from a family and its numbers: `id('aq', 1, 2)` gives `base-aq-1` and
 * `base-aq-2`, in the order given.
 */
const id = (familia: string, ...numeros: number[]) => numeros.map((n) => `base-${familia}-${n}`);
/**
 * Counts from 1 up to and including `n`, so `ate(3)` is 1, 2, 3. A later stretch is cut with
 * `slice`: `ate(26).slice(14)` is 15 to 26.
 */
const ate = (n: number) => Array.from({ length: n }, (_, i) => i + 1);

/**
 * Tallies equal values: `quadrado`, `area`, `quadrado` become `{ area: 1, quadrado: 2 }`. Numbers
 * turn into string keys, which still match the numeric keys written in the expected objects.
 */
const contar = (valores: (string | number)[]) =>
  Object.fromEntries([...new Set(valores)].sort().map((v) => [v, valores.filter((outro) => outro === v).length]));

/**
 * The least distance between the centres of two players, in drawing units; exactly 1.3 still
 * passes. It also decides which players are near enough to a ball for their distance from it to be
 * judged.
 */
const DISCO = 1.3;
/**
 * Captions change from step to step, and an id belongs to one element of one step, so both are
 * dropped before two steps are compared. What is left is the kind, place and other properties of
 * each element, in order.
 */
const semNotas = (passo: Elemento[]) => passo.filter((e) => e.t !== 'text').map(({ id: _, ...e }) => e);

test('the drawings stand in the order of the catalogue, in the numbers and frames planned for each family', () => {
  // Keys of this form keep the order in which they were written, so this comparison of arrays
  // fails on a moved entry as well as on a missing or extra one. The gaps in the numbers are part
  // of the plan: `aq` goes from 2 to 5.
  expect(Object.keys(DESENHOS_GR)).toEqual([
    ...id('aq', 1, 2, 5, 6, 7),
    ...id('tec', ...ate(13)),
    ...id('ag', ...ate(8)),
    ...id('pli', 1, 2, 3, 5),
    ...id('mob', 1, 2, 6, 7, 8, 9),
    ...id('esp', ...ate(10)),
  ]);
  // Returns two tallies for a family: drawings by template, then drawings by number of steps. Both
  // must add up to the size of the family, as with `aq`: 5 `quadrado`, and 2 of one step plus 3 of
  // two.
  const resumo = (familia: string) => {
    // The closing hyphen in the prefix keeps a family from also catching another whose name merely
    // begins with the same letters.
    const desenhos = Object.entries(DESENHOS_GR).flatMap(([k, d]) => (k.startsWith(`base-${familia}-`) ? [d] : []));
    return [contar(desenhos.map((d) => d.template)), contar(desenhos.map((d) => d.steps.length))];
  };
  expect(resumo('aq')).toEqual([{ quadrado: 5 }, { 1: 2, 2: 3 }]);
  expect(resumo('tec')).toEqual([
    { area: 12, meio: 1 },
    { 1: 9, 2: 3, 3: 1 },
  ]);
  expect(resumo('ag')).toEqual([
    { area: 5, quadrado: 3 },
    { 1: 5, 2: 1, 3: 2 },
  ]);
  expect(resumo('pli')).toEqual([
    { area: 1, quadrado: 3 },
    { 1: 2, 2: 2 },
  ]);
  expect(resumo('mob')).toEqual([
    { meio: 1, quadrado: 5 },
    { 1: 4, 2: 2 },
  ]);
  expect(resumo('esp')).toEqual([
    { area: 6, canto: 1, meio: 3 },
    { 1: 8, 2: 1, 3: 1 },
  ]);

  // The version is read from each finished diagram, since the entries in the table don't state
  // one. A drawing that gains or loses an element which changes its version therefore shows up
  // here.
  const comMaterial = Object.entries(DESENHOS_GR).flatMap(([k, d]) => (d.v === 4 ? [k] : []));
  expect(comMaterial).toEqual([
    ...id('aq', 6),
    ...id('tec', 2, 8),
    ...id('ag', 6, 7, 8),
    ...id('pli', 1),
    ...id('esp', 5),
  ]);
});

test('in motion the drawings of one step take two to four', () => {
  const deUmPasso = Object.entries(DESENHOS_GR).filter(([, d]) => d.steps.length === 1);
  // The counts add up to 30, which is the number of drawings of one step in the family tallies
  // above: 2 + 9 + 5 + 2 + 4 + 8.
  expect(contar(deUmPasso.map(([, d]) => comMovimento(d).steps.length))).toEqual({ 2: 21, 3: 8, 4: 1 });
  // This is the single drawing counted under 4 in the line above. It chains a shot, a pass and a
  // second shot, with runs between them. The cast to `never` only satisfies the type of the
  // parameter; a mistyped key would still reach the call as undefined.
  expect(comMovimento(DESENHOS_GR['base-esp-8'] as never).steps).toHaveLength(4);

  const pressao = comMovimento(DESENHOS_GR['base-tec-6'] as never);
  // The drawing lists ten objects (1 to 10), three arrows (11 to 13) and a caption (14). The first
  // frame keeps the objects, then the caption, then the first two arrows. The second has twelve
  // new ids, for ten objects, the caption and the remaining arrow; the third has eleven, with no
  // arrow left. Ids run on across frames and are not reused.
  expect(pressao.steps.map((passo) => passo.map((e) => e.id))).toEqual([
    [...ate(10), 14, 11, 12],
    ate(26).slice(14),
    ate(37).slice(26),
  ]);
});

/**
 * Lays the steps of many drawings end to end, each with a label counted from 1, such as
 * `base-ag-4, step 2`, so that a failure names its place.
 */
const passosDe = (desenhos: Iterable<[string, Diagrama]>) =>
  [...desenhos].flatMap(([nome, d]) => d.steps.map((passo, i) => ({ onde: `${nome}, step ${i + 1}`, passo })));

test('every arrow starts at what it moves, where that is after the arrows before it', () => {
  // Later arrows count from where earlier ones ended: in `base-esp-8` the shot ends at (-1.8, 1.2)
  // and the pass that follows starts at that same point, not where the ball was first drawn. A
  // dribble starts at the ball, with its player a little apart: in `base-esp-1` they are about
  // 0.72 from each other, under the 0.75 given here.
  const falhas = passosDe(Object.entries(DESENHOS_GR)).flatMap(({ onde, passo }) =>
    setasSoltas(passo, { corrida: 0, bola: 0, condutor: 0.75 }).map((seta) => `${onde}: ${seta.t} ${seta.id}`),
  );
  // Comparing the gathered list with an empty one reports every loose arrow in one run instead of
  // stopping at the first.
  expect(falhas).toEqual([]);
});

test('each step goes on from the one before', () => {
  for (const [nome, { steps }] of Object.entries(DESENHOS_GR))
    steps.slice(1).forEach((passo, i) => {
      // The callback's `i` counts from the second step, so `steps[i]` is the step before `passo`
      // and the label needs `i + 2`.
      const antes = depoisDasSetas(steps[i] ?? []);
      // In `base-ag-4` the first run ends at (0, 8), so the second step must draw that player at
      // (0, 8). Objects without an arrow must be repeated unchanged. The two arrays are compared
      // in order, so a step that lists the right objects in another sequence can fail too.
      expect(semNotas(parados(passo)), `${nome}, step ${i + 2}`).toEqual(semNotas(antes));
    });
});

test('every step has a short caption, and players stand clear of each other and of their balls', () => {
  // Motion is applied first, so the positions halfway through a drawing are checked for overlaps
  // as well as those written in the table.
  const animados = Object.entries(DESENHOS_GR).map(([nome, d]): [string, Diagrama] => [nome, comMovimento(d)]);
  const falhas = passosDe(animados).flatMap(({ onde, passo }) => {
    const notas = passo.filter((e) => e.t === 'text').map((e) => e.lbl ?? '');
    const jogadores = passo.filter((e) => JOGADORES.includes(e.t));
    // Taking only the players after `i` compares each pair once and never a player with itself.
    const encostados = jogadores.some((p, i) => jogadores.slice(i + 1).some((q) => distancia(p, q) < DISCO));
    // Only a ball at the exact start of an arrow is judged, that is, one about to be played. A
    // ball lying idle in the step may be anywhere.
    const bolas = passo.filter((e) => e.t === 'ball' && passo.some((s) => eSeta(s) && distancia(s, e) === 0));
    // Only the coach has an upper limit. At 0.6 from the ball he passes; at 0.9 he fails, while
    // another player at 0.9 is fine.
    const longe = (p: Elemento, bola: Elemento) => p.t === 'coach' && distancia(p, bola) > 0.75;
    // Players at 1.3 or more from the ball are left out, so a distant coach isn't blamed for
    // somebody else's ball. Within that range, less than 0.4 is too close for anyone, and the
    // coach must also be no further than 0.75.
    const malPostas = bolas.some((bola) =>
      jogadores.some((p) => distancia(p, bola) < DISCO && (distancia(p, bola) < 0.4 || longe(p, bola))),
    );
    // The length is tested first because `every` is true for an empty list, and a step with no
    // text must fail. Each text, colour labels included, needs 4 to 41 characters on one line:
    // `azul` has exactly 4 and the caption of `base-tec-6` exactly 41. A text without a label
    // becomes an empty string and fails.
    return [
      ...(notas.length && notas.every((nota) => /^.{4,41}$/u.test(nota)) ? [] : [`${onde}: caption`]),
      ...(encostados ? [`${onde}: players on top of each other`] : []),
      ...(malPostas ? [`${onde}: a ball under a player or out of the coach's reach`] : []),
    ];
  });
  expect(falhas).toEqual([]);
});
