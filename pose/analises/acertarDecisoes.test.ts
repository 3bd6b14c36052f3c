import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import type { DecisaoDoServidor } from '@/data/api/analises';
import { decidirObs, entrarNaConta, getDb, getDecisoesObs, getDescartadasObs } from '@/data/store';
import { fechar } from '@/data/store/base';
import { usarPasta } from '@/platform/sqlite.node';
import { acertarDecisoes } from './acertarDecisoes';

vi.mock('@/data/api/auth', () => ({ getAuth: async () => ({ token: 't', user: { id: 7 } }), vezDoLogin: () => 1 }));

const pasta = mkdtempSync(join(tmpdir(), 'decisoes-'));
usarPasta(pasta);
afterAll(async () => {
  vi.unstubAllGlobals();
  await fechar();
  rmSync(pasta, { recursive: true });
});

/** The decisions on the one analysis, by fault. A service may list every one that was ever made. */
let noServidor: Record<string, string>;
let enviadas: string[];
/** The statuses with which the next decisions are refused. */
let recusas: number[];
let aMeioDaLista: (() => Promise<unknown>) | undefined;

vi.stubGlobal('fetch', async (_: string, { body }: RequestInit) => {
  if (!body) {
    const decisoes = Object.entries(noServidor).flatMap(([faltaId, todas]) =>
      todas.split(' ').map((decisao) => ({ analiseId: 'a', faltaId, decisao })),
    );
    await aMeioDaLista?.();
    return Response.json({ decisoes });
  }
  const { faltaId, decisao }: DecisaoDoServidor = JSON.parse(String(body));
  enviadas.push(`${faltaId} ${decisao}`);
  const status = recusas.shift() ?? 200;
  if (status === 200) noServidor[faltaId] = decisao;
  return Response.json({}, { status });
});

beforeEach(async () => {
  [noServidor, enviadas, recusas, aMeioDaLista] = [{}, [], [], undefined];
  await entrarNaConta(7);
  await (await getDb()).run('DELETE FROM pose_obs_decisoes');
});

test('decisions that could not be sent hold, and go later in their order; then another phone may change them', async () => {
  noServidor = { valgo: 'aceite' };
  await decidirObs('a', 'valgo', null, 'descartada');
  await decidirObs('a', 'valgo', null, 'reposta');
  recusas = [503];
  await acertarDecisoes();
  expect([enviadas, await getDecisoesObs()]).toEqual([['valgo descartada'], { 'a:valgo': 'reposta' }]);

  await acertarDecisoes();
  expect(noServidor).toEqual({ valgo: 'reposta' });

  for (noServidor of [
    { valgo: 'aceite', varo: 'descartada' },
    { valgo: 'descartada aceite', varo: 'aceite descartada' },
  ]) {
    await acertarDecisoes();
    expect(await getDecisoesObs()).toEqual({ 'a:valgo': 'aceite', 'a:varo': 'descartada' });
  }
  expect(await getDescartadasObs()).toMatchObject([{ faltaId: 'varo' }]);
  expect(enviadas).toEqual(['valgo descartada', 'valgo descartada', 'valgo reposta']);
});

test('one that is refused for good is not sent again, and holds up no other', async () => {
  noServidor = { valgo: 'aceite' };
  await decidirObs('a', 'valgo', null, 'descartada');
  await decidirObs('a', 'varo', null, 'aceite');
  recusas = [422];
  await acertarDecisoes();
  await acertarDecisoes();
  expect(enviadas).toEqual(['valgo descartada', 'varo aceite']);
  expect(await getDecisoesObs()).toEqual({ 'a:valgo': 'aceite', 'a:varo': 'aceite' });
});

test('a list that was on its way undoes no decision made meanwhile', async () => {
  noServidor = { valgo: 'descartada' };
  let segundo: Promise<void> | undefined;
  aMeioDaLista = async () => {
    aMeioDaLista = undefined;
    await decidirObs('a', 'valgo', null, 'reposta');
    segundo = acertarDecisoes();
  };
  await acertarDecisoes();
  expect(await getDecisoesObs()).toEqual({ 'a:valgo': 'reposta' });
  await segundo;
  expect([noServidor, await getDecisoesObs()]).toEqual([{ valgo: 'reposta' }, { 'a:valgo': 'reposta' }]);
});
