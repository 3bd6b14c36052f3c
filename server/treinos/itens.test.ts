import { afterAll, expect, test } from 'vitest';
import type { Assignment } from '@/data/tipos';
import { cenario } from '../cenario.apoio';

const { servidor, telefone } = await cenario();
afterAll(() => servidor.parar());

const [ana, tomas] = [telefone('ana.orvel'), telefone('tomas.orvel')];
await ana.entrar('ana@exemplo.test');
await tomas.entrar('tomas@exemplo.test');
const equipa = await servidor.db.first<{ id: number }>("SELECT id FROM equipas WHERE nome LIKE '%sábado'");
const treinos = async () =>
  (await tomas.pedir<{ assignments: Assignment[] }>('GET', '/me/assignments')).corpo.assignments;

test.each([
  ['an athlete, after the plan', '/assignments', true],
  ['an athlete, before the plan', '/assignments', false],
  ['a team, after the plan', `/teams/${equipa?.id}/assign`, true],
  ['a team, before the plan', `/teams/${equipa?.id}/assign`, false],
])('a training given to %s keeps its items when the plan changes and goes', async (id, caminho, planoPrimeiro) => {
  const guardar = (sets: number) =>
    ana.push({
      sessionPlans: [{ id, nome: id }],
      sessionPlanItems: [{ id: `${id} 1`, planId: id, ordem: 1, exerciseId: 'base-for-1', sets }],
    });
  if (planoPrimeiro) await guardar(3);
  await ana.pedir('POST', caminho, { title: id, session_id: id, client_op_id: id, atleta_id: `self-${tomas.id}` });
  if (!planoPrimeiro) await guardar(3);
  await guardar(9);
  await ana.pedir('DELETE', `/sync/session_plans/${encodeURIComponent(id)}`);

  expect((await treinos()).find(({ title }) => title === id)?.items).toMatchObject([{ sets: 3, autonomo: false }]);
});

test("no notes, however long, make an athlete's trainings unloadable", async () => {
  const items = Array.from({ length: 400 }, (_, ordem) => ({
    ordem,
    exerciseId: 'base-for-1',
    sets: 1,
    restSec: 0,
    durationSec: null,
    autonomo: false,
    notes: 'n'.repeat(ordem ? 60_000 : 20_001),
  }));
  const longo = { title: 'longo', client_op_id: 'longo', atleta_id: `self-${tomas.id}`, items };
  expect((await ana.pedir('POST', '/assignments', longo)).estado).toBe(200);
  const dado = (await treinos()).find(({ title }) => title === 'longo');
  expect(dado?.items?.[0]?.notes).toHaveLength(20_000);
  expect(JSON.stringify(dado).length).toBeLessThan(400_000);
});

test('no sample training is left without its items', async () => {
  expect(await servidor.db.all('SELECT titulo FROM atribuicoes WHERE plano IS NOT NULL AND itens IS NULL')).toEqual([]);
});
