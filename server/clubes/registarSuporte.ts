import type { Db } from '@/data/db';
import type { Direito, Pedido } from '../http/rota';
import { diaLocal } from '../nucleo/diaLocal';
import { inserir } from '../nucleo/inserir';

/** The accounts of an athlete and of the guardians. */
export const familiaDe = (db: Db, atleta: string) =>
  db.all<{ conta: number }>(
    `SELECT c.id AS conta FROM linhas l JOIN contas c
     ON c.id = l.user_id OR c.id IN (SELECT encarregado FROM educandos WHERE atleta = l.user_id)
     WHERE l.tabela = 'atletas' AND l.espaco = 0 AND l.id = ?`,
    [atleta],
  );

interface Feito {
  atleta: string;
  /** What it was about, as the family reads it. */
  motivo: string;
  /** The same with the same paper on the same day is one line. Each change to a fee has its own. */
  documento?: number | null;
}

/**
 * Leaves a line on the family's homes where the service's support did something about one athlete in a club's office,
 * which it may in every club. `quem` is the right by which it could: who has that without being an administrator is no
 * support.
 */
export async function registarSuporte(
  pedido: Pedido,
  quem: Direito,
  { atleta, motivo, documento = null }: Feito,
): Promise<void> {
  const { db, conta, agora } = pedido;
  if (!conta.is_admin || (await quem.pode({ ...pedido, conta: { ...conta, is_admin: 0 } }))) return;
  for (const { conta: conta_id } of await familiaDe(db, atleta)) {
    const ultimo = await db.first<{ em: string | null }>(
      'SELECT max(em) AS em FROM acessos_de_suporte WHERE conta_id = ? AND por = ? AND motivo = ? AND documento = ?',
      [conta_id, conta.nome, motivo, documento],
    );
    if (ultimo?.em && diaLocal(ultimo.em) === diaLocal(agora)) continue;
    await inserir(db, 'acessos_de_suporte', { conta_id, por: conta.nome, motivo, em: agora, documento });
  }
}
