/*
 * Checks what the calendar shows a coach: moving trainings to another day, the order in which they
 * are listed, and the matches of the coach's teams. The tests act through the phones of sample
 * people and read the results back through the same routes that an app would call. They delete
 * teams and withdraw a verification, so each one starts from a fresh scenario.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import type { JogoDoTreinador } from '@/data/api';
import type { Assignment } from '@/data/tipos';
import { cenario, type TelefoneDeTeste } from '../cenario.apoio';

let c: Awaited<ReturnType<typeof cenario>>;
beforeEach(async () => {
  c = await cenario();
});
afterEach(() => c.servidor.parar());

/**
 * The list keeps the server's order, on which two of the tests rely.
 */
const treinosDe = async (quem: TelefoneDeTeste) =>
  (await quem.pedir<{ assignments: Assignment[] }>('GET', '/coach/assignments')).corpo.assignments;

test('rescheduling moves what a team or an athlete has not done, of what the caller is shown', async () => {
  const ana = await c.daAmostra('ana');
  const amostra = await treinosDe(ana);
  // Both are found through a training given by the team, so its row supplies the team's id along
  // with the athlete's.
  const [tomas, ines] = ['Tomás', 'Inês'].map((nome) => amostra.find((a) => a.team && a.atleta?.nome.startsWith(nome)));
  const [team_id, atleta_id] = [tomas?.team_id, tomas?.atleta_id];
  const treino = { title: 'Saltos', scheduled_for: '2030-05-01' };
  await ana.pedir('POST', `/teams/${team_id}/assign`, { ...treino, client_op_id: 'equipa' });
  // Each of the two now has 'Saltos' twice on the same day, once through the team and once alone,
  // so a move has to tell the two kinds apart.
  for (const id of [atleta_id, ines?.atleta_id]) {
    await ana.pedir('POST', '/assignments', { ...treino, atleta_id: id, client_op_id: `so-${id}` });
  }
  const saltos = async () => (await treinosDe(ana)).filter(({ title }) => title === 'Saltos');
  // Tomás's id is sent in each call, with a team as well. A null team means his individual
  // training.
  const mover = async (de: number, para: number, equipa: unknown, quem = ana) => {
    const mudanca = { title: 'Saltos', from: `2030-05-0${de}`, to: `2030-05-0${para}`, team_id: equipa, atleta_id };
    return (await quem.pedir('POST', '/coach/assignments/reschedule', mudanca)).corpo.movidos;
  };

  // Rui moves nothing, even though he names the right team, title and day.
  expect(await mover(1, 2, team_id, await c.daAmostra('rui'))).toBe(0);
  // The team's move takes both athletes' rows, hence 2; the individual one takes Tomás's alone,
  // and Inês's own stays on 1 May.
  expect([await mover(1, 2, team_id), await mover(1, 3, null)]).toEqual([2, 1]);
  const feito = (await saltos()).find((a) => a.team && a.atleta_id === atleta_id);
  await ana.pedir('PATCH', `/assignments/${feito?.id}/complete`);
  // Tomás's team training is now completed and stays on 2 May, so Inês's is the one that moves.
  expect(await mover(2, 4, team_id)).toBe(1);
  expect((await saltos()).map((a) => [a.scheduled_for, a.atleta_id, a.team_id])).toEqual([
    ['2030-05-01', ines?.atleta_id, null],
    ['2030-05-03', atleta_id, null],
    ['2030-05-04', ines?.atleta_id, team_id],
    ['2030-05-02', atleta_id, team_id],
  ]);

  // Without her verification she is shown no athlete who has an account.
  await c.acao('verificacoes', { pessoa: String(ana.id), estado: 'rejeitada' });
  expect([await saltos(), await mover(4, 5, team_id)]).toEqual([[], 0]);
});

test('trainings begin with the next one to do; what was left undone and what is done follow, latest first', async () => {
  const [ana, tomas] = [await c.daAmostra('ana'), await c.daAmostra('tomas')];
  // Four days in the past, two far ahead and one training without a day.
  const dias = ['2020-01-01', '2020-02-01', '2020-03-01', '2020-04-01', '2090-01-01', '2090-02-01', undefined];
  for (const [n, scheduled_for] of dias.entries()) {
    const treino = { title: 'Ordem', atleta_id: `self-${tomas.id}`, scheduled_for, client_op_id: `ordem-${n}` };
    await ana.pedir('POST', '/assignments', treino);
  }
  const ordem = async () => (await treinosDe(ana)).filter(({ title }) => title === 'Ordem');
  for (const { id, scheduled_for } of await ordem()) {
    // Compared as text, '2020-02-01' sorts before '2020-03' but '2020-03-01' does not, so January
    // and February get completed.
    if (scheduled_for && scheduled_for < '2020-03') await tomas.pedir('PATCH', `/assignments/${id}/complete`);
  }
  // First what is to come, soonest first; then the missed April and March, the undated one, and
  // last the completed February and January.
  const esperada = ['2090-01', '2090-02', '2020-04', '2020-03', undefined, '2020-02', '2020-01'];
  expect((await ordem()).map(({ scheduled_for }) => scheduled_for?.slice(0, 7))).toEqual(esperada);
});

test('a coach gets the matches of the teams that they lead or assist, and nobody else gets any', async () => {
  const pedir = async (quem: string) =>
    (await c.daAmostra(quem)).pedir<{ jogos: JogoDoTreinador[] }>('GET', '/coach/jogos');
  // A team with several matches would otherwise appear more than once.
  const equipas = async (quem: string) => [...new Set((await pedir(quem)).corpo.jogos.map((j) => j.team_nome))];
  expect(await equipas('ana')).toEqual(['Guarda-redes seniores', 'Guarda-redes da formação']);
  expect(await equipas('bartolomeu')).toEqual(['Juvenis femininos']);
  expect([(await pedir('tomas')).estado, (await pedir('jorge')).estado]).toEqual([403, 403]);

  const [jogo] = (await pedir('rui')).corpo.jogos;
  expect(jogo).toMatchObject({ hora: '17:00', em_casa: true, adversario: 'Juventude do Pinhal' });
  // Deleting the team takes its matches from Rui and from Bartolomeu, who saw them through the
  // same team.
  await (await c.daAmostra('rui')).pedir('DELETE', `/teams/${jogo?.team_id}`);
  expect([await equipas('rui'), await equipas('bartolomeu')]).toEqual([[], []]);
});
