import { randomUUID } from 'node:crypto';
import type { Db } from '@/data/db';
import type { Linha } from '../nucleo/linhas';
import type { Momento } from '../nucleo/tabela';
import { refazerMinutos } from './ficha';

async function trocarNosEventos(db: Db, de: string, para: string, jogo: number | null = null): Promise<void> {
  for (const coluna of ['atleta', 'atleta2']) {
    const onde = `${coluna} = ? AND jogo = coalesce(?, jogo)`;
    await db.run(`UPDATE eventos_de_jogo SET ${coluna} = ? WHERE ${onde}`, [para, de, jogo]);
  }
}

/**
 * The score and the others' minutes must outlive a deleted athlete. So the events stay, with the place in the line-up
 * that they start from, under an id that is nobody's and differs from game to game.
 */
export async function esquecerNosEventos({ db }: Momento, { id: atleta }: Linha): Promise<void> {
  const jogos = await db.all<{ jogo: number }>(
    'SELECT DISTINCT jogo FROM eventos_de_jogo WHERE ? IN (atleta, atleta2)',
    [atleta],
  );
  for (const { jogo } of jogos) {
    const ninguem = `apagado-${randomUUID()}`;
    await trocarNosEventos(db, atleta, ninguem, jogo);
    await db.run(
      `INSERT INTO convocados (jogo, atleta, estado, slot)
       SELECT jogo, ?, estado, slot FROM convocados WHERE jogo = ? AND atleta = ? AND slot IS NOT NULL`,
      [ninguem, jogo, atleta],
    );
  }
}

export const fundirEventos = ({ db }: Momento, origem: Linha, destino: Linha) =>
  trocarNosEventos(db, origem.id, destino.id);

/** Where both athletes of a merge have a line in one game, the destination's takes what only the other knew. */
export async function fundirConvocados({ db }: Momento, origem: Linha, destino: Linha): Promise<void> {
  const ids = [destino.id, origem.id];
  const ouOutro = (coluna: string) => `${coluna} = coalesce(d.${coluna}, o.${coluna})`;
  const seNaoRespondeu = (coluna: string) => `${coluna} = iif(d.resposta = 'pendente', o.${coluna}, d.${coluna})`;
  await db.run(
    `UPDATE convocados AS d SET estado = iif(o.estado = 'convocado', o.estado, d.estado),
       capitao = max(d.capitao, o.capitao), minutos = coalesce(nullif(d.minutos, 0), o.minutos, d.minutos),
       ${['presente', 'numero', 'slot', 'golos_sofridos'].map(ouOutro)},
       ${['resposta', 'resposta_motivo', 'resposta_papel'].map(seNaoRespondeu)}
     FROM convocados o WHERE o.jogo = d.jogo AND d.atleta = ? AND o.atleta = ?`,
    ids,
  );
  await db.run('UPDATE OR IGNORE convocados SET atleta = ? WHERE atleta = ?', ids);

  const deAmbos = await db.all<{ jogo: number }>('SELECT jogo FROM convocados WHERE atleta = ?', [origem.id]);
  await db.run('DELETE FROM convocados WHERE atleta = ?', [origem.id]);
  for (const { jogo } of deAmbos) await refazerMinutos(db, jogo);
}

/**
 * Counts the minutes anew in all games of athletes whose merge was taken back: their events are apart again, and the
 * sheets may have gone on since.
 */
export async function refazerJogos({ db }: Momento, atletas: readonly string[]): Promise<void> {
  const jogos = await db.all<{ jogo: number }>(
    'SELECT DISTINCT jogo FROM convocados WHERE atleta IN (SELECT value FROM json_each(?))',
    [JSON.stringify(atletas)],
  );
  for (const { jogo } of jogos) await refazerMinutos(db, jogo);
}
