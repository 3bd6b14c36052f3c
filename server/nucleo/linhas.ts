import type { Db } from '@/data/db';
import type { TabelaDoSync } from '@/data/tipos';
import { analiseTecnicaLigada } from './analiseTecnicaLigada';

/** One synced row as the server keeps it. */
export interface Linha {
  tabela: TabelaDoSync;
  /** 0 for the rows of athletes, which several accounts may see; the owner's id for all others. */
  espaco: number;
  id: string;
  dono: number;
  /** The athlete to whom a shared row belongs; an athlete's own row names itself. */
  atleta: string | null;
  /** The plan or session of an item. */
  pai: string | null;
  /** Of an athlete's row: the account whose own profile it is. */
  user_id: number | null;
  dados: string;
  apagada: number;
}

const PARTILHADAS: readonly TabelaDoSync[] = ['atletas', 'resultados', 'athlete_measurements', 'pose_analyses'];

export const espacoDe = (tabela: TabelaDoSync, conta: number) => (PARTILHADAS.includes(tabela) ? 0 : conta);

export const lerLinha = (db: Db, tabela: TabelaDoSync, espaco: number, id: string) =>
  db.first<Linha>('SELECT * FROM linhas WHERE tabela = ? AND espaco = ? AND id = ?', [tabela, espaco, id]);

/** The athlete's row of an account's own profile. */
export const perfilDe = (db: Db, conta: number) =>
  db.first<Linha>("SELECT * FROM linhas WHERE user_id = ? AND tabela = 'atletas' AND apagada = 0", [conta]);

export const analisesDe = (db: Db, atleta: string) =>
  db.all<Linha>("SELECT * FROM linhas WHERE atleta = ? AND tabela = 'pose_analyses' AND apagada = 0", [atleta]);

/** A row as phones are told of it: to them an analysis is deleted for as long as the guardian's switch is off. */
export async function paraOsTelefones(db: Db, linha: Linha): Promise<Linha> {
  const oculta = linha.tabela === 'pose_analyses' && !!linha.atleta && !(await analiseTecnicaLigada(db, linha.atleta));
  return oculta ? { ...linha, apagada: 1 } : linha;
}

/**
 * Whether only those who train the athlete may see a row. A read-only link is a club's, and families are told that a
 * club gets nothing clinical and no video analyses.
 */
export const soDeQuemTreina = ({ tabela }: Pick<Linha, 'tabela'>): boolean =>
  tabela === 'athlete_measurements' || tabela === 'pose_analyses';

async function quemVe(db: Db, linha: Linha): Promise<number[]> {
  const { dono, atleta, espaco } = linha;
  if (espaco) return [dono];
  const outros = await db.all<{ conta: number }>('SELECT conta FROM acessos WHERE atleta = ? AND so_leitura <= ?', [
    atleta,
    soDeQuemTreina(linha) ? 0 : 1,
  ]);
  return [dono, ...outros.map((o) => o.conta)];
}

/**
 * Tells the phones of an account about a row at their next pull; `login` names the phone that has it already. An
 * account that was deleted is skipped.
 */
export async function anunciar(
  db: Db,
  conta: number,
  { tabela, espaco, id, apagada }: Pick<Linha, 'tabela' | 'espaco' | 'id' | 'apagada'>,
  agora: string,
  login: string | null = null,
): Promise<void> {
  await db.run(
    `INSERT OR REPLACE INTO vistas (conta, tabela, id, espaco, mudou, apagada, login)
     SELECT id, ?, ?, ?, ?, ?, ? FROM contas WHERE id = ?`,
    [tabela, id, espaco, agora, apagada, login, conta],
  );
}

/** Tells everybody who sees a row how it stands, and gives their accounts. */
export async function anunciarATodos(
  db: Db,
  linha: Linha,
  agora: string,
  login: string | null = null,
): Promise<number[]> {
  const veem = await quemVe(db, linha);
  const anunciada = await paraOsTelefones(db, linha);
  for (const conta of veem) await anunciar(db, conta, anunciada, agora, login);
  return veem;
}

/** Writes a row and tells everybody who sees it, and those who no longer do. */
export async function gravar(db: Db, linha: Linha, agora: string, login: string | null = null): Promise<void> {
  const antes = await lerLinha(db, linha.tabela, linha.espaco, linha.id);
  const igual = antes && (Object.keys(linha) as (keyof Linha)[]).every((campo) => antes[campo] === linha[campo]);
  if (igual) return;
  const { tabela, espaco, id, dono, atleta, pai, user_id, dados, apagada } = linha;
  await db.run(
    `INSERT OR REPLACE INTO linhas (tabela, espaco, id, dono, atleta, pai, user_id, dados, apagada)
     VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?)`,
    [tabela, espaco, id, dono, atleta, pai, user_id, dados, apagada],
  );
  const veem = await anunciarATodos(db, linha, agora, login);
  if (!antes || (antes.dono === dono && antes.atleta === atleta)) return;
  for (const conta of await quemVe(db, antes)) {
    if (!veem.includes(conta)) await anunciar(db, conta, { ...linha, apagada: 1 }, agora);
  }
}

/** Deletes a row for everybody, and with a plan or a session its items. */
export async function apagar(db: Db, linha: Linha, agora: string): Promise<void> {
  await gravar(db, { ...linha, dados: '{}', apagada: 1 }, agora);
  const itens = await db.all<Linha>('SELECT * FROM linhas WHERE pai = ? AND espaco = ? AND apagada = 0', [
    linha.id,
    linha.espaco,
  ]);
  for (const item of itens) await gravar(db, { ...item, dados: '{}', apagada: 1 }, agora);
}

/**
 * Answers a row that was not accepted: the phone has marked it as sent, so its next pull brings the server's version,
 * or tells it to remove what this account doesn't see.
 */
export async function devolver(
  db: Db,
  conta: number,
  linha: Pick<Linha, 'tabela' | 'espaco' | 'id'>,
  agora: string,
): Promise<void> {
  const vista = await db.first<{ apagada: number }>(
    'SELECT apagada FROM vistas WHERE conta = ? AND tabela = ? AND id = ?',
    [conta, linha.tabela, linha.id],
  );
  await anunciar(db, conta, { ...linha, apagada: vista ? vista.apagada : 1 }, agora);
}
