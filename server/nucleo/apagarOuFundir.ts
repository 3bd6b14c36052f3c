import type { Db } from '@/data/db';
import { DIAS_PARA_SEPARAR } from '@/data/fusoes';
import { Recusa } from '../http/recusa';
import { linhaPorChegar } from './atletaDaConta';
import type { Conta } from './conta';
import { inserir } from './inserir';
import { apagar, type Linha, lerLinha } from './linhas';
import { equipaFicaSem, linhasQueVao } from './oQueFica';
import type { Momento, Tabelas } from './tabela';
import { comRegisto, type Mudanca, type Registo, voltarAtras } from './voltarAtras';

/**
 * What these functions need of a request. What happens to the rows of each table stands in the table's own declaration.
 */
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

async function apagarSo(momento: ComTabelas, linha: Linha): Promise<void> {
  await apagar(momento.db, linha, momento.agora);
  await apagarRegistosDoAtleta(momento, linha);
}

/** Deletes an athlete who has no account. */
export async function apagarAtleta(momento: ComTabelas, linha: Linha): Promise<void> {
  await separarFundidos(momento, linha);
  await apagarSo(momento, linha);
}

/**
 * Deletes an account with everything that is its own: not what belongs to a child, a team or a club. What coaches saw of
 * it goes from their phones at the next pull.
 */
export async function apagarConta(momento: ComTabelas, conta: Conta): Promise<void> {
  const { db, tabelas } = momento;
  // Athletes whom this person had made and merged into the own profile are deleted with it: without their saved merges,
  // `separarFundidos` doesn't take them out of it again.
  await db.run(
    `DELETE FROM fusoes_guardadas WHERE treinador = ?
     AND destino IN (SELECT id FROM linhas WHERE tabela = 'atletas' AND user_id = ?)`,
    [conta.id, conta.id],
  );
  const atletas = (await linhasQueVao(db, conta.id)).filter(({ tabela }) => tabela === 'atletas');
  for (const linha of atletas) await separarFundidos(momento, linha);
  for (const tabela of Object.values(tabelas)) await tabela.aoApagarConta?.(momento, conta);
  // Guardians may have kept records before the athlete's own row came: these stand under the id that the row would have
  // had.
  for (const linha of [...atletas, linhaPorChegar(conta)]) await apagarRegistosDoAtleta(momento, linha);
  await db.run('DELETE FROM contas WHERE id = ?', [conta.id]);
}

/** Stands in for an account and owns no row: deleting it deletes only what deleted accounts have left behind. */
const NINGUEM = { id: 0, nome: null, email: null } as unknown as Conta;

/**
 * After its coach's account went, a team may lose its last assistant or its club too. It ends then, with all that the
 * account left behind for its sake, as it would have at once.
 */
export async function acabarEquipas(momento: ComTabelas): Promise<void> {
  const semNinguem = `SELECT 1 FROM equipas e WHERE apagada = 0 AND NOT ${equipaFicaSem(NINGUEM.id)}`;
  if (await momento.db.first(semNinguem)) await apagarConta(momento, NINGUEM);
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

/** A merge that can still be taken back. */
export interface Fusao {
  id: number;
  origem: string;
  destino: string;
}

const DIA_MS = 86_400_000;

/** The merges of a condition that can still be taken back, the latest first. */
export const fusoesGuardadas = ({ db, agora }: Momento, onde: string, valor: string) =>
  db.all<Fusao>(`SELECT * FROM fusoes_guardadas WHERE em >= ? AND ${onde} ORDER BY id DESC`, [
    new Date(Date.parse(agora) - DIAS_PARA_SEPARAR * DIA_MS).toISOString(),
    valor,
  ]);

async function guardarMudancas(db: Db, fusao: number, mudancas: readonly Mudanca[]): Promise<void> {
  for (const { tabela, antes, depois } of mudancas) {
    const escrita = { antes: antes && JSON.stringify(antes), depois: depois && JSON.stringify(depois) };
    await inserir(db, 'mudancas_de_fusoes', { fusao, tabela, ...escrita });
  }
}

/** Merges like `fundir`, but on the word of a person, who may be wrong: it can be taken back for a while. */
export async function fundirComVolta(momento: ComTabelas, origem: Linha, destino: Linha): Promise<void> {
  const mudancas = await comRegisto(momento, [origem.id, destino.id], () => fundir(momento, origem, destino));
  const fusao = { origem: origem.id, destino: destino.id, treinador: origem.dono, em: momento.agora };
  await guardarMudancas(momento.db, await inserir(momento.db, 'fusoes_guardadas', fusao), mudancas);
}

/** Somebody decides anew about a column that a merge may have changed: taking the merge back leaves it alone from here on. */
export const decididoDeNovo = (db: Db, tabela: string, id: number, coluna: string) =>
  db.run(
    `UPDATE mudancas_de_fusoes SET antes = json_set(antes, '$.' || ?, depois ->> ?)
     WHERE tabela = ? AND antes ->> 'id' = ? AND depois IS NOT NULL`,
    [coluna, coluna, tabela, id],
  );

const comAtleta = (linha: Registo, de: string, para: string): Registo =>
  Object.fromEntries(Object.entries(linha).map(([coluna, valor]) => [coluna, valor === de ? para : valor]));

/** Notes a synced row that came for a merged athlete under the former id, so that it goes back with the rest. */
export async function anotarChegada(db: Db, origem: string, linha: Linha, campo: string): Promise<void> {
  const fusao = await db.first<{ id: number; treinador: number }>(
    'SELECT id, treinador FROM fusoes_guardadas WHERE origem = ? ORDER BY id DESC',
    [origem],
  );
  if (!fusao) return;
  const dados = JSON.stringify({ ...JSON.parse(linha.dados), [campo]: origem });
  const antes = { ...linha, dono: fusao.treinador, atleta: origem, dados };
  await guardarMudancas(db, fusao.id, [{ tabela: 'linhas', antes, depois: { ...linha } }]);
}

/**
 * The athletes whom a request's body names. Only fields about athletes count: phones choose the ids, and any other
 * field may hold the same word.
 */
function nomeados(corpo: unknown, deAtleta = false): unknown[] {
  if (!corpo || typeof corpo !== 'object') return deAtleta ? [corpo] : [];
  if (Array.isArray(corpo)) return corpo.flatMap((valor) => nomeados(valor, deAtleta));
  return Object.entries(corpo).flatMap(([campo, valor]) => nomeados(valor, /atleta|capitao/i.test(campo)));
}

/**
 * Applies a request that may still name a merged athlete by the former id. What it adds is noted as the former
 * athlete's, unless it names both, so that it goes back with the rest.
 */
export async function comChegadas<T>(momento: ComTabelas, corpo: unknown, fazer: () => T | Promise<T>): Promise<T> {
  const fusoes = await momento.db.all<Fusao>(
    `SELECT g.id, g.origem, f.destino FROM fusoes_guardadas g JOIN fusoes f ON f.origem = g.origem ORDER BY g.id DESC`,
  );
  const atletas = fusoes.length ? nomeados(corpo) : [];
  const fusao = fusoes.find(({ origem, destino }) => atletas.includes(origem) && !atletas.includes(destino));
  if (!fusao) return fazer();

  const { id, origem, destino } = fusao;
  const respostas: T[] = [];
  const mudancas = await comRegisto(momento, [destino], async () => respostas.push(await fazer()));
  const novas = mudancas.flatMap(({ tabela, antes, depois }) =>
    antes || !depois ? [] : { tabela, antes: comAtleta(depois, destino, origem), depois },
  );
  await guardarMudancas(momento.db, id, novas);
  return respostas[0] as T;
}

async function separar(momento: ComTabelas, { id, origem, destino }: Fusao): Promise<void> {
  const { db, tabelas } = momento;
  const notadas = await db.all<{ tabela: string; antes: string | null; depois: string | null }>(
    'SELECT tabela, antes, depois FROM mudancas_de_fusoes WHERE fusao = ? ORDER BY id',
    [id],
  );
  const ler = (registo: string | null) => registo && JSON.parse(registo);
  const mudancas = notadas.map(({ tabela, antes, depois }) => ({ tabela, antes: ler(antes), depois: ler(depois) }));
  await voltarAtras(momento, mudancas, origem);
  for (const { aoDesfazer } of Object.values(tabelas)) await aoDesfazer?.(momento, [origem, destino]);
  await db.run('DELETE FROM mudancas_de_fusoes WHERE fusao = ?', [id]);
}

/**
 * Takes a merge back: each of the two has again what was theirs, and keeps what was added since. Later merges of either
 * go first, since they have moved the same rows.
 */
export async function desfazerFusao(momento: ComTabelas, fusao: Fusao): Promise<void> {
  const { db } = momento;
  // Of a merge into somebody deleted since only the one is left.
  const dosDois = [fusao.origem, fusao.destino || fusao.origem];
  const depois = 'SELECT 1 FROM fusoes_guardadas WHERE id > ? AND (origem IN (?, ?) OR destino IN (?, ?))';
  if (await db.first(depois, [fusao.id, ...dosDois, ...dosDois])) {
    throw new Recusa(422, 'Há uma fusão mais recente com um destes perfis: desfaz primeiro essa.');
  }
  await separar(momento, fusao);
  await db.run('DELETE FROM fusoes_guardadas WHERE id = ?', [fusao.id]);
}

/**
 * Before an athlete is deleted: whoever was merged into them a short while ago is deleted as an athlete of their own.
 * So a club keeps their papers and debts, and a wrong merge can be taken back all the same.
 */
async function separarFundidos(momento: ComTabelas, { id: destino }: Linha): Promise<void> {
  const { db } = momento;
  for (const fusao of await fusoesGuardadas(momento, 'destino = ?', destino)) {
    await separar(momento, fusao);
    // The athlete goes: an empty `destino` takes this merge out of those that went into them.
    await db.run("UPDATE fusoes_guardadas SET destino = '' WHERE id = ?", [fusao.id]);
    const linha = await lerLinha(db, 'atletas', 0, fusao.origem);
    if (!linha || linha.apagada) continue;
    await separarFundidos(momento, linha);
    await guardarMudancas(db, fusao.id, await comRegisto(momento, [linha.id], () => apagarSo(momento, linha)));
  }
}
