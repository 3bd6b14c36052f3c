import type { Db } from '@/data/db';

/** The guardian's switch for technical analysis, of an athlete with or without an account: on until switched off. */
export const analiseTecnicaLigada = async (db: Db, atleta: string): Promise<boolean> =>
  !(await db.first('SELECT 1 FROM analises_desligadas WHERE atleta = ?', [atleta]));
