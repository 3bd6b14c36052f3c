import {
  createSessionPlan,
  getDb,
  getSessionPlan,
  getSetting,
  listSessionPlanItems,
  replaceSessionPlanItems,
  setSetting,
  updateSessionPlan,
} from '@/data/store';
import { juntarEscritas } from '../juntarEscritas';
import { PLANO_NOVO, type Rascunho, rascunhoDe } from './rascunho';

const chaveDe = (plano: string | null) => `rascunho do plano:${plano ?? ''}`;
const escritos = juntarEscritas((chave: string, { texto }: { texto: string }) => setSetting(chave, texto));

/** Keeps what is typed for a plan, or for a new one, in case the app is ended. Null once it is saved or dropped. */
export async function guardarEscrito(plano: string | null, escrito: Rascunho | null): Promise<void> {
  // A phone that can't write says so when the plan is saved.
  await escritos.escrever(chaveDe(plano), { texto: escrito ? JSON.stringify(escrito) : '' }).catch(() => {});
}

/** A plan as it was saved, and what had been typed since. */
export interface PlanoLido {
  guardado: Rascunho;
  escrito: Rascunho | null;
}

/** Null when the phone doesn't have the plan. */
export async function lerPlano(id: string | null): Promise<PlanoLido | null> {
  await escritos.acabadas();
  return (await getDb()).transaction(async (tx) => {
    const plano = id && (await getSessionPlan(id, tx));
    if (id && !plano) return null;
    const texto = await getSetting(chaveDe(id), tx);
    return {
      guardado: plano ? rascunhoDe(plano, await listSessionPlanItems(plano.id, tx)) : PLANO_NOVO,
      escrito: texto ? (JSON.parse(texto) as Rascunho) : null,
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
