import type { Db } from '@/data/db';
import {
  createSessionPlan,
  getDb,
  getSessionPlan,
  guardarRascunho,
  lerRascunho,
  listSessionPlanItems,
  replaceSessionPlanItems,
  updateSessionPlan,
} from '@/data/store';
import {
  disputados,
  type Escritos,
  lerEscritos,
  mudadosNoPlano,
  PLANO_NOVO,
  type PlanoEditado,
  planoEditado,
} from './rascunho';

/** Keeps what is typed for a plan, or for a new one, in case the app is ended. Null once it is saved or dropped. */
export const guardarEscritos = (plano: string | null, escritos: Escritos | null): Promise<void> =>
  guardarRascunho('plano', plano ?? '', escritos);

/** A plan as it is stored, and what had been typed into it since. */
export interface PlanoLido {
  /** Null until the first save. */
  id: string | null;
  guardado: PlanoEditado;
  escritos: Escritos | null;
}

async function lerGuardado(id: string, tx: Db): Promise<PlanoEditado | null> {
  const plano = await getSessionPlan(id, tx);
  return plano && planoEditado(plano, await listSessionPlanItems(id, tx));
}

/** Null when the phone doesn't have the plan. */
export async function lerPlano(id: string | null): Promise<PlanoLido | null> {
  const escritos = lerEscritos(await lerRascunho('plano', id ?? ''));
  if (!id) return { id, guardado: PLANO_NOVO, escritos };
  const guardado = await (await getDb()).transaction((tx) => lerGuardado(id, tx));
  return guardado && { id, guardado, escritos };
}

const emOrdem = (itens: PlanoEditado['itens']) =>
  itens.map(({ chave, ...item }, i) => ({ ...item, id: chave, ordem: i + 1 }));

async function criar({ itens, ...campos }: PlanoEditado, tx: Db): Promise<string> {
  const deUmNovo = { origin: 'manual', targetType: 'group', targetRef: null, createdBy: '' } as const;
  const { id } = await createSessionPlan({ ...campos, ...deUmNovo }, tx);
  await replaceSessionPlanItems(id, emOrdem(itens), tx);
  return id;
}

async function mudar(id: string, { itens, ...campos }: Partial<PlanoEditado>, tx: Db): Promise<string> {
  // What a coach has changed is no built-in plan any more.
  if (itens || Object.keys(campos).length) await updateSessionPlan(id, { ...campos, createdBy: '' }, tx);
  if (itens) await replaceSessionPlanItems(id, emOrdem(itens), tx);
  return id;
}

type Gravacao =
  | { tipo: 'gravado'; id: string; guardado: PlanoEditado }
  | { tipo: 'semNome' | 'apagado' }
  /** Nothing was written: `disputa` is what is stored where only the coach can decide. */
  | { tipo: 'disputado'; guardado: PlanoEditado; disputa: Partial<PlanoEditado> };

/**
 * Lays what was typed over the plan as it is stored now, all or nothing; where nothing was typed, nothing is written.
 * Without an id it makes a new plan, of `modelo` and what was typed.
 */
export const gravarPlano = async (id: string | null, modelo: PlanoEditado, escritos: Escritos): Promise<Gravacao> =>
  (await getDb()).transaction(async (tx) => {
    const guardado = id ? await lerGuardado(id, tx) : modelo;
    if (!guardado) return { tipo: 'apagado' };
    const mudados = mudadosNoPlano(escritos, guardado);
    if (mudados.nome !== undefined) mudados.nome = mudados.nome.trim();
    if (!(mudados.nome ?? guardado.nome).trim()) return { tipo: 'semNome' };
    const disputa = id ? disputados(escritos, guardado) : {};
    if (Object.keys(disputa).length) return { tipo: 'disputado', guardado, disputa };

    const gravado = id ? await mudar(id, mudados, tx) : await criar({ ...modelo, ...mudados }, tx);
    return { tipo: 'gravado', id: gravado, guardado: (await lerGuardado(gravado, tx)) ?? guardado };
  });
