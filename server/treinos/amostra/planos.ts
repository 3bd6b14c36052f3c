/*
 * Holds the sample training plans as one table and sends them to the server as their coaches'
 * data. A plan's name is its key, and its ids are worked out from its place in the table, so other
 * samples can ask for a plan and get the same ids without reading anything back. The exercises go
 * first, then each plan, then its items. Sessions and assignments come in through planoDaAmostra,
 * which waits for that sending before it answers.
 */
import { AQUECIMENTO_SUGERIDO } from '@/sessions/aquecimento';
import type { Amostra } from '../../amostra/amostra';
import { amostra as exercicios } from '../../exercicios/amostra';

/**
 * An exercise as written in the table. Minutes are for easy reading here and become durationSec
 * when the rows are built.
 */
interface Item {
  exerciseId: string;
  minutos?: number;
  sets?: number;
  restSec?: number;
  notes?: string;
  autonomo?: true;
  params?: Record<string, unknown>;
}

/**
 * The coach is a sample key such as 'ana', not an id; a.conta resolves it when the plan is sent.
 */
interface Plano {
  treinador: string;
  escalao: string;
  fase: string;
  /**
   * A plan that leaves this out is sent as 'manual'.
   */
  origin?: 'manual' | 'generated';
  /** The athlete at whom it is aimed. */
  atleta?: string;
  itens: readonly Item[];
}

/** No id may begin with "sp-": a pull that brings one tells the phone that it has had its built-in plans. */
const PLANOS = {
  'Cruzamentos e jogo aéreo': {
    treinador: 'ana',
    escalao: 'Sub-15',
    fase: 'formacao',
    itens: [
      { exerciseId: 'base-aq-2', minutos: 10 },
      { exerciseId: 'exercicio-da-ana-1', minutos: 15, sets: 3, restSec: 60, notes: 'Chamar a bola antes de sair.' },
      { exerciseId: 'base-esp-2', minutos: 20 },
      { exerciseId: 'base-for-1', minutos: 6, sets: 3, restSec: 30, autonomo: true, params: { reps: 10 } },
    ],
  },
  'Força e reação em casa': {
    treinador: 'ana',
    escalao: 'Sub-17',
    fase: 'rendimento',
    itens: [
      { exerciseId: 'base-aq-3', minutos: 8, autonomo: true },
      {
        exerciseId: 'base-for-2',
        minutos: 12,
        sets: 4,
        restSec: 90,
        autonomo: true,
        params: { reps: 8, weightKg: 22.5, tempo: '3-1-1' },
      },
      {
        exerciseId: 'base-prev-1',
        minutos: 8,
        sets: 3,
        restSec: 45,
        autonomo: true,
        notes: 'Cotovelo junto ao corpo.',
      },
      { exerciseId: 'base-ag-3', minutos: 10, params: { nivel: 'intermedio', estimulos: 16 } },
    ],
  },
  'Correção da queda lateral': {
    treinador: 'ana',
    escalao: 'Sub-17',
    fase: 'formacao',
    origin: 'generated',
    atleta: 'tomas',
    itens: [
      { exerciseId: 'base-aq-1', minutos: 10, notes: AQUECIMENTO_SUGERIDO },
      { exerciseId: 'base-tec-2', minutos: 15, sets: 4, restSec: 60 },
      { exerciseId: 'base-mob-3', minutos: 5, autonomo: true },
    ],
  },
  'Coordenação e prevenção': {
    treinador: 'rui',
    escalao: 'Sub-17',
    fase: 'formacao',
    itens: [
      { exerciseId: 'base-aq-1', minutos: 10, notes: AQUECIMENTO_SUGERIDO },
      { exerciseId: 'base-ag-1', minutos: 15, sets: 3, restSec: 45 },
      { exerciseId: 'exercicio-do-rui-1', minutos: 20 },
      { exerciseId: 'base-prev-2', minutos: 8, sets: 3, restSec: 60, autonomo: true, params: { reps: 6 } },
      { exerciseId: 'base-aq-4', minutos: 7, autonomo: true },
    ],
  },
} satisfies Record<string, Plano>;

/**
 * Derived from the table's keys, so a misspelt plan name in another sample fails to compile.
 */
export type NomeDoPlano = keyof typeof PLANOS;

/**
 * One of Rui's plans refers to this exercise by its id. The creation time is added on sending.
 */
const EXERCICIO_DO_RUI = {
  id: 'exercicio-do-rui-1',
  origem: 'custom',
  nome: 'Posse em losango com apoio frontal',
  descricao: 'Quatro contra dois num losango de 12 metros; a bola tem de passar pelo apoio antes de mudar de lado.',
  categoria: 'jogos_reduzidos',
  subcategoria: 'Rondos e posse',
  publico: 'campo',
  proposalStatus: 'none',
  oculto: 0,
  fase: 'formacao',
  escalaoMin: 'Sub-13',
  escalaoMax: 'Sénior',
  duracaoMin: 20,
  intensidade: 3,
  material: 'bolas, cones, coletes',
};

/**
 * Builds the same rows on each call, from the table alone, which lets planos send them and
 * planoDaAmostra return them later.
 */
function linhasDe(nome: NomeDoPlano) {
  const { treinador, itens }: Plano = PLANOS[nome];
  // 'Força e reação em casa' stands second, so it becomes plano-2 and its items plano-2-1 to
  // plano-2-4. Inserting a plan before it would shift these ids.
  const id = `plano-${Object.keys(PLANOS).indexOf(nome) + 1}`;
  // Eight minutes become 480 seconds, and an item without minutes keeps durationSec undefined. Its
  // own params are spread after paramsVersion, so they add to it.
  return {
    id,
    treinador,
    itens: itens.map(({ minutos, params, autonomo = false, ...item }, n) => ({
      ...item,
      id: `${id}-${n + 1}`,
      planId: id,
      ordem: n + 1,
      autonomo,
      durationSec: minutos && minutos * 60,
      params: { paramsVersion: 1, ...params },
    })),
  };
}

export async function planos(a: Amostra): Promise<void> {
  const createdAt = a.instante(-30);
  await a.depoisDe(exercicios);
  // Has to precede the plans, as 'Coordenação e prevenção' contains this exercise.
  await a.enviar('rui', 'exercicios', [{ ...EXERCICIO_DO_RUI, createdAt }]);
  for (const nome of Object.keys(PLANOS) as NomeDoPlano[]) {
    const { escalao, fase, origin = 'manual', atleta }: Plano = PLANOS[nome];
    const { id, treinador, itens } = linhasDe(nome);
    // A plan aimed at nobody in particular goes to a group, with targetRef left undefined.
    const alvo = { targetType: atleta ? 'athlete' : 'group', targetRef: atleta && a.atleta(atleta) };
    const createdBy = a.conta(treinador).nome;
    await a.enviar(treinador, 'sessionPlans', [{ id, nome, escalao, fase, origin, ...alvo, createdBy, createdAt }]);
    await a.enviar(
      treinador,
      'sessionPlanItems',
      itens.map((item) => ({ ...item, createdAt })),
    );
  }
}

/** A sample plan with its coach and its items, for other samples. */
export async function planoDaAmostra(a: Amostra, nome: NomeDoPlano) {
  await a.depoisDe(planos);
  return linhasDe(nome);
}
