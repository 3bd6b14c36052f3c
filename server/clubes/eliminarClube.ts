import type { Db } from '@/data/db';
import { Recusa } from '../http/recusa';

/** The teams stay, without a club. */
export const tirarDasEquipas = (db: Db, clube: number) =>
  db.run('UPDATE equipas SET clube = NULL WHERE clube = ?', [clube]);

/** One club had been entered twice: the teams of `repetido` are `clube`'s. */
export async function juntarClubes(db: Db, repetido: number, clube: number): Promise<void> {
  await db.run('UPDATE equipas SET clube = ? WHERE clube = ?', [clube, repetido]);
  await db.run('DELETE FROM clubes WHERE id = ?', [repetido]);
}

const PRESO = 'Este clube tem prestações ou documentos de atletas, que se perderiam. Não pode ser eliminado.';

/** Deletes a club with its roles and its links to athletes, unless instalments or documents would be lost. */
export async function eliminarClube(db: Db, clube: number): Promise<void> {
  const preso = await db.first(
    `SELECT 1 FROM prestacoes p JOIN quotas q ON q.id = p.quota WHERE q.clube = ?
     UNION ALL SELECT 1 FROM documentos WHERE clube = ?`,
    [clube, clube],
  );
  if (preso) throw new Recusa(422, PRESO);
  await tirarDasEquipas(db, clube);
  await db.run('DELETE FROM clubes WHERE id = ?', [clube]);
}
