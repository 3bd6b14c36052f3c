import type { Db, Valor } from '@/data/db';
import { atletaDaConta } from './atletaDaConta';
import { contaDe } from './conta';
import { encarregadosDe, fez18 } from './educandos';
import { inserir } from './inserir';
import type { Momento, Tabelas } from './tabela';
import { type Mudanca, type Registo, voltarAtras } from './voltarAtras';

export type ComTabelas = Momento & { tabelas: Tabelas };

/*
 * What guardians grant in a child's name: who follows the child, which clubs read, which kinds of data are kept. It ends
 * with the last guardian, who may have been a stranger, and the next one answers anew. Nothing of the child's is deleted.
 */

/**
 * The tables of these grants: `valem` finds a child's rows that hold, and `acabam` is what they become, with now as its
 * parameter.
 */
const CONCESSOES = [
  {
    tabela: 'vinculos',
    crianca: 'conta',
    // Links that the guardian had ended before lose their earlier times (`antes`) too: a new link lets the
    // physiotherapist read nothing that was written in those.
    valem: "(estado IN ('pendente', 'aceite') OR antes <> '[]')",
    acabam: "estado = 'retirado', antes = '[]', em = ?",
  },
  { tabela: 'planos_fisio', crianca: 'atleta', valem: 'arquivado_em IS NULL', acabam: 'arquivado_em = ?' },
  // The club's request stays, and waits for an answer again.
  { tabela: 'ligacoes_a_clubes', crianca: 'conta', valem: "estado = 'aceite'", acabam: "estado = 'pendente', em = ?" },
  {
    tabela: 'decisoes_de_modulos',
    crianca: 'atleta',
    valem: "decisao = 'aceite' AND papel = 'encarregado' AND acabou_em IS NULL",
    acabam: 'acabou_em = ?',
  },
] as const;

/** Does something to the rows of a condition, and gives how they were and what they became. */
async function anotar(
  db: Db,
  tabela: string,
  onde: string,
  valores: Valor[],
  fazer: () => Promise<unknown>,
): Promise<Mudanca[]> {
  const linhas = await db.all<Registo>(`SELECT * FROM ${tabela} WHERE ${onde}`, valores);
  await fazer();
  return Promise.all(
    linhas.map(async (antes) => {
      const depois = await db.first<Registo>(`SELECT * FROM ${tabela} WHERE id = ?`, [antes.id ?? null]);
      return { tabela, antes, depois };
    }),
  );
}

/** Withdraws what an address has agreed to for a child. An earlier no holds again until the next yes. */
const semOsSins = (db: Db, crianca: number, email: string): Promise<Mudanca[]> => {
  const onde = "conta = ? AND email = ? AND estado = 'aceite'";
  return anotar(db, 'consentimentos', onde, [crianca, email], async () => {
    const recusar = "UPDATE consentimentos SET estado = 'recusado', email = '', nome = NULL, endereco_respondeu = 0";
    await db.run(`${recusar} WHERE ${onde} AND recusado_antes`, [crianca, email]);
    await db.run(`DELETE FROM consentimentos WHERE ${onde}`, [crianca, email]);
  });
};

/** Ends what was granted in a minor's name, once no guardian is left who stands behind it. */
export async function acabarConcessoes({ db, agora }: Momento, crianca: number): Promise<Mudanca[]> {
  const conta = await contaDe(db, crianca);
  if (!conta || fez18(conta, agora) || (await encarregadosDe(db, crianca)).length) return [];
  const ids = { conta: crianca, atleta: (await atletaDaConta(db, crianca))?.id ?? '' };
  const mudancas: Mudanca[] = [];
  for (const { tabela, crianca: qual, valem, acabam } of CONCESSOES) {
    const onde = `atleta = ? AND ${valem}`;
    const acabar = () => db.run(`UPDATE ${tabela} SET ${acabam} WHERE ${onde}`, [agora, ids[qual]]);
    mudancas.push(...(await anotar(db, tabela, onde, [ids[qual]], acabar)));
  }
  return mudancas;
}

/** A guardian of a child, and the addresses whose letters that person reads. */
interface Laco {
  encarregado: number;
  atleta: number;
  email: string;
  carta: string | null;
}
const LACOS = 'SELECT e.*, c.email FROM educandos e JOIN contas c ON c.id = e.encarregado';

const guardar = (db: Db, conta: number, com: string | number, mudancas: Mudanca[]) =>
  inserir(db, 'concessoes_acabadas', { conta, com: String(com), mudancas: JSON.stringify(mudancas) });

/**
 * Once the account of a guardian who said that they don't know the child is blocked or deleted: a new yes from their
 * address no longer brings their guests back, only their own link.
 */
export const esquecerConvidados = (db: Db, encarregado: number) =>
  db.run(
    `UPDATE concessoes_acabadas SET mudancas = (
       SELECT json_group_array(json(value)) FROM json_each(mudancas) WHERE value ->> 'tabela' = 'educandos')
     WHERE EXISTS (SELECT 1 FROM json_each(mudancas) WHERE value ->> '$.antes.encarregado' = ?)`,
    [encarregado],
  );

/**
 * For a guardian whose account was blocked: what nobody else stands behind ends, and is kept for when the account is
 * unblocked.
 */
export async function semEncarregado(momento: Momento, encarregado: number): Promise<void> {
  const { db } = momento;
  await esquecerConvidados(db, encarregado);
  for (const { atleta, email, carta } of await db.all<Laco>(`${LACOS} WHERE c.id = ?`, [encarregado])) {
    if ((await encarregadosDe(db, atleta)).length) continue;
    const mudancas = await acabarConcessoes(momento, atleta);
    for (const endereco of [email, carta]) if (endereco) mudancas.push(...(await semOsSins(db, atleta, endereco)));
    await guardar(db, atleta, encarregado, mudancas);
  }
}

/**
 * For an address whose reader doesn't know the child: the guardians who read it are unlinked, and with the last one
 * ends what was granted. Gives the addresses that have no say any more.
 */
export async function semQuemLe(momento: Momento, crianca: number, endereco: string): Promise<string[]> {
  const { db } = momento;
  const saem = await db.all<Laco>(`${LACOS} WHERE e.atleta = ? AND ? IN (c.email, e.carta)`, [crianca, endereco]);
  if (!saem.length) return [endereco];
  const mudancas: Mudanca[] = [];
  for (const { encarregado, atleta, carta } of saem) {
    await db.run('DELETE FROM educandos WHERE encarregado = ? AND atleta = ?', [encarregado, atleta]);
    mudancas.push({ tabela: 'educandos', antes: { encarregado, atleta, carta }, depois: null });
  }
  mudancas.push(...(await acabarConcessoes(momento, crianca)));
  const enderecos = [...new Set([endereco, ...saem.flatMap(({ email, carta }) => (carta ? [email, carta] : email))])];
  // Kept under each of the addresses: if the answer was a slip, a yes from any of them brings it all back.
  for (const seu of enderecos) await guardar(db, crianca, seu, mudancas);
  return enderecos;
}

async function devolver(momento: ComTabelas, onde: string, valores: Valor[]): Promise<void> {
  const { db, agora } = momento;
  const acabadas = await db.all<{ id: number; conta: number; mudancas: string }>(
    `SELECT id, conta, mudancas FROM concessoes_acabadas WHERE ${onde} ORDER BY id DESC`,
    valores,
  );
  for (const { id, conta, mudancas } of acabadas) {
    const atleta = await contaDe(db, conta);
    if (atleta && !fez18(atleta, agora)) await voltarAtras(momento, JSON.parse(mudancas), '');
    await db.run('DELETE FROM concessoes_acabadas WHERE id = ?', [id]);
  }
  // No plan comes back whose physiotherapist has deleted the account meanwhile.
  const semFisio = 'arquivado_em IS NULL AND fisio NOT IN (SELECT id FROM contas)';
  if (acabadas.length) await db.run(`UPDATE planos_fisio SET arquivado_em = ? WHERE ${semFisio}`, [agora]);
}

/**
 * For a guardian whose account is no longer blocked: brings back what ended with the block, or with that of the child's
 * other guardian, but for what somebody has changed since.
 */
export const comEncarregado = (momento: ComTabelas, encarregado: number) =>
  devolver(
    momento,
    `com IN (SELECT CAST(o.encarregado AS TEXT) FROM educandos e JOIN educandos o ON o.atleta = e.atleta
     WHERE e.encarregado = ? AND o.atleta = conta)`,
    [encarregado],
  );

/**
 * For an address that has said yes for a child: brings back what had ended with it by a slip. What ended with others is
 * gone for good, and a guardian who is blocked at this moment is unlinked from the child, also once unblocked.
 */
export async function responderPor(momento: ComTabelas, crianca: number, email: string): Promise<void> {
  await devolver(momento, 'conta = ? AND com = ?', [crianca, email]);
  await momento.db.run(
    `DELETE FROM educandos WHERE atleta = ?
     AND CAST(encarregado AS TEXT) IN (SELECT com FROM concessoes_acabadas WHERE conta = atleta)`,
    [crianca],
  );
  await momento.db.run('DELETE FROM concessoes_acabadas WHERE conta = ?', [crianca]);
}
