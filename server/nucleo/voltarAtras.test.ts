import { expect, test } from 'vitest';
import type { Db } from '@/data/db';
import { FAMILIAS } from '../familias';
import { criancaMarcada } from '../quemLe.apoio';
import { desfazerFusao, type Fusao, fundirComVolta } from './apagarOuFundir';
import { type Linha, lerLinha } from './linhas';
import { semOPasso } from './voltarAtras';

/** The table that a merge taken back doesn't restore: it tells the phones of every change. */
const SEGUEM = ['vistas'];

async function tudo(db: Db): Promise<Record<string, string[]>> {
  const tabelas: Record<string, string[]> = {};
  for (const nome of Object.keys(FAMILIAS.tabelas).filter((nome) => !SEGUEM.includes(nome))) {
    tabelas[nome] = (await db.all(`SELECT * FROM ${nome}`)).map((linha) => JSON.stringify(linha)).sort();
  }
  return tabelas;
}

test('a merge that is taken back leaves every table as it was, whichever of the two had the data', async () => {
  const { servidor, atleta: ines } = await criancaMarcada();
  const { db } = servidor;
  const enzo = (
    await db.first<Linha>("SELECT * FROM linhas WHERE tabela = 'atletas' AND dados ->> 'nome' LIKE 'Enzo %'")
  )?.id;
  const momento = { db, agora: new Date().toISOString(), tabelas: FAMILIAS.tabelas };
  const antes = await tudo(db);
  for (const [de, para] of [
    [enzo, ines],
    [ines, enzo],
  ]) {
    const [origem, destino] = [
      await lerLinha(db, 'atletas', 0, de ?? ''),
      await lerLinha(db, 'atletas', 0, para ?? ''),
    ];
    await fundirComVolta(momento, origem as Linha, destino as Linha);
    expect(await tudo(db)).not.toEqual(antes);
    await desfazerFusao(momento, (await db.first<Fusao>('SELECT * FROM fusoes_guardadas')) as Fusao);
    expect(await tudo(db)).toEqual(antes);
  }
  await servidor.parar();
});

test.each([
  ['what nobody touched since', 'X', 'Y', 'Y', 'X'],
  ['what somebody changed since', 'X', 'Y', 'Z', 'Z'],
  ['a list with one more', ['X', 'a'], ['Y', 'a'], ['Y', 'a', 'b'], ['a', 'b', 'X']],
  ['a list that had both', ['X', 'Y'], ['Y'], ['Y', 'b'], ['Y', 'b', 'X']],
  ['fields of a text', '{"de":"X","n":1}', '{"de":"Y","n":1}', '{"de":"Y","n":2}', '{"de":"X","n":2}'],
  ['names of fields', { X: 1 }, { Y: 1 }, { Y: 1, b: 2 }, { b: 2, X: 1 }],
])('taking a step back: %s', (_, antes, depois, agora, fica) => {
  expect(semOPasso(antes, depois, agora)).toEqual(fica);
});
