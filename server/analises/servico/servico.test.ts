import { afterAll, beforeAll, expect, test } from 'vitest';
import type { TelefoneDeTeste } from '../../cenario.apoio';
import { cenarioDeAnalises } from '../analises.apoio';

let c: Awaited<ReturnType<typeof cenarioDeAnalises>>;
let ana: TelefoneDeTeste;
beforeAll(async () => {
  c = await cenarioDeAnalises();
  ana = await c.entrar('ana');
});
afterAll(() => c.servidor.parar());

const ATLETA = 'plantel-1';
const MINUTO = 60_000;
const DIA = 24 * 60 * MINUTO;
const combinar = (resposta: object, telefone = 'ana.orvel') => c.acao('servico-de-analise', { telefone, ...resposta });

test('an upload token serves once, a read token opens only its job, and an expired job is 404 for any token', async () => {
  const { subir, consultar } = await c.licenca(ana, ATLETA);
  expect((await subir(ana.token)).estado).toBe(401);
  const trabalho = (await subir()).corpo;
  expect((await subir()).estado).toBe(401);
  const outro = (await (await c.licenca(ana, ATLETA)).subir()).corpo;
  const trocado = { ...trabalho, read_token: outro.read_token };
  expect((await consultar(trocado)).estado).toBe(401);
  expect((await consultar({ ...trabalho, job_id: 'nenhum' })).estado).toBe(404);

  c.passar(5000);
  expect((await consultar(trabalho)).corpo).toMatchObject({
    status: 'done',
    metricas: { racio_apoios: { valor: expect.any(Number) }, exemplo_nao_medido: { valor: null } },
  });
  expect(JSON.stringify(c.servidor.telefones.registo())).not.toContain(trabalho.read_token);

  const esquecida = await c.licenca(ana, ATLETA);
  c.passar(29 * DIA);
  expect((await consultar(trabalho)).estado, 'a phone that lay in a drawer').toBe(200);
  c.passar(2 * DIA);
  const estados = [await consultar(trabalho), await consultar(trocado), await esquecida.subir()].map((r) => r.estado);
  expect(estados).toEqual([404, 404, 401]);
});

test.each([
  [{ tipo: 'metricas', metricas: { x: { valor: 1 } } }, 'processing', 'done x'],
  [{ tipo: 'semMetricas' }, 'processing', 'done'],
  [{ tipo: 'erro' }, 'processing', 'error'],
  [{ tipo: 'expirada' }, 'processing', '404'],
  [{ tipo: 'recusarConsultas', estado: 500 }, '500', expect.stringMatching(/^done .*exemplo_nao_medido$/)],
])('told %j, a job answers "%s" until its delay is over', async (resposta, antes, depois) => {
  await combinar({ ...resposta, demoraMs: 10 * MINUTO });
  const { subir, consultar } = await c.licenca(ana, ATLETA);
  const trabalho = (await subir()).corpo;
  const como = async () => {
    const { estado, corpo } = await consultar(trabalho);
    return [corpo.status ?? estado, ...Object.keys(corpo.metricas ?? {})].join(' ');
  };
  expect(await como()).toEqual(antes);
  c.passar(10 * MINUTO);
  expect(await como()).toEqual(depois);
});

test("a phone's answers are used up in order and by no other phone; without network it reaches no service", async () => {
  await combinar({ tipo: 'recusarEnvio', estado: 418 }, 'tomas.orvel');
  await combinar({ tipo: 'recusarEnvio', estado: 500 });
  await combinar({ tipo: 'semTrabalho' });
  const enviar = async () => (await (await c.licenca(ana, ATLETA)).subir()).estado;
  expect([await enviar(), await enviar(), await enviar()]).toEqual([500, 200, 202]);

  const { subir } = await c.licenca(ana, ATLETA);
  c.servidor.telefones.definir('ana.orvel', { semRede: true });
  await expect(subir()).rejects.toThrow();
});
