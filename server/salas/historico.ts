/*
 * Answers two read requests about Flash runs that have an end time: the list of the caller's own
 * rooms, and the runs of one room with their counts. Both routes read the rows first, then pass
 * the athletes through a name reader made for that request, so a name appears only if the account
 * may read it now. A run's counts come from its stored reactions and lights, which `contarRun`
 * puts together.
 */
import type { apiFlashRuns, apiFlashSessions, FlashRunRow } from '@/data/api';
import type { Db } from '@/data/db';
import { type Autor, CONTA, rota } from '../http/rota';
import { podeLerAtleta } from '../nucleo/direitos';
import type { Familia } from '../nucleo/familia';
import { lerLinha } from '../nucleo/linhas';
import { contarRun, type Reacao } from './contarRun';
import { ANFITRIAO, salaDe } from './salas';

type Run = { id: number; atleta_id: string } & Pick<
  FlashRunRow,
  'total_time_ms' | 'stop_type' | 'stop_value' | 'difficulty_level' | 'timeout_ms'
>;

/** Gives the names that this account may read at this moment, each looked up once. */
function leitorDeNomes(autor: Autor) {
  // An empty string is kept for an athlete who is missing or may not be read, so a refusal is
  // remembered too and turns into 'Atleta' on the way out.
  const lidos = new Map<string, string>();
  return async (atleta: string): Promise<string> => {
    if (!lidos.has(atleta)) {
      const linha = await lerLinha(autor.db, 'atletas', 0, atleta);
      lidos.set(atleta, linha && (await podeLerAtleta(autor, linha)) ? JSON.parse(linha.dados).nome : '');
    }
    return lidos.get(atleta) || 'Atleta';
  };
}

/** A run's counts, as its history shows them. */
export async function contasDe(db: Db, run: number) {
  // Ordering by id hands the reactions over in the order in which they were stored. Those without
  // a sequence are left out, as they can't be matched to a numbered light.
  const reacoes = await db.all<Reacao>(
    `SELECT r.sequence, p.device_id, r.reaction_time_ms, r.correct, r.do_comando
     FROM reacoes r JOIN participantes p ON p.id = r.participante
     WHERE r.run = ? AND r.sequence IS NOT NULL ORDER BY r.id`,
    [run],
  );
  const luzes = await db.all<Pick<Reacao, 'sequence' | 'device_id'>>('SELECT * FROM flash_luzes WHERE run = ?', [run]);
  return contarRun(reacoes, new Map(luzes.map((luz) => [luz.sequence, luz.device_id])));
}

const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/flash/sessions',
    quem: CONTA,
    async faz(p): ReturnType<typeof apiFlashSessions> {
      const salas = await p.db.all<{ room_id: number; code: string; last_finished_at: string; ids: string }>(
        `SELECT s.id AS room_id, s.codigo AS code, max(r.terminada_em) AS last_finished_at,
           json_group_array(r.atleta ORDER BY r.terminada_em, r.id) AS ids
         FROM salas s JOIN flash_runs r ON r.sala = s.id WHERE s.anfitriao = ? AND r.terminada_em IS NOT NULL
         GROUP BY s.id ORDER BY last_finished_at DESC, s.id DESC`,
        [p.conta.id],
      );
      const nomeDe = leitorDeNomes(p);
      const sessions = [];
      for (const { ids, ...sala } of salas) {
        // One entry per run, so an athlete may repeat: ["7","9","7"] gives a `run_count` of 3 but
        // only two names.
        const umPorRun: string[] = JSON.parse(ids);
        // Repeats must go before the parallel lookups: the reader fills its map only after
        // awaiting, so equal ids started together would each query the database.
        const atletas = await Promise.all([...new Set(umPorRun)].map(nomeDe));
        sessions.push({ ...sala, run_count: umPorRun.length, atletas });
      }
      return { sessions };
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/rooms/:salaId/flash/runs',
    quem: ANFITRIAO,
    async faz(p): ReturnType<typeof apiFlashRuns> {
      const terminadas = await p.db.all<Run>(
        `SELECT id, atleta AS atleta_id, total_time_ms, stop_type, stop_value, difficulty_level, timeout_ms
         FROM flash_runs WHERE sala = ? AND terminada_em IS NOT NULL ORDER BY terminada_em, id`,
        [(await salaDe(p)).id],
      );
      const nomeDe = leitorDeNomes(p);
      const runs = [];
      for (const { id, ...run } of terminadas) {
        runs.push({ ...run, atleta_nome: await nomeDe(run.atleta_id), ...(await contasDe(p.db, id)) });
      }
      return { runs };
    },
  }),
];

/** The finished Flash runs of one's own rooms. */
export const HISTORICO: Familia = { rotas };
