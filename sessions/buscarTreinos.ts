import { apiCoachAssignments, apiMyAssignments } from '@/data/api';
import {
  comSaidas,
  getDb,
  guardarAtribuicoesCache,
  nowIso,
  type PapelNaCache,
  removerAtribuicoesBlePorOpIds,
} from '@/data/store';

const PEDIR: Record<PapelNaCache, typeof apiMyAssignments> = { athlete: apiMyAssignments, coach: apiCoachAssignments };

let pedidas = 0;
let guardada = 0;

/** Brings the phone's copy of an athlete's trainings, or of those that a coach gave, up to date. */
export async function buscarTreinos(papel: PapelNaCache, token: string): Promise<true> {
  // The account's database is taken before the request: an answer that comes after a change of account finds it closed.
  const db = await getDb();
  const vez = ++pedidas;
  const pedidaEm = nowIso();
  return comSaidas<true>(async (sairam) => {
    const { assignments, deleted_op_ids } = await PEDIR[papel](token);
    // A list that a newer one has overtaken would bring back what was deleted in between.
    if (vez < guardada) return true;
    guardada = vez;
    await guardarAtribuicoesCache(papel, assignments ?? [], pedidaEm, db, papel === 'coach' ? sairam : []);
    await removerAtribuicoesBlePorOpIds(deleted_op_ids ?? [], db);
    return true;
  });
}
