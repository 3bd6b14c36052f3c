/*
 * Checks who may give trainings and with what data, against a server filled with the sample.
 * Requests go both to the route for one athlete and to the one for a whole team, and the table is
 * then read directly to see that nothing was stored. The tests share one server, so each uses
 * titles of its own.
 */
import { afterAll, expect, test } from 'vitest';
import { cenario } from '../cenario.apoio';

const { servidor, daAmostra } = await cenario();
afterAll(() => servidor.parar());

const [ana, tomas, matilde] = [await daAmostra('ana'), await daAmostra('tomas'), await daAmostra('matilde')];
const equipa = await servidor.db.first<{ id: number }>("SELECT id FROM equipas WHERE nome LIKE '%sábado'");
const aEquipa = `/teams/${equipa?.id}/assign`;
/**
 * The athletes who hold a training with this title, read past the API.
 */
const dados = async (titulo: string) =>
  (await servidor.db.all<{ atleta: string }>('SELECT atleta FROM atribuicoes WHERE titulo = ?', [titulo])).map(
    ({ atleta }) => atleta,
  );

test.each([
  ['another coach', 'rui', {}, 403],
  ['the athlete', 'tomas', {}, 403],
  ['a physiotherapist', 'filipa', {}, 403],
  ['a day that does not exist', 'ana', { scheduled_for: '2030-02-30' }, 422],
  ['a title too long', 'ana', { title: 'a'.repeat(201) }, 422],
  ['items that are none', 'ana', { items: [{ ordem: 1, exerciseId: 'x', sets: {}, autonomo: true }] }, 422],
])('no training is given by or with %s', async (title, quem, mais, estado) => {
  // The case's name serves as title and operation id; its extra fields come last, so they can
  // replace the title.
  const treino = { title, client_op_id: title, atleta_id: `self-${tomas.id}`, ...mais };
  const pessoa = await daAmostra(quem);
  for (const caminho of ['/assignments', aEquipa]) {
    expect((await pessoa.pedir('POST', caminho, treino)).estado).toBe(estado);
  }
  expect(await dados(treino.title)).toEqual([]);
});

test('an athlete whom the coach only reads is given nothing, also not through a team', async () => {
  const treino = { title: 'Só leitura', client_op_id: 'leitura', atleta_id: `self-${matilde.id}` };
  expect((await ana.pedir('POST', '/assignments', treino)).estado).toBe(403);
  await ana.pedir('POST', `/teams/${equipa?.id}/members`, { atleta_id: treino.atleta_id });
  // The five sample members and Matilde make 6; two receive the training and four are skipped.
  expect((await ana.pedir('POST', aEquipa, treino)).corpo).toEqual({ created: 2, total: 6, skipped: 4 });
  expect(await dados(treino.title)).not.toContain(treino.atleta_id);
});
