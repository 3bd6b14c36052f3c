import {
  createSessionPlan,
  getDb,
  getSessionPlan,
  listSessionPlanItems,
  replaceSessionPlanItems,
  updateSessionPlan,
} from '@/data/store';
import { type Rascunho, rascunhoDe } from './rascunho';

/** Null when the phone doesn't have the plan. */
export const lerRascunho = async (id: string): Promise<Rascunho | null> =>
  (await getDb()).transaction(async (tx) => {
    const plano = await getSessionPlan(id, tx);
    return plano && rascunhoDe(plano, await listSessionPlanItems(id, tx));
  });

/** Writes the plan with its items, all or nothing, and gives their ids. Null when the plan has been deleted. */
export const gravarRascunho = async ({ id: anterior, forma, itens }: Rascunho) =>
  (await getDb()).transaction(async (tx) => {
    const campos = { ...forma, nome: forma.nome.trim(), createdBy: '' };
    if (anterior && !(await updateSessionPlan(anterior, campos, tx))) return null;
    const id = anterior ?? (await createSessionPlan(campos, tx)).id;
    const ordenados = itens.map(({ chave, ...item }, i) => ({ ...item, ordem: i + 1 }));
    await replaceSessionPlanItems(id, ordenados, tx);
    const guardados = await listSessionPlanItems(id, tx);
    return { id, dosItens: new Map(itens.map(({ chave }, i) => [chave, guardados[i]?.id])) };
  });
