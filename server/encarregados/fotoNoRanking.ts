import type { Db } from '@/data/db';
import { encarregadoDeixa } from '../nucleo/acessos';
import type { Conta } from '../nucleo/conta';
import { diaLocal } from '../nucleo/diaLocal';
import { FEZ_18 } from '../nucleo/educandos';

/**
 * The condition under which the guardian's say lets the photo of the account `c` be in the rankings; its parameter is
 * today. From the 18th birthday on nobody is asked.
 */
export const FOTO_AUTORIZADA = `(${FEZ_18} OR ${encarregadoDeixa('ranking')})`;

export const fotoAutorizada = async (db: Db, conta: Pick<Conta, 'id'>, agora: string): Promise<boolean> =>
  !!(await db.first(`SELECT 1 FROM contas c WHERE c.id = ? AND ${FOTO_AUTORIZADA}`, [conta.id, diaLocal(agora)]));
