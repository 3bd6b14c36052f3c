import { afterAll, beforeAll, expect, test } from 'vitest';
import { cenario, type TelefoneDeTeste } from '../cenario.apoio';

let c: Awaited<ReturnType<typeof cenario>>;
let treinador: TelefoneDeTeste;
beforeAll(async () => {
  c = await cenario();
  treinador = await c.pessoa('olga', 'treinador_gr');
});
afterAll(() => c.servidor.parar());

const FUNDO = `${'['.repeat(20_000)}${']'.repeat(20_000)}`;

test.each([
  ['a file that is a boolean', '/me/photo', '{"photo":{"nome":"a","tipo":"image/png","base64":true}}'],
  ['a file that is an object', '/me/photo', '{"photo":{"nome":"a","tipo":"image/png","base64":{}}}'],
  ['a row nested without end', '/sync/push', `{"sessionPlans":[{"id":"p","nome":${FUNDO}}]}`],
  ['a number without end', '/sync/push', '{"envio":{"de":"x","ordem":1e999,"respondida":0}}'],
])('%s is refused', async (_, caminho, body) => {
  const headers = { Authorization: `Bearer ${treinador.token}`, 'Content-Type': 'application/json' };
  const resposta = await fetch(c.servidor.api('olga.orvel') + caminho, { method: 'POST', headers, body });
  expect(resposta.status).toBe(422);
});
