/*
 * Calls every route under /admin as a stranger, as an ordinary account and as an administrator,
 * and compares the states. The routes come from the registered families, so a new one is covered
 * without a change here.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { cenario } from '../cenario.apoio';
import { FAMILIAS } from '../familias';

let c: Awaited<ReturnType<typeof cenario>>;
beforeAll(async () => {
  c = await cenario();
});
afterAll(() => c.servidor.parar());

const ROTAS = FAMILIAS.rotas.filter(({ caminho }) => caminho.startsWith('/admin'));

test('only administrators get through any route of the administration, and only for as long as they are', async () => {
  const [alice, jorge] = [await c.daAmostra('alice', 'brenn'), await c.daAmostra('jorge', 'brenn')];
  // No record has the id 0, so a route that lets somebody through changes nothing.
  const estados = (quem: typeof alice) =>
    Promise.all(
      ROTAS.map(async ({ metodo, caminho }) => (await quem.pedir(metodo, caminho.replace(/:\w+/g, '0'))).estado),
    );
  const so = (estado: number) => ROTAS.map(() => estado);

  // Without this, an empty list would let the comparisons below pass unnoticed.
  expect(ROTAS.length).toBeGreaterThan(9);
  expect(await estados(c.telefone())).toEqual(so(401));
  expect(await estados(jorge)).toEqual(so(403));
  // With the id 0, answers such as 404 or 422 are fine: they show that she got past the check of
  // rights.
  expect((await estados(alice)).filter((estado) => estado === 403 || estado >= 500)).toEqual([]);

  // Her token stays the same, so the right has to be looked up afresh and not remembered from the
  // sign-in.
  await c.servidor.db.run('UPDATE contas SET is_admin = 0 WHERE id = ?', [alice.id]);
  expect(await estados(alice)).toEqual(so(403));
});
