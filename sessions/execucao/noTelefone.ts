import { juntarEscritas } from '@/data/juntarEscritas';
import {
  type EstadoGuardado,
  estadosClinicos,
  getDb,
  getSessionInstance,
  getSessionPlan,
  getSetting,
  listAtletas,
  listSessionInstanceItems,
  setSetting,
  updateSessionInstance,
  updateSessionInstanceItemExec,
} from '@/data/store';
import { nomesDistintos } from '@/ui/nomesDistintos';
import { agora, type Leitura } from './criarExecucao';
import { plantelNoTelefone } from './pedirPlantel';
import { type DoPlantel, equipaDa } from './plantel';

export interface SessaoLida extends Leitura {
  /** The name of its plan; null when that is gone or there never was one. */
  plano: string | null;
  atletas: DoPlantel[];
  /** The name under which an athlete shows in a list: two with the same name are told apart. */
  nomeDe: (quem: DoPlantel) => string;
  guardado: DoPlantel[] | null;
  clinicos: ReadonlyMap<string, EstadoGuardado>;
}

// These writes outlive the screen: a session that is opened again at once is read after the last of them.
const sessoes = juntarEscritas(updateSessionInstance, (antes, agora) => ({
  ...antes,
  ...agora,
  marcas: { ...antes.marcas, ...agora.marcas },
}));
const itensDasSessoes = juntarEscritas(updateSessionInstanceItemExec);

export const gravarSessao = sessoes.escrever;
export const gravarItem = itensDasSessoes.escrever;

const chaveDe = (sessao: string) => `plantel por acertar:${sessao}`;

/** Keeps `porAcertar` beyond the app's end, since the team's members may only be known at home. */
export const gravarPorAcertar = (sessao: string, sim: boolean) => setSetting(chaveDe(sessao), sim ? '1' : '');

/** All that the phone itself knows for running a session; null when it doesn't have it. */
export async function lerSessao(id: string): Promise<SessaoLida | null> {
  await Promise.all([sessoes.acabadas(), itensDasSessoes.acabadas()]);
  const pedidaEm = agora();
  const [sessao, itens, atletas, porAcertar, clinicos] = await Promise.all([
    getSessionInstance(id),
    listSessionInstanceItems(id),
    listAtletas(),
    getSetting(chaveDe(id)),
    getDb().then(estadosClinicos),
  ]);
  if (!sessao) return null;
  const equipa = equipaDa(sessao);
  const [plano, guardado] = await Promise.all([
    sessao.planId ? getSessionPlan(sessao.planId) : null,
    equipa ? plantelNoTelefone(equipa) : null,
  ]);
  return {
    pedidaEm,
    porAcertar: porAcertar === '1',
    sessao,
    itens,
    plano: plano?.nome ?? null,
    atletas: atletas.map(({ id, nome }) => ({ id, nome })),
    nomeDe: nomesDistintos(atletas),
    guardado,
    clinicos,
  };
}
