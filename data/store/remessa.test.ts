import { expect, test } from 'vitest';
import { abrirBase } from '@/platform/sqlite';
import { prepararEsquema } from './esquema';
import { CHAVE } from './remessa';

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
