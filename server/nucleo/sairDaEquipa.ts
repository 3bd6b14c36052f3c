import type { Valor } from '@/data/db';
import { momentoLocal } from './diaLocal';
import type { Momento } from './tabela';

/**
 * Takes the members of an SQL condition out of their teams, and out of the line-ups of games to come: somebody else has
 * to start there. Gives how many they were.
 */
export async function sairDaEquipa({ db, agora }: Momento, quais: string, valores: Valor[]): Promise<number> {
  await db.run(
    `UPDATE convocados SET slot = NULL, capitao = 0
     WHERE slot IS NOT NULL AND (jogo, atleta) IN (
       SELECT j.id, m.atleta FROM jogos j JOIN membros m ON m.equipa = j.equipa
       WHERE ficha_fechada_em IS NULL AND data || ' ' || coalesce(hora, '00:00') > ? AND m.id IN (
         SELECT id FROM membros WHERE ${quais}))`,
    [momentoLocal(agora), ...valores],
  );
  const { changes } = await db.run(`DELETE FROM membros WHERE ${quais}`, valores);
  return changes;
}
