import { stat, statfs } from 'node:fs/promises';
import type { apiAdminStats, apiAdminStatus, EstadoDoSistema } from '@/data/api';
import type { Db } from '@/data/db';
import { version } from '@/package.json';
import { rota } from '../http/rota';
import { ADMINISTRADOR } from '../nucleo/direitos';
import type { Familia } from '../nucleo/familia';

async function contar(db: Db, quais: string): Promise<number> {
  return (await db.first<{ n: number }>(`SELECT count(*) AS n FROM ${quais}`))?.n ?? 0;
}

/** The size of the database's file and of the disk that holds it; a database in memory has neither. */
async function armazenamento(db: Db): Promise<EstadoDoSistema['armazenamento']> {
  const base = await db.first<{ file: string }>("SELECT file FROM pragma_database_list WHERE name = 'main'");
  if (!base?.file) return { usadoBytes: null, totalBytes: null };
  const disco = await statfs(base.file);
  // Much of it may still lie in the log that SQLite writes first.
  const ficheiros = await Promise.all([base.file, `${base.file}-wal`].map((f) => stat(f).catch(() => null)));
  const usadoBytes = ficheiros.reduce((soma, ficheiro) => soma + (ficheiro?.size ?? 0), 0);
  return { usadoBytes, totalBytes: disco.blocks * disco.bsize };
}

async function importador(db: Db): Promise<EstadoDoSistema['importador']> {
  const ultima = await db.first<{ em: string | null }>('SELECT max(importado_em) AS em FROM emparelhamentos');
  const ultimaSync = ultima?.em ?? null;
  const jogos = await contar(db, 'jogos j JOIN equipas e ON e.id = j.equipa WHERE e.apagada = 0');
  return { ativo: !!ultimaSync, ultimaSync, jogos };
}

const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/admin/status',
    quem: ADMINISTRADOR,
    async faz({ db }): ReturnType<typeof apiAdminStatus> {
      const inicio = performance.now();
      await contar(db, 'linhas');
      const latenciaMs = Math.round((performance.now() - inicio) * 10) / 10;
      return {
        baseDados: { ok: true, latenciaMs },
        // Mail only goes into a table of this database: there is no mail server whose answer could be timed.
        email: { ok: true, latenciaMs: null },
        importador: await importador(db),
        armazenamento: await armazenamento(db),
        backup: null,
        versoes: { api: version, consola: null, app: null },
      };
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/admin/stats',
    quem: ADMINISTRADOR,
    faz: async ({ db }): ReturnType<typeof apiAdminStats> => ({
      contas: await contar(db, 'contas'),
      clubes: await contar(db, 'clubes'),
      atletas: await contar(db, "linhas WHERE tabela = 'atletas' AND apagada = 0"),
      metricas: await contar(db, "propostas_de_metrica WHERE estado = 'aprovada'"),
      exercicios: await contar(db, "biblioteca WHERE json_extract(dados, '$.oculto') IS NOT 1"),
      treinos: await contar(db, "linhas WHERE tabela = 'session_instances' AND apagada = 0"),
    }),
  }),
];

/** What administrators read about the service itself. */
export const SISTEMA: Familia = { rotas };
