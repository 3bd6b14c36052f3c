import type { Db } from '@/data/db';
import type { Linha } from './linhas';
import { DA_EQUIPA } from './sessaoDaEquipa';
import type { Tabela } from './tabela';

/**
 * For a column whose rows belong to a child, a team or a club: they outlive whoever made them, and keep that account's
 * number, by which they still belong together. Nobody has it any more, and no other account ever gets it.
 */
export const ficaONumero = (coluna: string, ...outras: string[]): Tabela['fica'] => ({
  colunas: [coluna, ...outras],
  porque: "It is a child's, a team's or a club's, and no longer says whose work it was but where the family was told.",
});

/** The condition under which the team `e` outlives an account: an assistant or the club goes on with it. */
export const equipaFicaSem = (conta: number): string => `EXISTS (
  SELECT 1 FROM contas o WHERE o.id <> ${conta} AND (o.id = e.treinador
    OR o.id IN (SELECT j.conta FROM adjuntos j WHERE j.equipa = e.id)
    OR o.id IN (SELECT p.conta FROM papeis p WHERE p.clube = e.clube AND p.papel <> 'fisio')))`;

/** The condition under which the athlete `l` is in the team `e`, or in one of its matches. */
export const NA_EQUIPA = `(l.id IN (SELECT m.atleta FROM membros m WHERE m.equipa = e.id)
  OR l.id IN (SELECT v.atleta FROM convocados v JOIN jogos j ON j.id = v.jogo WHERE j.equipa = e.id))`;

/** The condition under which the owner of the row `s` is the account that goes, or went before. */
const DE_QUEM_SAI = (conta: number) => `(s.dono = ${conta} OR s.dono NOT IN (SELECT id FROM contas))`;

/**
 * The synced rows that an account leaves behind: the sessions and the athletes of a team that goes on, and the done
 * sessions that are part of the load of an athlete with an account. What only their maker read of them isn't kept.
 */
async function linhasQueFicam(db: Db, conta: number): Promise<Set<string>> {
  const ficam = await db.all<{ chave: string }>(
    `WITH sessoes AS (
       SELECT s.espaco, s.id, s.dados ->> 'planId' AS plano FROM linhas s
       WHERE s.tabela = 'session_instances' AND s.apagada = 0 AND ${DE_QUEM_SAI(conta)} AND (
         EXISTS (SELECT 1 FROM equipas e WHERE e.apagada = 0 AND ${DA_EQUIPA} AND ${equipaFicaSem(conta)})
         OR (s.dados ->> 'status' = 'realizada' AND EXISTS (
           SELECT 1 FROM linhas l WHERE l.tabela = 'atletas' AND l.apagada = 0 AND l.user_id <> ${conta}
           AND (l.id = s.dados ->> 'targetRef' OR l.id IN (SELECT value FROM json_each(s.dados, '$.presencas'))))))
     )
     SELECT 'session_instances ' || espaco || ' ' || id AS chave FROM sessoes
     UNION SELECT 'session_plans ' || espaco || ' ' || plano FROM sessoes WHERE plano IS NOT NULL
     UNION SELECT 'session_instance_items ' || i.espaco || ' ' || i.id FROM sessoes s
       JOIN linhas i ON i.pai = s.id AND i.espaco = s.espaco AND i.tabela = 'session_instance_items'
     UNION SELECT 'atletas 0 ' || l.id FROM linhas l JOIN equipas e ON e.apagada = 0 AND ${equipaFicaSem(conta)}
       WHERE l.tabela = 'atletas' AND l.apagada = 0 AND l.user_id IS NULL AND ${NA_EQUIPA}`,
  );
  return new Set(ficam.map(({ chave }) => chave));
}

/** The synced rows that go with an account. */
export async function linhasQueVao(db: Db, conta: number): Promise<Linha[]> {
  const ficam = await linhasQueFicam(db, conta);
  const linhas = await db.all<Linha>(
    `WITH seus AS (SELECT s.id FROM linhas s WHERE s.tabela = 'atletas' AND ${DE_QUEM_SAI(conta)})
     SELECT s.* FROM linhas s WHERE s.apagada = 0 AND (${DE_QUEM_SAI(conta)} OR s.atleta IN seus)`,
  );
  return linhas.filter(({ tabela, espaco, id }) => !ficam.has(`${tabela} ${espaco} ${id}`));
}
