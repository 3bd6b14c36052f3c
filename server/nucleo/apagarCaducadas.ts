import type { Momento, Tabelas } from './tabela';

/** Erases the rows that are past their time, whether or not anybody asks for them again. */
export async function apagarCaducadas({ db, agora }: Momento, tabelas: Tabelas): Promise<void> {
  for (const [nome, { caduca }] of Object.entries(tabelas)) {
    if (caduca) await db.run(`DELETE FROM ${nome} WHERE ${caduca}`, [agora]);
  }
}
