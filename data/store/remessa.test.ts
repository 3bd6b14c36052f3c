import { expect, test } from 'vitest';
import { abrirBase } from '@/platform/sqlite';
import { prepararEsquema } from './esquema';
import { CHAVE, entregar } from './remessa';

test('every table of the phone moves when its records change accounts, and names its rows', async () => {
  const db = await abrirBase(':memory:');
  await prepararEsquema(db);
  const chaves = await db.all<{ tabela: string; coluna: string }>(
    `SELECT m.name AS tabela, c.name AS coluna FROM sqlite_master m, pragma_table_info(m.name) c
     WHERE m.type = 'table' AND c.pk ORDER BY c.pk`,
  );
  // Of a key of several columns, the last one names the row.
  expect(CHAVE).toEqual(Object.fromEntries(chaves.map(({ tabela, coluna }) => [tabela, coluna])));
});

test('a row with a column of a later version moves without it', async () => {
  const db = await abrirBase(':memory:');
  await prepararEsquema(db);
  const bloco = { id: 'b', nome: 'Pré-época', inicio: '2026-07-01', fim: '2026-07-31', createdAt: '2026-07-01' };
  await entregar(db, { mesociclos: [{ ...bloco, cor: 'verde' }] });
  expect(await db.all('SELECT * FROM mesociclos')).toMatchObject([bloco]);
});
