/*
 * Runs whole deliveries between a coach's phone and athletes' phones, on a simulated radio and
 * fake time. `sala` opens the room with `abrirEntrega` and a queue kept in memory, and `entrar`
 * joins it as an athlete's phone that keeps trying. The tests then let time pass and compare the
 * coach's lines, the queue and what each phone received. Nothing moves unless `passar` advances
 * the clock.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { criarConvidadoBle } from '@/ble/ligar';
import { criarRadioDeTeste } from '@/ble/radio.apoio';
import { criarAcaso } from '@/data/sync/tempestade/relogio.apoio';
import type { Assignment } from '@/data/tipos';
import { iniciarReceberGuest } from '../entrega/iniciarReceberGuest';
import { ASSIGN_DELIVER, ASSIGN_HELLO } from '../entrega/mensagens';
import { TREINO } from '../entrega/treino.apoio';
import { abrirEntrega, type EstadoDaEntrega, type PedidoDeEntrega } from './abrirEntrega';
import { computarElegiveis } from './computarElegiveis';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());
/**
 * The async form lets promises settle between timers. Retries and the queue set new timers from
 * promise callbacks, and these have to run within the same stretch.
 */
const passar = (ms: number) => vi.advanceTimersByTimeAsync(ms);

const ATLETAS = [
  { id: 'tomas', nome: 'Tomás', user_id: 1 },
  { id: 'ines', nome: 'Inês', user_id: 2 },
  { id: 'matilde', nome: 'Matilde', user_id: 3 },
  { id: 'gaspar', nome: 'Gaspar', user_id: null },
];

/** Ana's room for a team of Tomás, Inês, one without account and one who isn't in her list. */
function sala(semente = 1, mudanca: Partial<PedidoDeEntrega> = {}) {
  // The radio draws its chance from the seed, so a run that fails can be repeated with the same
  // number.
  const radio = criarRadioDeTeste({ aleatorio: criarAcaso(semente).numero });
  const fila: string[] = [];
  const enfileirar = vi.fn(async ({ atletaId }: { atletaId: string }) => {
    // The wait leaves time for a second call from the same account while the first is still being
    // queued.
    await new Promise((seguir) => setTimeout(seguir, 300));
    // `push` gives the new length, so the first training queued is op-1 and the second op-2. A
    // rejected call adds nothing and uses up no number.
    return `op-${fila.push(atletaId)}`;
  });
  // Set by the time `sala` returns, because `abrirEntrega` reports once before it ends.
  let estado!: EstadoDaEntrega;
  // Leaves accounts 1 and 2: Gaspar has no account and `alheio` isn't in the list. Matilde has
  // account 3 but is no candidate, so she can play the athlete who wasn't chosen.
  const elegiveis = computarElegiveis(['tomas', 'ines', 'gaspar', 'alheio'], ATLETAS);
  abrirEntrega(
    { ...TREINO, sessionId: 'plano', coachNome: 'Ana', elegiveis, ...mudanca },
    { aparelho: radio.telefone('ana'), enfileirar, sincronizar() {}, aoMudar: (novo) => (estado = novo) },
  );

  /** Types the code, and again after each failure that the phone tells. */
  function entrar(telefone: string, meuUserId: number) {
    // Shared by all the attempts of one phone, so a training received twice would show as two
    // entries.
    const recebidos: Assignment[] = [];
    const tentar = () => {
      const sessao = iniciarReceberGuest(
        {
          roomCode: estado.roomCode,
          deviceId: telefone,
          meuUserId,
          onRecebido: (treino) => recebidos.push(treino),
          // The old session is disposed of before the next attempt is timed, so one phone never
          // runs two at once.
          onErro: () => void sessao.dispose().then(() => setTimeout(tentar, 1000)),
        },
        radio.telefone(telefone),
      );
    };
    tentar();
    return recebidos;
  }
  // Sorted, because lines appear in the order in which queueing ended, and that depends on who got
  // through first.
  const linhas = () => estado.destinatarios.map(({ nome, estado }) => `${nome} ${estado}`).sort();
  return { radio, fila, enfileirar, entrar, linhas, codigo: () => estado.roomCode };
}

test.each([1, 2, 3, 4, 5])('over a link that loses frames each chosen athlete is served once (%i)', async (semente) => {
  const { radio, fila, entrar, linhas } = sala(semente);
  radio.definir('ana', { perda: 0.25, atrasoMs: 20, variacaoMs: 40 });
  const [tomas, ines, matilde] = [entrar('tomas', 1), entrar('ines', 2), entrar('matilde', 3)];
  await passar(90_000);

  expect(linhas()).toEqual(['Inês recebido', 'Tomás recebido']);
  expect([...fila].sort()).toEqual(['ines', 'tomas']);
  // Either athlete may be queued first, so the id is worked out from the place in the queue: index
  // 0 gives op-1. The array must also match in length, which rules out a second copy.
  expect(tomas).toMatchObject([{ atleta_id: 'tomas', client_op_id: `op-${fila.indexOf('tomas') + 1}` }]);
  expect(ines).toMatchObject([{ atleta_id: 'ines', client_op_id: `op-${fila.indexOf('ines') + 1}` }]);
  expect(matilde).toEqual([]);
});

test('one account on two phones at once is one delivery', async () => {
  const { fila, entrar } = sala();
  const telefones = [entrar('um', 1), entrar('dois', 1)];
  await passar(5000);
  expect(fila).toEqual(['tomas']);
  expect(telefones).toMatchObject([[{ client_op_id: 'op-1' }], [{ client_op_id: 'op-1' }]]);
});

test('an athlete who refused by mistake gets the same training again by the same code', async () => {
  const { fila, entrar, linhas } = sala();
  entrar('um', 1);
  await passar(5000);
  // Another phone name with the same account. The room finds the finished delivery by account and
  // repeats it under its old id, so the queue still holds one entry.
  const outraVez = entrar('um, de novo', 1);
  await passar(5000);
  expect([fila, outraVez, linhas()]).toMatchObject([['tomas'], [{ client_op_id: 'op-1' }], ['Tomás recebido']]);
});

test('what cannot be queued is not delivered, and the athlete may try again', async () => {
  const { enfileirar, entrar, linhas } = sala();
  // Only the first call fails; later ones use the queue above. The failure also frees the
  // account's reservation, without which the second phone would be ignored.
  enfileirar.mockRejectedValueOnce(new Error('disk full'));
  const recebidos = entrar('um', 1);
  await passar(5000);
  expect([linhas(), recebidos]).toEqual([['Tomás naoPreparado'], []]);
  entrar('dois', 1);
  await passar(5000);
  expect(linhas()).toEqual(['Tomás recebido']);
});

test('a training too large for the link goes through the server', async () => {
  const itens = TREINO.itens.map((item) => ({ ...item, notes: 'x'.repeat(2000) }));
  const { radio, fila, entrar, linhas } = sala(1, { itens });
  radio.definir('tomas', { mtu: 23 });
  entrar('tomas', 1);
  await passar(5000);
  // The training is in the queue although the link refused it: queueing comes before sending, so
  // the server can still deliver it.
  expect([linhas(), fila]).toEqual([['Tomás peloServidor'], ['tomas']]);
});

test('a stranger who guesses account numbers hears no name of an athlete', async () => {
  const { radio, linhas, codigo } = sala();
  const estranho = criarConvidadoBle(undefined, radio.telefone('estranho'));
  const ouvido: string[] = [];
  estranho.on(ASSIGN_DELIVER, (entrega) => ouvido.push(JSON.stringify(entrega)));
  // Joining needs the clock to move, so both are awaited together. Awaiting the join first would
  // hang.
  await Promise.all([estranho.join(codigo()), passar(3000)]);
  for (let userId = 1; userId <= 20; userId++) await estranho.send({ event: ASSIGN_HELLO, payload: { userId } });
  await passar(5000);
  expect(linhas()).toEqual(['Inês aEnviar', 'Tomás aEnviar']);
  // Without this, the check on names would also pass if nothing had been heard.
  expect(ouvido.length).toBeGreaterThan(2);
  expect(ouvido.join()).not.toMatch(new RegExp(ATLETAS.map(({ nome }) => nome).join('|')));
});
