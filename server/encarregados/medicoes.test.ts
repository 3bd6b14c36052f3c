import { afterAll, beforeAll, expect, test } from 'vitest';
import type { apiMedicoesEE } from '@/data/api';
import { cenario, type TelefoneDeTeste } from '../cenario.apoio';

let c: Awaited<ReturnType<typeof cenario>>;
const pessoas: Record<string, TelefoneDeTeste> = {};
let ines: string;
beforeAll(async () => {
  c = await cenario();
  for (const quem of ['helena', 'vasco', 'ines', 'ana']) {
    pessoas[quem] = await c.daAmostra(quem);
  }
  ines = `self-${pessoas.ines?.id}`;
});
afterAll(() => c.servidor.parar());

const de = (quem: string) => pessoas[quem] as TelefoneDeTeste;
const hoje = new Date().toISOString().slice(0, 10);
const registar = (quem: string, mais: object) =>
  de(quem).pedir('POST', '/guardian/medicoes', { atleta_id: ines, tipo: 'altura', medido_em: hoje, ...mais });
const lista = async () =>
  (await de('helena').pedir<Awaited<ReturnType<typeof apiMedicoesEE>>>('GET', `/guardian/medicoes?atleta_id=${ines}`))
    .corpo.medicoes;

test('a height that the guardian records reaches the phones of child and coach, and stays hers through their pushes', async () => {
  const antes = await lista();
  expect(antes.map((m) => m.medido_em)).toEqual(antes.map((m) => m.medido_em).sort());
  expect(antes.some((m) => m.meu)).toBe(false);
  // She never heard the answers, and corrects what she typed.
  for (const valor of [136.5, 163.5, 163.5]) await registar('helena', { valor, client_op_id: 'uma' });
  const [nova, ...outras] = (await lista()).slice(antes.length);
  expect(outras).toEqual([]);
  expect(nova).toMatchObject({ tipo: 'altura', valor: 163.5, medido_em: hoje, meu: true });

  for (const quem of ['ines', 'ana']) {
    const { measurements } = await de(quem).pull();
    const noTelefone = measurements?.find((m) => m.id === nova?.id);
    expect(noTelefone, quem).toMatchObject({ atleta_id: ines, valor: 163.5 });
    await de(quem).push({ measurements: [{ ...noTelefone, createdAt: `${quem} changed it` }] });
  }
  expect((await lista()).at(-1)).toMatchObject({ id: nova?.id, meu: true });

  const { serverTime } = await de('ana').pull();
  for (const medicao of [antes[0], nova]) {
    const estado = (await de('helena').pedir('DELETE', `/guardian/medicoes/${medicao?.id}`)).estado;
    expect(estado).toBe(medicao === nova ? 204 : 403);
  }
  expect(await lista()).toEqual(antes);
  expect((await de('ana').pull(serverTime)).deletions).toContainEqual({
    collection: 'athlete_measurements',
    id: nova?.id,
  });
});

test("a guardian's height counts again after a wrong one that the child typed on the same day", async () => {
  await registar('helena', { valor: 157, client_op_id: 'de manha' });
  const daInes = { id: 'da-ines', atleta_id: ines, tipo: 'altura', valor: 175, medido_em: hoje };
  await de('ines').push({ measurements: [{ ...daInes, createdAt: new Date().toISOString() }] });
  await registar('helena', { valor: 157, client_op_id: 'a noite' });
  expect((await lista()).slice(-2).map(({ valor }) => valor)).toEqual([175, 157]);
});

test.each<[string, object]>([
  ['a height below what a child has', { valor: 49.9 }],
  ['a height above', { valor: 400 }],
  ['a weight typed as a height', { tipo: 'peso', valor: 251 }],
  ['a day that no month has', { valor: 150, medido_em: '2026-02-30' }],
  ['a day still to come', { valor: 150, medido_em: '2099-01-01' }],
])('%s is refused and nothing is kept', async (_, corpo) => {
  const antes = await lista();
  expect((await registar('helena', corpo)).estado).toBe(422);
  expect(await lista()).toEqual(antes);
});

test('nobody but her guardians records or reads them here', async () => {
  for (const quem of ['vasco', 'ines', 'ana']) {
    expect((await registar(quem, { valor: 150 })).estado, quem).toBe(403);
    expect((await de(quem).pedir('GET', `/guardian/medicoes?atleta_id=${ines}`)).estado, quem).toBe(403);
  }
});
