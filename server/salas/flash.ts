import type { apiFlashStartRun } from '@/data/api';
import type { Db } from '@/data/db';
import { inteiro, numero, ouNulo, umDe } from '../http/entrada';
import { naoEncontrado, Recusa } from '../http/recusa';
import { CONTA, rota } from '../http/rota';
import type { Familia } from '../nucleo/familia';
import { inserir } from '../nucleo/inserir';
import { ANFITRIAO, difundir, idDeTexto, instante, type Sala, salaDe } from './salas';

const ABANDONADA_MS = 86_400_000;

export async function runDe(db: Db, sala: Sala, id: number | string) {
  const run = await db.first<{ id: number; terminada_em: string | null }>(
    'SELECT id, terminada_em FROM flash_runs WHERE id = ? AND sala = ?',
    [id, sala.id],
  );
  if (!run) throw naoEncontrado('Esta run já não existe.');
  return run;
}

const timeout = ouNulo(numero({ min: 0 }));

const rotas = [
  rota({
    metodo: 'POST',
    caminho: '/rooms/:salaId/flash/runs',
    quem: ANFITRIAO,
    entrada: {
      atleta_id: idDeTexto,
      stop_type: umDe('targets', 'duration'),
      stop_value: numero({ min: 1 }),
      timeout_ms: timeout,
      difficulty_level: ouNulo(inteiro),
    },
    async faz(p): ReturnType<typeof apiFlashStartRun> {
      const { atleta_id, stop_type, stop_value, timeout_ms, difficulty_level } = p.corpo;
      // Any athlete may be named, also one that has not arrived yet: the history looks the name up with its rights.
      const fusao = await p.db.first<{ destino: string }>('SELECT destino FROM fusoes WHERE origem = ?', [atleta_id]);
      const id = await inserir(p.db, 'flash_runs', {
        sala: (await salaDe(p)).id,
        atleta: fusao?.destino ?? atleta_id,
        stop_type,
        stop_value,
        timeout_ms,
        difficulty_level,
        criada_em: p.agora,
      });
      return { run: { id } };
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/rooms/:salaId/flash/light',
    quem: ANFITRIAO,
    entrada: { device_id: ouNulo(idDeTexto), sequence: inteiro, flash_run_id: inteiro, timeout_ms: timeout },
    async faz(p) {
      const { device_id: deviceId, sequence, flash_run_id: flashRunId, timeout_ms: timeoutMs } = p.corpo;
      const sala = await salaDe(p);
      // Without a `device_id` the targets go off, also when the run was discarded before this request came: so it isn't
      // looked up.
      if (deviceId !== null) {
        const run = await runDe(p.db, sala, flashRunId);
        const luz = [run.id, sequence, deviceId];
        await p.db.run('INSERT OR REPLACE INTO flash_luzes (run, sequence, device_id) VALUES (?, ?, ?)', luz);
      }
      difundir(p, sala, 'FlashTargetLit', { deviceId, sequence, flashRunId, timeoutMs });
      return {};
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/rooms/:salaId/flash/runs/:runId/finish',
    quem: ANFITRIAO,
    entrada: { total_time_ms: numero(), finished_at: ouNulo(instante) },
    async faz(p) {
      const run = await runDe(p.db, await salaDe(p), p.params.runId);
      await p.db.run('UPDATE flash_runs SET total_time_ms = ?, terminada_em = ? WHERE id = ?', [
        // An older phone measures on a clock that can be set back during a run.
        Math.max(0, p.corpo.total_time_ms),
        p.corpo.finished_at ?? run.terminada_em ?? p.agora,
        run.id,
      ]);
      return {};
    },
  }),
  rota({
    metodo: 'DELETE',
    caminho: '/rooms/:salaId/flash/runs/:runId',
    quem: ANFITRIAO,
    async faz(p) {
      const run = await runDe(p.db, await salaDe(p), p.params.runId);
      if (run.terminada_em) throw new Recusa(422, 'Esta run já terminou: fica no histórico.');
      await p.db.run('DELETE FROM flash_runs WHERE id = ?', [run.id]);
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/flash/cleanup-stale',
    quem: CONTA,
    async faz({ db, conta, agora }) {
      // A run without a light is a replay that stopped half-way, and its phone will go on with it.
      await db.run(
        `DELETE FROM flash_runs WHERE terminada_em IS NULL AND criada_em < ?
           AND sala IN (SELECT id FROM salas WHERE anfitriao = ?) AND id IN (SELECT run FROM flash_luzes)`,
        [new Date(Date.parse(agora) - ABANDONADA_MS).toISOString(), conta.id],
      );
    },
  }),
];

/** The runs of Flash, while they are played or replayed. */
export const FLASH: Familia = { rotas };
