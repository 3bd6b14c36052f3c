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
import { PLANO_NOVO, type Rascunho, rascunhoDe } from './rascunho';

/** Keeps what is typed for a plan, or for a new one, in case the app is ended. Null once it is saved or dropped. */
export const guardarEscrito = (plano: string | null, escrito: Rascunho | null): Promise<void> =>
  guardarRascunho('plano', plano ?? '', escrito);

/** A plan as it was saved, and what had been typed since. */
export interface PlanoLido {
  guardado: Rascunho;
  escrito: Rascunho | null;
}

/** Null when the phone doesn't have the plan. */
export async function lerPlano(id: string | null): Promise<PlanoLido | null> {
  const escrito = await lerRascunho<Rascunho>('plano', id ?? '');
  return (await getDb()).transaction(async (tx) => {
    const plano = id && (await getSessionPlan(id, tx));
    if (id && !plano) return null;
    return {
      guardado: plano ? rascunhoDe(plano, await listSessionPlanItems(plano.id, tx)) : PLANO_NOVO,
      escrito,
    };
  });
}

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
