import type { Db } from '@/data/db';
import type { Fonte } from '../atletas/carga/cargaDaSemana';

/** The matches in which an athlete has a line, newest first: one record for both the load and the level. */
export const jogosDoAtleta = (db: Db, atleta: string) =>
  db.all<{ data: string; estado: 'convocado' | 'indisponivel'; minutos: number | null }>(
    `SELECT j.data, c.estado, c.minutos FROM convocados c JOIN jogos j ON j.id = c.jogo
     WHERE c.atleta = ? ORDER BY j.data DESC, j.id DESC`,
    [atleta],
  );

/** A match counts once it has minutes, also on its own day. */
export const cargaDosJogos: Fonte = async ({ db }, atleta) =>
  (await jogosDoAtleta(db, atleta)).flatMap(({ data, estado, minutos }) =>
    estado === 'convocado' && minutos ? { dia: data, genero: 'jogos', minutos, esforco: 'jogo' } : [],
  );
