import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, expect, test, vi } from 'vitest';
import {
  createAtleta,
  createPoseAnalise,
  decidirObs,
  ligarConteudo,
  listSessionPlanItems,
  listSessionPlans,
} from '@/data/store';
import { fechar } from '@/data/store/base';
import type { Atleta, ExercicioBase } from '@/data/tipos';
import { usarPasta } from '@/platform/sqlite.node';
import { medidas } from '../observacoes/medidas.apoio';
import { criarPlanoRascunho } from './criarPlanoRascunho';

vi.mock('@/catalogue', () => import('@/catalogue/publicos'));
vi.mock('@/data/api/auth', () => ({ getAuth: async () => ({ user: { id: 7 } }) }));

const exercicio = (id: string, categoria: string, duracaoMin: number) =>
  ({
    id,
    nome: id,
    categoria,
    duracaoMin,
    fase: 'iniciacao',
    escalaoMin: 'Sub-7',
    escalaoMax: 'Sub-19',
    publico: 'gr',
    intensidade: 1,
    material: '',
    descricao: '',
  }) as ExercicioBase;
const CATALOGO = [
  exercicio('base-aqc-1', 'aquecimento', 10),
  exercicio('corrida', 'aquecimento', 5),
  exercicio('base-prev-3', 'preventivo', 0),
  exercicio('base-pli-5', 'pliometria', 12),
  exercicio('base-tec-7', 'tecnica', 10),
];
ligarConteudo({
  versaoDoCatalogo: 1,
  catalogo: async () => CATALOGO,
  planosBase: async () => [],
  rotina: async () => null,
});

const pasta = mkdtempSync(join(tmpdir(), 'rascunho-'));
usarPasta(pasta);
// Half past midnight on the phone, whatever day that is in UTC.
vi.useFakeTimers({ toFake: ['Date'], now: new Date(2031, 6, 2, 0, 30) });
afterAll(async () => {
  vi.useRealTimers();
  await fechar();
  rmSync(pasta, { recursive: true });
});

/** An analysis with two faults: knees that fall inwards are accepted; fallen hands were, and are open again. */
async function analisar(atleta?: Atleta) {
  const analise = await createPoseAnalise({
    ...medidas('frontal', { joelho_valgo_idx: 0.3, altura_maos: 1 }),
    atletaId: atleta?.id ?? null,
    atletaNome: atleta?.nome ?? '',
    status: 'pronta',
  });
  for (const falta of ['valgo', 'maos_caidas']) await decidirObs(analise.id, falta, null, 'aceite');
  await decidirObs(analise.id, 'maos_caidas', null, 'reposta');
  return analise;
}

async function lerPlano(planId: string | null) {
  const itens = await listSessionPlanItems(planId ?? '');
  const plano = (await listSessionPlans()).find(({ id }) => id === planId);
  return { ...plano, itens: itens.map((i) => [i.ordem, i.exerciseId, i.durationSec, i.notes]) };
}

test('a new phone drafts the plan of a child from what is accepted; a referral alone drafts none', async () => {
  const rita = await createAtleta({ nome: 'Rita', dataNascimento: '2022-03-01' });
  const analise = await analisar(rita);
  expect(await criarPlanoRascunho(analise, false)).toEqual({
    planId: null,
    motivo: 'sem faltas confirmadas para gerar um plano',
  });
  expect(await listSessionPlans()).toEqual([]);

  expect(await lerPlano((await criarPlanoRascunho(analise, true)).planId)).toMatchObject({
    nome: 'Plano — Rita — 2031-07-02 (rascunho)',
    escalao: rita.escalao,
    fase: 'iniciacao',
    origin: 'generated',
    createdBy: '7',
    targetType: 'athlete',
    targetRef: rita.id,
    syncedAt: null,
    itens: [
      [1, 'corrida', 300, 'AQUECIMENTO_SUGERIDO'],
      [2, 'base-pli-5', 720, null],
      [3, 'base-prev-3', null, null],
    ],
  });
});

test('without an athlete it is a plan for a group, without warm-ups', async () => {
  expect(await lerPlano((await criarPlanoRascunho(await analisar(), true)).planId)).toMatchObject({
    nome: 'Plano — atleta — 2031-07-02 (rascunho)',
    escalao: 'Sub-15',
    fase: 'formacao',
    targetType: 'group',
    targetRef: null,
    itens: [
      [1, 'base-pli-5', 720, null],
      [2, 'base-prev-3', null, null],
    ],
  });
});
