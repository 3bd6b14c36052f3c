/*
 * Schedules sample plans as sessions, some already run and some to come, for a team, a single
 * athlete or neither. For each session it takes the plan's rows, sends one session instance under
 * the plan's coach, then sends a copy of each plan item as an instance item. The copies carry the
 * exercise's name and category, which are looked up on the server. The sessions are sent one after
 * another, once the two teams they refer to exist.
 */
import type { Done } from '@/data/tipos';
import type { Amostra } from '../../amostra/amostra';
import { equipaDaAmostra } from '../../equipas/amostra';
import { procurarExercicio } from '../../exercicios/nomeDoExercicio';
import { equipaDeSabado, MEMBROS_DE_SABADO } from './equipaDeSabado';
import { type NomeDoPlano, planoDaAmostra } from './planos';

/**
 * When both an athlete and a team are given, the athlete wins. With neither, the session is aimed
 * at a group without a targetRef, as in 'sessao-do-plantel'.
 */
interface Sessao {
  id: string;
  plano: NomeDoPlano;
  /** Days from today. */
  dia: number;
  equipa?: number;
  atleta?: string;
  presentes?: readonly string[];
  /**
   * Keys are athletes as the sample names them, values the kind of absence, such as 'justificada'.
   */
  ausentes?: Record<string, string>;
  /** How each exercise went. A session that has these is done. */
  feitos?: readonly { done: Done; cargaKg?: number; notasExec?: string }[];
}

/** Schedules a sample plan, as its coach's phone would. */
export async function sessaoDaAmostra(a: Amostra, sessao: Sessao): Promise<void> {
  const { id, dia, equipa, atleta, presentes = [], ausentes = {}, feitos } = sessao;
  const { id: planId, treinador, itens } = await planoDaAmostra(a, sessao.plano);
  // Keeps creation before both the session and today: a session at day -7 was created at -8, one
  // at day 5 at -1.
  const createdAt = a.instante(Math.min(dia, 0) - 1);
  const linha = {
    id,
    planId,
    targetType: atleta ? 'athlete' : 'group',
    targetRef: atleta ? a.atleta(atleta) : equipa?.toString(),
    presencas: presentes.map(a.atleta),
    ausencias: Object.fromEntries(Object.entries(ausentes).map(([quem, como]) => [a.atleta(quem), como])),
    date: a.dia(dia),
    status: feitos ? 'realizada' : 'planeada',
    createdAt,
  };
  await a.enviar(treinador, 'sessionInstances', [linha]);
  for (const [n, item] of itens.entries()) {
    const exercicio = await procurarExercicio(a.db, a.conta(treinador).id, item.exerciseId);
    // A plan that names an unknown exercise stops the sample here instead of leaving an item
    // without a name.
    if (!exercicio) throw new Error(`Não há o exercício «${item.exerciseId}».`);
    const copia = { ...item, exerciseNome: exercicio.nome, exerciseCategoria: exercicio.categoria, createdAt };
    // Results match items by position. A session to come has none, and a list that is too short
    // leaves the rest at 'nao'.
    const feito = feitos?.[n] ?? { done: 'nao' };
    // The new id must come after the spread, because the copy still holds the plan item's id. The
    // first item of 'sessao-de-hoje' becomes sessao-de-hoje-1.
    await a.enviar(treinador, 'sessionInstanceItems', [{ ...copia, ...feito, id: `${id}-${n + 1}`, instanceId: id }]);
  }
}

const SIM = { done: 'sim' } as const;

export async function sessoes(a: Amostra): Promise<void> {
  const sabado = await equipaDeSabado(a);
  const juvenis = await equipaDaAmostra(a, 'Juvenis femininos');
  const todas: Sessao[] = [
    {
      id: 'sessao-feita',
      plano: 'Cruzamentos e jogo aéreo',
      dia: -7,
      equipa: sabado,
      presentes: MEMBROS_DE_SABADO.slice(0, 3),
      ausentes: { 'Hugo Sobral': 'justificada', 'Íris Valadares': 'dispensado' },
      feitos: [SIM, SIM, { done: 'parcial', notasExec: 'Vento forte: só de um lado.' }, { done: 'nao' }],
    },
    {
      id: 'sessao-feita-do-tomas',
      plano: 'Força e reação em casa',
      dia: -3,
      atleta: 'tomas',
      feitos: [SIM, { done: 'sim', cargaKg: 22.5 }, SIM, { done: 'parcial' }],
    },
    { id: 'sessao-de-hoje', plano: 'Cruzamentos e jogo aéreo', dia: 0, equipa: sabado },
    { id: 'sessao-do-tomas', plano: 'Correção da queda lateral', dia: 2, atleta: 'tomas' },
    { id: 'sessao-do-plantel', plano: 'Força e reação em casa', dia: 5 },
    {
      id: 'sessao-feita-do-rui',
      plano: 'Coordenação e prevenção',
      dia: -4,
      presentes: ['matilde'],
      feitos: [SIM, SIM, SIM, { done: 'parcial' }, SIM],
    },
    { id: 'sessao-do-rui', plano: 'Coordenação e prevenção', dia: 3, equipa: juvenis },
  ];
  for (const sessao of todas) await sessaoDaAmostra(a, sessao);
}
