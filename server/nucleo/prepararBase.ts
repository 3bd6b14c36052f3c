import { copyFileSync, existsSync } from 'node:fs';
import { relative } from 'node:path';
import type { Db } from '@/data/db';
import { resumo } from '../http/segredos';
import type { Tabela, Tabelas } from './tabela';

const criar = ([nome, { colunas, indices = [], semRowid }]: [string, Tabela]) => [
  `CREATE TABLE ${nome} (${colunas})${semRowid ? ' WITHOUT ROWID' : ''};`,
  ...indices.map((de) => `CREATE INDEX ${nome}_${de.replace(/\W+/g, '_')} ON ${nome} (${de});`),
];

/** Columns whose name says that they hold a person. */
const DE_PESSOA = /^(atleta|conta|treinador|fisio|encarregado|dono|autor|pessoa|user)(_?id)?$/i;

/** What a table leaves open about deleted people; null when nothing. */
async function porDizer(db: Db, nome: string, tabela: Tabela, tabelas: Tabelas): Promise<string | null> {
  const { atleta = [], semPessoas, fica, aoApagarConta } = tabela;
  const colunas = (await db.all<{ name: string }>(`PRAGMA table_info(${nome})`)).map((c) => c.name);
  const chaves = await db.all<{ table: string; from: string; on_delete: string }>(`PRAGMA foreign_key_list(${nome})`);

  const inventada = atleta.find((coluna) => !colunas.includes(coluna));
  if (inventada) return `não tem a coluna «${inventada}»`;
  const presa = chaves.find((chave) => !['CASCADE', 'SET NULL'].includes(chave.on_delete));
  if (presa) return `não diz ON DELETE na coluna «${presa.from}»`;
  if (nome === 'contas' || aoApagarConta || (fica && !fica.onde && !fica.colunas)) return null;

  const ditas = [...atleta, ...chaves.map((chave) => chave.from), ...(fica?.colunas ?? [])];
  const esquecida = colunas.find((coluna) => DE_PESSOA.test(coluna) && !ditas.includes(coluna));
  if (esquecida) return `não diz o que acontece à coluna «${esquecida}» quando essa pessoa é apagada`;
  const vaiComAlguem = atleta.length > 0 || chaves.some((chave) => !tabelas[chave.table]?.semPessoas);
  return vaiComAlguem || semPessoas ? null : 'não diz o que acontece às suas linhas quando alguém é apagado';
}

/** Keeps the file as it is under a new name, and says which. A base in memory has no file. */
async function porDeLado(db: Db): Promise<void> {
  const ficheiro = (await db.first<{ file: string }>('PRAGMA database_list'))?.file;
  if (!ficheiro) return;
  const copia = (vez: number) => ficheiro.replace(/(\.db)?$/, `-${vez}$&`);
  let vez = 1;
  while (existsSync(copia(vez))) vez += 1;
  // The newest changes may still lie in a file of their own.
  await db.all('PRAGMA wal_checkpoint(TRUNCATE)');
  copyFileSync(ficheiro, copia(vez));
  console.log(`The server's tables have changed, so it begins anew. What it held is in ${relative('', copia(vez))}`);
}

/**
 * Makes the tables, unless the file has just these. What a file with others holds is put aside, and `encher` fills it
 * again.
 */
export async function prepararBase(db: Db, tabelas: Tabelas, encher?: (tx: Db) => Promise<void>): Promise<void> {
  const sql = Object.entries(tabelas).flatMap(criar).join('\n');
  const versao = Number.parseInt(resumo(sql).slice(0, 7), 16);
  await db.exec('PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; PRAGMA foreign_keys = OFF;');
  const guardada = (await db.first<{ user_version: number }>('PRAGMA user_version'))?.user_version;
  const nova = guardada !== versao;
  if (nova) {
    // A file that was never filled has no version.
    if (guardada) await porDeLado(db);
    const antigas = await db.all<{ name: string }>(
      "SELECT name FROM sqlite_master WHERE type = 'table' AND name NOT LIKE 'sqlite_%'",
    );
    await db.exec(['PRAGMA user_version = 0;', ...antigas.map(({ name }) => `DROP TABLE "${name}";`), sql].join('\n'));
  }
  await db.exec('PRAGMA foreign_keys = ON;');

  for (const [nome, tabela] of Object.entries(tabelas)) {
    const falta = await porDizer(db, nome, tabela, tabelas);
    if (falta) throw new Error(`A tabela «${nome}» ${falta}: vê server/nucleo/tabela.ts.`);
  }
  if (!nova) return;
  await db.transaction(async (tx) => {
    await encher?.(tx);
    await tx.exec(`PRAGMA user_version = ${versao}`);
  });
}
