import { getSessionInstance, getSessionPlan, listAtletas, listSessionInstanceItems } from '@/data/store';
import { agora, type Leitura } from './criarExecucao';
import { type DoPlantel, equipaDa, plantelGuardado } from './plantel';

export interface SessaoLida extends Leitura {
  /** The name of its plan; null when that is gone or there never was one. */
  plano: string | null;
  atletas: DoPlantel[];
  guardado: DoPlantel[] | null;
}

/** All that the phone itself knows for running a session; null when it doesn't have it. */
export async function lerSessao(id: string): Promise<SessaoLida | null> {
  const pedidaEm = agora();
  const [sessao, itens, atletas] = await Promise.all([
    getSessionInstance(id),
    listSessionInstanceItems(id),
    listAtletas(),
  ]);
  if (!sessao) return null;
  const equipa = equipaDa(sessao);
  const [plano, guardado] = await Promise.all([
    sessao.planId ? getSessionPlan(sessao.planId) : null,
    equipa ? plantelGuardado(equipa) : null,
  ]);
  return {
    pedidaEm,
    sessao,
    itens,
    plano: plano?.nome ?? null,
    atletas: atletas.map(({ id, nome }) => ({ id, nome })),
    guardado,
  };
}
