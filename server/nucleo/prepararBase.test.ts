import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import type { Db } from '@/data/db';
import { abrirBase } from '@/platform/sqlite.node';
import { prepararBase } from './prepararBase';
import type { Tabela } from './tabela';

const contas = { colunas: 'id INTEGER PRIMARY KEY' };
const DA_CONTA = 'conta INTEGER REFERENCES contas ON DELETE CASCADE';

test.each<[string, Tabela, RegExp]>([
  ['says nothing', { colunas: 'de_quem TEXT, texto TEXT' }, /às suas linhas/],
  ['refers to an account without ON DELETE', { colunas: 'de INTEGER REFERENCES contas' }, /ON DELETE/],
  ['goes with its writer and forgets the athlete', { colunas: `${DA_CONTA}, atleta_id TEXT` }, /«atleta_id»/],
  ['names a column that it lacks', { colunas: 'texto TEXT', atleta: ['jogador'] }, /«jogador»/],
])('a table that %s stops the start', async (_, notas, erro) => {
  await expect(prepararBase(await abrirBase(':memory:'), { contas, notas })).rejects.toThrow(erro);
});

test('a file is kept while the tables are the same, and filled again when one changes or filling failed', async () => {
  const db = await abrirBase(':memory:');
  let vez = 0;
  const encher = (tx: Db) => tx.exec(`INSERT INTO contas VALUES (${++vez}); INSERT INTO notas (conta) VALUES (${vez})`);
  const com = async (colunas: string) => {
    await prepararBase(db, { contas, notas: { colunas } }, encher);
    return db.all('SELECT id FROM contas');
  };
  const falha = () => Promise.reject(new Error('amostra'));

  await expect(prepararBase(db, { contas, notas: { colunas: DA_CONTA } }, falha)).rejects.toThrow('amostra');
  expect([await com(DA_CONTA), await com(DA_CONTA)]).toEqual([[{ id: 1 }], [{ id: 1 }]]);
  expect(await com(`${DA_CONTA}, texto TEXT`)).toEqual([{ id: 2 }]);
});

test('each time that the tables change, what the file held until then stays beside it', async () => {
  const pasta = mkdtempSync(join(tmpdir(), 'base-'));
  const ler = async (nome: string, preparar?: (db: Db) => Promise<void>) => {
    const db = await abrirBase(join(pasta, nome));
    await preparar?.(db);
    const textos = await db.all<{ texto: string }>('SELECT texto FROM notas');
    await db.close();
    return textos.map(({ texto }) => texto);
  };
  for (const mais of ['', ', a', ', b']) {
    await ler('servidor.db', async (db) => {
      await prepararBase(db, { notas: { colunas: `texto${mais}`, semPessoas: true } });
      await db.run('INSERT INTO notas (texto) VALUES (?)', [`com${mais}`]);
    });
  }
  expect([await ler('servidor-1.db'), await ler('servidor-2.db')]).toEqual([['com'], ['com, a']]);
  rmSync(pasta, { recursive: true });
});
