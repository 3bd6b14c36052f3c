// Measures the phone's store on Node's binding, and how much of a pull's time SQLite itself would need. Run it alone with
// `npm run bench -- store`.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import Database from 'libsql';
import {
  applyServerResultados,
  createAtleta,
  getDb,
  getUnsynced,
  initDb,
  markAllUnsynced,
  markSynced,
} from '@/data/store';
import { anotar, mediana, mostrar, titulo } from '../cronometro';

const VEZES = 9;

/**
 * The zero-padded number at the start makes the ids sort as text in the order of `i`, and
 * medirTudo counts on that to cut the table down. The key order matters too: abrirSQLite takes its
 * column list from the first object.
 */
const resultados = Array.from({ length: 10_000 }, (_, i) => ({
  id: `${String(i).padStart(8, '0')}-7c1e-4a53-9d2b-0f6e5a4b3c2d`,
  atletaId: `atleta-${i % 30}`,
  atletaNome: `João ${i % 30}`,
  drill: 'reacao',
  levelId: '1',
  speed: 0,
  modo: 'cronometrada',
  targetMode: 'temporizado',
  duracaoMs: 250 + (i % 100),
  pontos: 300 + (i % 200),
  acertos: 10,
  erros: 0,
  falsosPositivos: 0,
  createdAt: '2026-01-01T10:00:00.000Z',
}));

type Passos = () => Promise<unknown>;

async function cronometrar(passos: Passos): Promise<number> {
  const inicio = performance.now();
  await passos();
  return performance.now() - inicio;
}

/**
 * `antes` runs before every round and outside the clock, so a round can get its starting state
 * back without that work counting.
 */
async function medir(oQue: string, passos: Passos, antes: Passos = async () => {}): Promise<void> {
  const tempos: number[] = [];
  for (let i = 0; i < VEZES; i++) {
    await antes();
    tempos.push(await cronometrar(passos));
  }
  mostrar(oQue, tempos);
}

/**
 * The floor: SQLite by itself, with one prepared statement for each row, on a table like the store's. Gives the function
 * that empties it and the one that writes the rows.
 */
async function abrirSQLite() {
  const pasta = mkdtempSync(join(tmpdir(), 'sqlite-'));
  process.once('exit', () => rmSync(pasta, { recursive: true, force: true }));
  const base = new Database(join(pasta, 'chao.db'));
  base.exec('PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL;');
  const db = await getDb();
  // `tbl_name` also matches the indexes on the table, so both sides keep up the same ones. Indexes
  // that SQLite makes by itself for a key have no `sql`, and come with the table.
  const esquema = "SELECT sql FROM sqlite_master WHERE tbl_name = 'resultados' AND sql IS NOT NULL";
  for (const { sql } of await db.all<{ sql: string }>(esquema)) base.exec(sql);

  const colunas = [...Object.keys(resultados[0] ?? {}), 'syncedAt'];
  const escrever = base.prepare(
    `INSERT INTO resultados (${colunas.join(', ')}) VALUES (${colunas.map(() => '?').join(', ')})
     ON CONFLICT (id) DO UPDATE SET atletaId = excluded.atletaId, pontos = excluded.pontos,
       acertos = excluded.acertos, erros = excluded.erros, syncedAt = excluded.syncedAt`,
  );
  return {
    esvaziar: async () => base.exec('DELETE FROM resultados'),
    escrever: async (syncedAt: string) => {
      // One transaction for all the rows: without it each of the 10,000 would be committed, and
      // synced to disk, by itself.
      base.exec('BEGIN IMMEDIATE');
      // Values are bound by position, so `syncedAt` goes last, as in `colunas`.
      for (const resultado of resultados) escrever.run([...Object.values(resultado), syncedAt]);
      base.exec('COMMIT');
    },
  };
}

/** Measures the store and SQLite alone in turns, so that whatever else the computer does slows down both. */
async function compararComSQLite(): Promise<void> {
  const db = await getDb();
  const chao = await abrirSQLite();
  const tempos = {
    novos: [] as number[],
    chaoDosNovos: [] as number[],
    iguais: [] as number[],
    chaoDosIguais: [] as number[],
  };
  for (let i = 0; i < VEZES; i++) {
    await chao.esvaziar();
    await db.run('DELETE FROM resultados');
    // The order within a round matters: the 'agora' pass fills empty tables, and the 'depois' pass
    // then meets the same ids, so SQLite takes the ON CONFLICT path with only the stamp changed.
    tempos.chaoDosNovos.push(await cronometrar(() => chao.escrever('agora')));
    tempos.novos.push(await cronometrar(() => applyServerResultados(resultados, 'agora')));
    tempos.chaoDosIguais.push(await cronometrar(() => chao.escrever('depois')));
    tempos.iguais.push(await cronometrar(() => applyServerResultados(resultados, 'depois')));
  }
  const mostrarContra = (figura: string, nossos: number[], doChao: number[], ate: number) => {
    mostrar(figura, nossos);
    mostrar('… SQLite alone', doChao);
    // A ratio of medians says more than milliseconds across computers: 30 ms against 20 ms gives
    // 1.50, and below 1 the store beats plain SQLite.
    const vezes = mediana(nossos) / mediana(doChao);
    console.log(`  ${'… in times'.padEnd(31)} ${vezes.toFixed(2)}`);
    anotar(`${figura}, in times SQLite`, vezes, 'times', { ate });
  };
  titulo('10,000 results of a pull');
  mostrarContra('new ones', tempos.novos, tempos.chaoDosNovos, 1.5);
  mostrarContra('that are here already', tempos.iguais, tempos.chaoDosIguais, 0.5);
}

async function medirTudo(): Promise<void> {
  // Has to come first: abrirSQLite copies the table's definition out of the store's own database.
  await initDb();
  await compararComSQLite();

  const db = await getDb();
  titulo('Others');
  // Measured before createAtleta runs, so that the athletes made here can't be among what it
  // reads.
  await medir('reading what there is to send: nothing', () => getUnsynced());
  await medir('storing an athlete', () => createAtleta({ nome: 'Ana', dataNascimento: '2012-01-01' }));

  // The comparison leaves its 10,000 results behind. As text, '00000999-…' sorts before '00001000'
  // and '00001000-…' after it, so numbers 0 to 999 stay: 1000 rows.
  await db.run("DELETE FROM resultados WHERE id >= '00001000'");
  let enviadas = await getUnsynced();
  // Marking uses up its own input, so each round first makes the rows unsent again and reads them
  // afresh. The measured step looks up `enviadas` only when it runs, and so gets the new list.
  const mil = async () => {
    await markAllUnsynced();
    enviadas = await getUnsynced();
  };
  await medir('reading 1000 unsent rows', () => getUnsynced(), markAllUnsynced);
  await medir('marking 1000 rows as sent', () => markSynced(enviadas, 'agora'), mil);
}

void medirTudo();
