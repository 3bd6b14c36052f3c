/*
 * Tests `criarExecucao` against a fake store held in memory, whose writes stay pending until a
 * test ends them. That makes it possible to take readings before, during and after a write and
 * hand them to `receber` in any order. Most checks compare what the screen would show,
 * `execucao.ver()`, with what was stored, `base`. The later tests cover what marking a session as
 * done writes when the squad is known, when it isn't, and when it becomes known afterwards.
 */
import { expect, test, vi } from 'vitest';
import { marcar } from '@/data/presencas';
import type { SessionInstance, SessionInstanceItem } from '@/data/tipos';
import { estadoDePresenca } from '../presencas';
import { agora, criarExecucao, type Execucao } from './criarExecucao';

const PLANTEL = ['A', 'B', 'C'];

/** A store whose writes end when the test says so. */
function abrir(mudanca: Partial<SessionInstance> = {}, porAcertar = false) {
  const sessao = { id: 's', targetType: 'group', presencas: [], ausencias: {}, status: 'planeada', ...mudanca };
  // Stands for the store's contents. Writes replace `sessao` and `itens` rather than change them
  // in place, so a reading taken earlier keeps its old values.
  const base = { sessao, itens: [{ id: 'i', done: 'nao', cargaKg: null } as SessionInstanceItem] } as Execucao;
  const emCurso: ((falha: boolean) => void)[] = [];
  // The effect is worked out when the write ends, not when it is called, so each write builds on
  // what the ones before it stored. A failed write leaves `base` untouched.
  const gravar = (efeito: () => Partial<Execucao>) =>
    new Promise<void>((feito, falhou) =>
      emCurso.push((falha) => (falha ? falhou(new Error('disco cheio')) : feito(void Object.assign(base, efeito())))),
    );
  // Each call takes a new `agora()`, so readings are ordered by when they were asked for, whenever
  // they are delivered.
  const ler = () => ({ ...base, pedidaEm: agora(), porAcertar });
  const aoFalhar = vi.fn();
  const deixado = vi.fn();
  const execucao = criarExecucao(ler(), {
    sessao: (_, { marcas, plantel, ...campos }) =>
      gravar(() => ({ sessao: { ...base.sessao, ...campos, ...marcar(base.sessao, { marcas, plantel }) } })),
    item: (_, campos) => gravar(() => ({ itens: base.itens.map((item) => ({ ...item, ...campos })) })),
    porAcertar: deixado,
    aoFalhar,
  });
  // Ends all pending writes in call order. The await lets the handlers in `editar` run first, so
  // on return each edit has its `gravadaEm` or has been dropped.
  async function acabar(falha = false) {
    for (const escrita of emCurso.splice(0)) escrita(falha);
    await Promise.resolve();
  }
  const estados = (de = execucao.ver()) => PLANTEL.map((id) => estadoDePresenca(de.sessao, id)).join(' ');
  return { execucao, base, ler, acabar, aoFalhar, deixado, estados };
}

test('each tap starts from the one before, and no reading from before its write takes it back', async () => {
  const { execucao, base, ler, acabar, estados } = abrir();
  const antesDeTudo = ler();
  for (const id of ['A', 'A', 'B']) execucao.togglePresenca(id, PLANTEL);
  execucao.patchItem('i', { cargaKg: 7.5 });
  const duranteAEscrita = ler();
  // This reading is newer than the first, so it is accepted, but the four edits are still
  // unwritten (`gravadaEm` is Infinity) and are laid over it again. A had two taps, present to
  // `falta` to `justificada`; B had one; C shows as present by default.
  execucao.receber(antesDeTudo);
  expect(estados()).toBe('justificada falta presente');

  await acabar();
  // Asked for before the writes ended, so it lacks them. Their `gravadaEm` is later than its
  // `pedidaEm`, which keeps the edits on top, and the next tap moves A on from `justificada` to
  // `dispensado`.
  execucao.receber(duranteAEscrita);
  execucao.togglePresenca('A', PLANTEL);
  execucao.patchItem('i', { done: 'sim' });
  await acabar();
  for (const onde of [execucao.ver(), base]) {
    expect(estados(onde)).toBe('dispensado falta presente');
    expect(onde.itens).toMatchObject([{ cargaKg: 7.5, done: 'sim' }]);
  }
});

test('what another phone changed afterwards shows, and a reading that was overtaken does not', async () => {
  const { execucao, base, ler, acabar, estados } = abrir();
  execucao.togglePresenca('A', PLANTEL);
  await acabar();
  const ultrapassada = ler();
  base.sessao = { ...base.sessao, presencas: ['A', 'B'], ausencias: { C: 'dispensado' } };
  // Asked for after A's write, so that edit is dropped and the other phone's values show. The
  // reading delivered next has a lower `pedidaEm` and is ignored.
  execucao.receber(ler());
  execucao.receber(ultrapassada);
  expect(estados()).toBe('presente presente dispensado');
});

test('a write that fails is told, and the screen goes back to what is stored', async () => {
  const { execucao, acabar, aoFalhar, estados } = abrir();
  execucao.togglePresenca('A', PLANTEL);
  await acabar();
  execucao.togglePresenca('B', PLANTEL);
  await acabar(true);
  // Only B's failed edit is removed. A's stays, although no newer reading has arrived, because the
  // remaining edits are replayed over the last one.
  expect(estados()).toBe('falta presente presente');
  expect(aoFalhar).toHaveBeenCalledOnce();
});

test.each<[string, Partial<SessionInstance>, string[]]>([
  ['without a register, the squad is written as present', {}, PLANTEL],
  ['a register stays', { ausencias: { A: 'falta' } }, []],
  ['an individual session has none', { targetType: 'athlete' }, []],
])('marked done: %s', async (_, sessao, presencas) => {
  const { execucao, base, acabar } = abrir(sessao);
  execucao.toggleStatus(PLANTEL);
  await acabar();
  expect(base.sessao).toMatchObject({ status: 'realizada', presencas });
});

test('without a team nobody counts unmarked: the first tap means present, and a done session invents nobody', async () => {
  const { execucao, base, acabar, deixado } = abrir();
  const registo = () => [base.sessao.presencas.join(''), base.sessao.ausencias];
  // C was tapped by a slip, and goes round until nobody has marked her.
  for (const id of ['A', 'B', 'B', 'C', 'C', 'C', 'C', 'C']) execucao.togglePresenca(id, null);
  execucao.toggleStatus(null);
  await acabar();
  expect(registo()).toEqual(['A', { B: 'falta' }]);
  execucao.marcarTodos(PLANTEL);
  await acabar();
  expect(registo()).toEqual(['AC', { B: 'falta' }]);
  // The session had marks when it was done, so nothing was left to settle and D isn't added.
  execucao.acertarPlantel(['D']);
  expect([execucao.ver().sessao.presencas.join(''), deixado.mock.calls]).toEqual(['AC', []]);

  const outra = abrir();
  outra.execucao.toggleStatus(null);
  await outra.acabar();
  expect(outra.base.sessao).toMatchObject({ status: 'realizada', presencas: [] });
});

test("a team's session marked as done before its members were known was for all of them, unless somebody was marked", async () => {
  const casos = [
    { marcados: [], ficam: 'BD', ausencias: {} },
    { marcados: ['A', 'B', 'B'], ficam: 'A', ausencias: { B: 'falta' } },
  ];
  for (const { marcados, ficam, ausencias } of casos) {
    // With a `targetRef` the session belongs to a team, which is what lets `toggleStatus(null)`
    // leave the mark for later.
    const campo = abrir({ targetRef: '7' });
    for (const id of marcados) campo.execucao.togglePresenca(id, null);
    campo.execucao.toggleStatus(null);
    await campo.acabar();

    // The phone may hear of the members only at home, after the app was started anew. Older versions always left this
    // mark.
    const { execucao, base, acabar, deixado } = abrir(campo.base.sessao, true);
    execucao.acertarPlantel(['B', 'D']);
    // The first call writes B and D and clears the mark, so this one does nothing and E stays out.
    // In the second case A and B were marked by hand, so the mark is cleared without writing
    // anybody.
    execucao.acertarPlantel(['B', 'D', 'E']);
    await acabar();
    expect(base.sessao).toMatchObject({ status: 'realizada', presencas: [...ficam], ausencias });
    expect([campo.deixado.mock.calls, deixado.mock.calls]).toEqual([marcados.length ? [] : [[true]], [[false]]]);
  }
});
