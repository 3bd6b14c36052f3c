import type { Db } from '@/data/db';
import type { Conta } from '../nucleo/conta';
import { diaLocal } from '../nucleo/diaLocal';

/**
 * The condition under which the guardian's say lets the photo of the account `c` be in the rankings; its parameter is
 * today. Up to 14 a guardian has to allow it, from 15 on it is enough that none has refused, and from the 18th birthday
 * on nobody is asked. Asking again takes no refusal back.
 */
export const FOTO_AUTORIZADA = `((substr(c.nascimento, 1, 4) + 18) || substr(c.nascimento, 5) <= ? OR CASE c.menor
  WHEN 1 THEN EXISTS (SELECT 1 FROM consentimentos k WHERE k.conta = c.id AND k.genero = 'ranking' AND k.estado = 'aceite')
  ELSE NOT EXISTS (SELECT 1 FROM consentimentos k WHERE k.conta = c.id AND k.genero = 'ranking'
    AND (k.estado = 'recusado' OR (k.estado = 'pendente' AND k.respondido_antes))) END)`;

export const fotoAutorizada = async (db: Db, conta: Pick<Conta, 'id'>, agora: string): Promise<boolean> =>
  !!(await db.first(`SELECT 1 FROM contas c WHERE c.id = ? AND ${FOTO_AUTORIZADA}`, [conta.id, diaLocal(agora)]));
