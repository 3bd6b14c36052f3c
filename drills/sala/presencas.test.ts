/*
 * Plays whole rooms on several simulated phones, every scenario once over Bluetooth and once
 * through the server. Ana always hosts, and the guests enter with the code read from her state.
 * Time moves through the gym's clock, so each test alternates between letting time pass and
 * looking at lights, rankings or saved rows.
 */
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import { criarGinasio, type Ginasio } from './salas.apoio';

let ginasio: Ginasio;
beforeEach(async () => {
  ginasio = await criarGinasio({ comCanal: true });
});
afterEach(() => ginasio.fechar());

type Convidado = Awaited<ReturnType<Ginasio['jogador']>>;
/**
 * What `reabrir` gives back can't be reopened itself, so the helpers ask only for what both kinds
 * of player have.
 */
type Jogador = Omit<Convidado, 'reabrir'>;
const passar = (ms: number) => ginasio.relogio.correr(ms);
const quantas = (quem: Jogador[]) => quem.map(({ luzes }) => luzes.length);
/**
 * Pairs of best time and number of reactions, sorted so that two phones compare equal whatever the
 * order of their rankings.
 */
const totais = ({ motor }: Jogador) =>
  motor
    .ler()
    .classificacao.map((c) => [c.bestReactionMs, c.totalReactions])
    .sort();
/** Which turn lit, in the order in which they did: each number once when one phone lights at a time. */
const vezes = (quem: Jogador[]) =>
  quem
    .flatMap(({ luzes }) => luzes)
    .sort((a, b) => a.em - b.em)
    .map(({ sequence }) => sequence);
/**
 * The expected result of `vezes`: `ate(3)` is [0, 1, 2], so a skipped turn or one that lit twice
 * fails the comparison.
 */
const ate = (n: number) => Array.from({ length: n }, (_, i) => i);

describe.each(['offline', 'online'] as const)('%s', (ligacao) => {
  async function sala(valor: string, ...nomes: string[]) {
    const ana = await ginasio.jogador('ana');
    await ana.criar({ ligacao, valor });
    const entrar = async (quem: Jogador, escolhas = {}) => {
      await quem.entrar(ana.motor.ler().sala?.code, { ligacao, ...escolhas });
      await passar(500);
    };
    const convidados: Convidado[] = [];
    for (const nome of nomes) {
      const convidado = await ginasio.jogador(nome);
      // Ana reacts in 200 ms, the first guest in 300 and the second in 400, so the best time tells
      // whose line it is in a ranking.
      convidado.reacaoMs = 300 + 100 * convidados.length;
      await entrar(convidado);
      convidados.push(convidado);
    }
    // With a single name the second entry is undefined at run time, whatever the cast says.
    return { ana, convidados: convidados as [Convidado, Convidado], entrar };
  }

  test('who has left the lobby gets no turn', async () => {
    const { ana, convidados } = await sala('10', 'rui', 'eva');
    const [rui, eva] = convidados;
    await rui.fazer(rui.motor.sair);
    await passar(100);
    // Ana herself and Eva remain. Only a Bluetooth host fills this list, so there is nothing to
    // compare online.
    if (ligacao === 'offline') expect(ana.motor.ler().deviceIds).toHaveLength(2);
    await ana.fazer(ana.motor.comecar);
    await passar(30_000);
    // The ten turns are split between the two who stayed.
    expect(quantas([ana, rui, eva])).toEqual([5, 0, 5]);
  });

  test('a clock that is put right in the lobby costs nobody a turn', async () => {
    const { ana, convidados } = await sala('10', 'rui', 'eva');
    const [rui, eva] = convidados;
    await passar(20_000);
    // After 20 seconds together in the lobby the two wall clocks jump apart by four minutes, and
    // the start follows 10 seconds later.
    rui.processo.desvio += 180_000;
    ana.processo.desvio -= 60_000;
    await passar(10_000);
    await ana.fazer(ana.motor.comecar);
    await passar(30_000);
    expect(vezes([ana, rui, eva])).toEqual(ate(10));
  });

  test('the coming turns are dealt anew when somebody comes or leaves, and whoever comes too late is told', async () => {
    const { ana, convidados, entrar } = await sala('18', 'rui');
    const [rui] = convidados;
    const [eva, gil] = [await ginasio.jogador('eva'), await ginasio.jogador('gil')];
    await ana.fazer(ana.motor.comecar);
    while (ana.luzes.length + rui.luzes.length < 3) await passar(100);
    const antes = quantas([ana, rui]);
    await entrar(eva);
    while (vezes([ana, rui, eva]).length < 12) await passar(100);
    // Eva has no entry in `antes`, hence the 0. Nine turns, from the 3rd light to the 12th, make
    // three each if dealt evenly; the check asks for at least two.
    const dadas = quantas([ana, rui, eva]).map((n, i) => n - (antes[i] ?? 0));
    expect(Math.min(...dadas)).toBeGreaterThanOrEqual(2);

    await rui.fazer(rui.motor.sair);
    const doRui = rui.luzes.length;
    // With 17 of 18 turns lit, at most one is left when Gil comes in.
    while (vezes([ana, rui, eva]).length < 17) await passar(100);
    await passar(1000);
    await entrar(gil);
    // `semVez` is set by a timer of 3000 ms, and `entrar` has already let 500 ms pass.
    await passar(3000);
    expect(gil.motor.ler()).toMatchObject({ fase: 'running', semVez: true });
    await passar(10_000);
    // Gil is left out of the list: the other three account for all 18 turns, including those after
    // Rui went.
    expect(vezes([ana, rui, eva])).toEqual(ate(18));
    expect(rui.luzes.length - doRui).toBeLessThanOrEqual(1);
    expect([ana.motor.ler().semVez, eva.motor.ler().semVez]).toEqual([false, false]);
    // Whoever comes in during play ends with the host's totals, reactions from before their
    // arrival included.
    expect(totais(eva)).toEqual(totais(ana));
    expect(totais(gil)).toEqual(totais(ana));
  });

  test('an app that ended during play stores what there was once the room must be over', async () => {
    const { ana, convidados } = await sala('10', 'rui');
    await ana.fazer(ana.motor.comecar);
    // 300 is Rui's best time, so this waits until Ana has counted two of his reactions.
    while (totais(ana).find(([ms]) => ms === 300)?.[1] !== 2) await passar(50);
    const { desvio } = convidados[0].processo;
    const rui = await convidados[0].reabrir();
    // The clock belongs to the phone and not to the app, so the reopened one must keep the same
    // deviation for the stored deadline to fall at the same moment.
    rui.processo.desvio = desvio;
    const guardados = async () => {
      await rui.fazer(() => rui.app.store.guardarAdiadas());
      return rui.ler('SELECT levelId, acertos, pontos FROM resultados');
    };
    expect(await guardados()).toEqual([]);
    await passar(40_000);
    // Two reactions of 300 ms: `pontos` is their rounded mean, not a sum.
    expect(await guardados()).toEqual([{ levelId: '1', acertos: 2, pontos: 300 }]);
  });

  // Rui's phone restarts after two of his five reactions. The same athlete ends with one row of 5;
  // another one leaves the first with a row of 2 and gets a row of 3.
  test.each([
    ['the same athlete', 5, [5]],
    ['another one', 3, [2, 3]],
  ])('after a restart %s has %i reactions', async (quem, acertos, resultados) => {
    const { ana, convidados, entrar } = await sala('10', 'rui');
    const [antigo] = convidados;
    await ana.fazer(ana.motor.comecar);
    while (totais(ana).find(([ms]) => ms === 300)?.[1] !== 2) await passar(50);
    const rui = await antigo.reabrir();
    // A reopened phone starts again with the default of 200 ms, which would make Rui's line look
    // like Ana's.
    rui.reacaoMs = 300;
    // For the same athlete this passes `false`, which adds nothing when spread.
    await entrar(rui, quem === 'another one' && { atleta: { id: 'outro', nome: 'Outro' } });
    await passar(25_000);
    const guardados = async () =>
      (await rui.ler<{ acertos: number }>('SELECT acertos FROM resultados ORDER BY rowid')).map((r) => r.acertos);
    expect(await guardados()).toEqual(resultados);
    // The host counts by participant, so a change of athlete on Rui's phone makes no difference
    // here.
    expect(totais(ana)).toEqual([
      [200, 5],
      [300, 5],
    ]);
    // Rui's own phone leaves out what the earlier athlete tapped: 3 instead of 5 after a change.
    expect(totais(rui)).toEqual([
      [200, 5],
      [300, acertos],
    ]);

    // Back in the room that is over, nothing is stored twice.
    await rui.fazer(rui.motor.sair);
    // No athlete is passed here, so in both cases he returns as the one his phone began with.
    await entrar(rui);
    expect(rui.motor.ler().fase).toBe('finished');
    expect(await guardados()).toEqual(resultados);
  });
});
