import { linhaPorChegar } from './atletaDaConta';
import type { Conta } from './conta';
import { apagar, type Linha } from './linhas';
import { linhasQueVao } from './oQueFica';
import type { Momento, Tabelas } from './tabela';

/** Any request will do. What happens to each table stands in its own declaration. */
type ComTabelas = Momento & { tabelas: Tabelas };

async function apagarRegistosDoAtleta(momento: ComTabelas, linha: Linha): Promise<void> {
  for (const [nome, { atleta = [], fica, aoApagarAtleta }] of Object.entries(momento.tabelas)) {
    if (aoApagarAtleta) {
      await aoApagarAtleta(momento, linha);
      continue;
    }
    const ficam = fica && !fica.colunas ? (fica.onde ?? 'TRUE') : 'FALSE';
    for (const coluna of atleta) {
      await momento.db.run(`DELETE FROM ${nome} WHERE ${coluna} = ? AND (${ficam}) IS NOT TRUE`, [linha.id]);
    }
  }
}

/** Deletes an athlete who has no account. */
export async function apagarAtleta(momento: ComTabelas, linha: Linha): Promise<void> {
  await apagar(momento.db, linha, momento.agora);
  await apagarRegistosDoAtleta(momento, linha);
}

/**
 * Deletes an account with everything that is its own: not what belongs to a child, a team or a club. What coaches saw of
 * it goes from their phones at the next pull.
 */
export async function apagarConta(momento: ComTabelas, conta: Conta): Promise<void> {
  const { db, tabelas } = momento;
  const atletas = (await linhasQueVao(db, conta.id)).filter(({ tabela }) => tabela === 'atletas');
  for (const tabela of Object.values(tabelas)) await tabela.aoApagarConta?.(momento, conta);
  // What guardians kept before the own row came stands under the id that it would have had.
  for (const linha of [...atletas, linhaPorChegar(conta)]) await apagarRegistosDoAtleta(momento, linha);
  await db.run('DELETE FROM contas WHERE id = ?', [conta.id]);
}

/** The athlete `origem` turns out to be `destino`: all that belongs to the first moves, and its row goes. */
export async function fundir(momento: ComTabelas, origem: Linha, destino: Linha): Promise<void> {
  const { db, tabelas, agora } = momento;
  for (const [nome, { atleta = [], aoFundir }] of Object.entries(tabelas)) {
    if (aoFundir) {
      await aoFundir(momento, origem, destino);
      continue;
    }
    for (const coluna of atleta) {
      await db.run(`UPDATE OR IGNORE ${nome} SET ${coluna} = ? WHERE ${coluna} = ?`, [destino.id, origem.id]);
      await db.run(`DELETE FROM ${nome} WHERE ${coluna} = ?`, [origem.id]);
    }
  }
  await apagar(db, { ...origem, user_id: null }, agora);
}
