/** What is typed and not saved yet, in case Android ends the app. */
import type { Db } from '@/data/db';
import { juntarEscritas } from '@/data/juntarEscritas';
import { getDb } from './base';
import { gravarDefinicao, lerDefinicao } from './chaveValor';
import { EM_LISTA, lerJson } from './linhas';

/** The key must stay as it is: phones hold drafts under it. */
const chaveDe = (que: string, qual: string) => `rascunho do ${que}:${qual}`;

/** A clip that is filmed and not sent yet. */
export const CLIPE = 'clipe';

/** What a coach writes about a whole team; `qual` is the team. */
export const NOTA_DA_EQUIPA = 'nota da equipa';

const escritos = juntarEscritas(async (chave: string, { texto }: { texto: string | null }) => {
  const db = await getDb();
  if (texto === null) await db.run('DELETE FROM settings WHERE key = ?', [chave]);
  else await gravarDefinicao(db, chave, texto);
});

/**
 * Keeps what is typed into a record (`que`: of which kind, `qual`: its id, empty for a new one). Null once it is saved or
 * given up. A draft about an athlete has the athlete's id as `qual`, or at its beginning before a colon: it leaves the
 * phone with the athlete.
 */
export async function guardarRascunho(que: string, qual: string, valor: unknown): Promise<void> {
  const texto = valor === null ? null : JSON.stringify(valor);
  // A phone that can't write says so when the record is saved.
  await escritos.escrever(chaveDe(que, qual), { texto }).catch(() => {});
}

/** Null when there is none. Not to be called inside a transaction, which the writes that it waits for would wait for. */
export async function lerRascunho<T>(que: string, qual: string): Promise<T | null> {
  await escritos.acabadas();
  const texto = await lerDefinicao(await getDb(), chaveDe(que, qual));
  return lerJson(texto, (lido): lido is T => true, null);
}

/**
 * Clips that wait to be sent are the phone's only copies: they go along when their athlete is merged into one who is
 * here. To be called before the merged athletes leave.
 */
export async function levarClipes(tx: Db, fundidos: Readonly<Record<string, string>>): Promise<void> {
  for (const [de, para] of Object.entries(fundidos)) {
    const [antes, depois] = [chaveDe(CLIPE, `${de}:`), chaveDe(CLIPE, `${para}:`)];
    await tx.run(
      `UPDATE OR REPLACE settings SET key = replace(key, ?, ?), value = json_set(value, '$.atletaId', ?)
       WHERE instr(key, ?) = 1 AND EXISTS (SELECT 1 FROM atletas WHERE id = ?)`,
      [antes, depois, para, antes, para],
    );
  }
}

/** With these athletes go the notes to whole teams: any of them may be named there. */
export const esquecerRascunhos = (tx: Db, atletas: readonly string[]) =>
  tx.run(
    `DELETE FROM settings WHERE key GLOB 'rascunho do *:*' AND EXISTS (
       SELECT 1 FROM json_each(?) WHERE settings.key GLOB '*${NOTA_DA_EQUIPA}:*'
         OR instr(substr(settings.key, instr(settings.key, ':') + 1) || ':', value || ':') = 1
     )`,
    [JSON.stringify(atletas)],
  );

/** The keys of the notes to a team that is gone, by each of its references. */
export const rascunhosDaEquipa = (refs: readonly string[]): string[] =>
  refs.flatMap((ref) => [chaveDe(NOTA_DA_EQUIPA, ref), chaveDe(`envio do ${NOTA_DA_EQUIPA}`, ref)]);

/** Does the same for drafts that are still on their way to the store. */
export async function esquecerRascunhosPorEscrever(atletas: readonly string[]): Promise<void> {
  const db = await getDb();
  await escritos.acabadas();
  // The deletion fails when another account's file was opened meanwhile: this one is then closed.
  await esquecerRascunhos(db, atletas).catch(() => {});
}

/** What is written about an athlete's health. */
export type RascunhoClinico = 'plano clínico' | 'apontamento clínico' | 'chat clínico';

/** Physiotherapists and guardians keep what they were writing about those whom they follow, and about nobody else. */
export async function largarRascunhosClinicos(seguidos: readonly string[]): Promise<void> {
  await escritos.acabadas();
  await (await getDb()).run(
    `DELETE FROM settings WHERE key GLOB 'rascunho do * clínico:*' AND substr(key, instr(key, ':') + 1) NOT ${EM_LISTA}`,
    [JSON.stringify(seguidos)],
  );
}
