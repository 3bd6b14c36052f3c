/*
 * Runs two rounds of polling against a store in a temporary folder, with fetch replaced by answers
 * picked by the last part of the address. The jobs are named after the answer they get, so the
 * list of requests shows who was asked, and in what order.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, expect, test, vi } from 'vitest';
import { createPoseAnalise, listPoseAnalises } from '@/data/store';
import { fechar } from '@/data/store/base';
import { usarPasta } from '@/platform/sqlite.node';
import { consultarPendentes } from './consultarPendentes';

// Vitest lifts this above the imports, so the polling code finds a session and goes on to send the
// still.
vi.mock('@/data/api/auth', () => ({ getAuth: async () => ({ token: 'da-sessao' }) }));

const pasta = mkdtempSync(join(tmpdir(), 'analises-'));
usarPasta(pasta);
afterAll(async () => {
  vi.unstubAllGlobals();
  // The store is closed first, since its files lie in the folder that is deleted next.
  await fechar();
  rmSync(pasta, { recursive: true });
});

test('one poll at a time stores every answer, goes on past a failure, and asks once for the still', async () => {
  const respostas: Record<string, [number, object]> = {
    avariada: [500, {}],
    pronta: [200, { status: 'done', metricas: { x: { valor: 1 } } }],
    expirada: [404, {}],
    calada: [200, {}],
    snapshot: [503, {}],
  };
  const pedidos: string[] = [];
  let fotograma: unknown;
  vi.stubGlobal('fetch', async (url: string, { body }: RequestInit) => {
    const nome = url.split('/').at(-1) ?? '';
    pedidos.push(nome);
    // The polls are sent without a body, so this catches just the still.
    if (body) fotograma = JSON.parse(String(body));
    const [status, corpo] = respostas[nome] ?? [];
    return Response.json(corpo, { status });
  });
  for (const jobId of ['avariada', 'pronta', 'expirada', 'calada']) {
    const trabalho = { jobId, pollUrl: 'https://analise.test', readToken: 'leitura' };
    await createPoseAnalise({
      atletaId: 'ines',
      atletaNome: jobId,
      vista: 'frontal',
      status: 'a_processar',
      ...trabalho,
    });
  }

  // The second call comes while the first poll runs and joins it: the first round asks for each
  // job once.
  expect(await Promise.all([consultarPendentes(), consultarPendentes()])).toEqual([true, true]);
  // Only avariada and calada are still open, and neither ends.
  expect(await consultarPendentes()).toBe(false);

  expect(pedidos).toEqual(['avariada', 'pronta', 'snapshot', 'expirada', 'calada', 'avariada', 'calada']);
  const analises = await listPoseAnalises();
  expect(Object.fromEntries(analises.map((a) => [a.atletaNome, a.status]))).toEqual({
    avariada: 'a_processar',
    pronta: 'pronta',
    expirada: 'falhou',
    calada: 'a_processar',
  });
  const analise_id = analises.find((a) => a.status === 'pronta')?.id;
  expect(fotograma).toEqual({ analise_id, atleta_id: 'ines', job_id: 'pronta', read_token: 'leitura' });
});
