import type { Adjunto } from '@/data/api';
import type { Db, Valor } from '@/data/db';

/** Ends one appointment of a team, or all of them. */
export async function retirarAdjuntos(db: Db, equipa: Valor, nomeacao: Valor = null): Promise<void> {
  const quais = 'FROM adjuntos WHERE equipa = ? AND id = CAST(coalesce(?, id) AS INTEGER)';
  await db.run(
    `INSERT OR IGNORE INTO antigos_adjuntos (equipa, conta) SELECT equipa, conta ${quais}
     AND conta IN (SELECT id FROM contas)`,
    [equipa, nomeacao],
  );
  await db.run(`DELETE ${quais}`, [equipa, nomeacao]);
}

export const adjuntosDe = async (db: Db, equipa: number) => ({
  adjuntos: await db.all<Adjunto>(
    'SELECT j.id, j.conta AS user_id, c.nome FROM adjuntos j JOIN contas c ON c.id = j.conta WHERE j.equipa = ? ORDER BY c.nome',
    [equipa],
  ),
});
