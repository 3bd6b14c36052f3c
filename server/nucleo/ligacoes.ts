import type { Db } from '@/data/db';
import { atletaDaConta } from './atletaDaConta';
import { acabarConcessoes } from './concessoes';
import { nomeNaCarta } from './nomePublico';
import { NA_EQUIPA } from './oQueFica';
import { sairDaEquipa } from './sairDaEquipa';
import type { Momento } from './tabela';

/** A link by the accounts at its two ends. */
export interface Par {
  treinador: number;
  atleta: number;
}

/**
 * Who stands at the other end of the link `g`, for the family: the coach `t` or, once that account is gone, the athlete's
 * team that went on.
 */
export const QUEM_TREINA = `coalesce(t.nome, (
  SELECT 'Equipa ' || group_concat(e.nome, ', ') FROM equipas e
  JOIN linhas l ON l.tabela = 'atletas' AND l.user_id = g.atleta
  WHERE e.treinador = g.treinador AND e.apagada = 0 AND ${NA_EQUIPA}), 'Equipa')`;

/** Before any session: the last day of a link that was never accepted. */
const NUNCA = '1970-01-01T00:00:00.000Z';

/**
 * Ends a link, whoever asks. The day of the first time stays: up to then the coach's sessions count for the athlete. The
 * athlete leaves every team of which that coach is the head coach, and a new link puts nobody back. Nothing of the
 * athlete's is deleted; the coach's phones lose their copy at the next pull.
 */
export async function terminarLigacao(momento: Momento, { treinador, atleta }: Par): Promise<void> {
  const { db, agora } = momento;
  await db.run(
    `UPDATE ligacoes SET em = iif(estado = 'aceite', ?, ?), estado = 'terminada'
     WHERE treinador = ? AND atleta = ? AND estado <> 'terminada'`,
    [agora, NUNCA, treinador, atleta],
  );
  await sairDaEquipa(
    momento,
    `equipa IN (SELECT id FROM equipas WHERE treinador = ?)
     AND atleta IN (SELECT id FROM linhas WHERE tabela = 'atletas' AND user_id = ?)`,
    [treinador, atleta],
  );
}

/**
 * Those from whom `desligarDeTodos` would part an account, so that its owner knows it again. Whoever reads this may have
 * got the address by a slip of the pen, so people go by first name and initial.
 */
export async function quemEstaLigado(db: Db, conta: number): Promise<string[]> {
  const pessoas = await db.all<{ nome: string }>(
    `WITH eu (id) AS (SELECT ?)
     SELECT c.nome FROM contas c, eu WHERE c.id IN (
       SELECT treinador FROM ligacoes WHERE atleta = eu.id AND estado = 'aceite'
       UNION SELECT atleta FROM ligacoes WHERE treinador = eu.id AND estado = 'aceite'
       UNION SELECT encarregado FROM educandos WHERE atleta = eu.id
       UNION SELECT atleta FROM educandos WHERE encarregado = eu.id
       UNION SELECT fisio FROM vinculos WHERE atleta = eu.id AND estado = 'aceite'
       UNION SELECT atleta FROM vinculos WHERE fisio = eu.id AND estado = 'aceite'
       UNION SELECT j.conta FROM adjuntos j JOIN equipas e ON e.id = j.equipa WHERE e.treinador = eu.id
       UNION SELECT e.treinador FROM adjuntos j JOIN equipas e ON e.id = j.equipa WHERE j.conta = eu.id)
     ORDER BY c.nome`,
    [conta],
  );
  const clubes = await db.all<{ nome: string }>(
    `SELECT nome FROM clubes WHERE id IN (
       SELECT clube FROM papeis WHERE conta = ?
       UNION SELECT clube FROM ligacoes_a_clubes WHERE atleta = ? AND estado = 'aceite') ORDER BY nome`,
    [conta, conta],
  );
  return [...new Set([...pessoas.map(({ nome }) => nomeNaCarta(nome)), ...clubes.map(({ nome }) => nome)])];
}

/**
 * Ends an account's links to physiotherapists, or to those whom it follows, where somebody else may have arranged them:
 * a new link then brings nothing back.
 */
export const acabarVinculos = ({ db, agora }: Momento, conta: number) =>
  db.run("UPDATE vinculos SET estado = 'retirado', em = ?, antes = '[]' WHERE atleta = ? OR fisio = ?", [
    agora,
    conta,
    conta,
  ]);

/**
 * Ends all that lets others read an account's data, or the account theirs, and what was consented in its name. It may
 * have been somebody else who arranged it.
 */
export async function desligarDeTodos(momento: Momento, conta: number): Promise<void> {
  const { db, agora } = momento;
  const ligacoes = await db.all<Par>('SELECT treinador, atleta FROM ligacoes WHERE atleta = ? OR treinador = ?', [
    conta,
    conta,
  ]);
  for (const par of ligacoes) await terminarLigacao(momento, par);
  const educandos = await db.all<{ atleta: number }>('SELECT atleta FROM educandos WHERE encarregado = ?', [conta]);
  await db.run('DELETE FROM educandos WHERE atleta = ? OR encarregado = ?', [conta, conta]);
  for (const { atleta } of educandos) await acabarConcessoes(momento, atleta);
  await db.run('DELETE FROM consentimentos WHERE conta = ?', [conta]);
  await db.run('DELETE FROM concessoes_acabadas WHERE conta = ?', [conta]);
  const { id: atleta } = (await atletaDaConta(db, conta)) ?? {};
  if (atleta) {
    await db.run('DELETE FROM decisoes_de_modulos WHERE atleta = ?', [atleta]);
    await db.run('UPDATE pedidos_de_modulos SET respondido = 0 WHERE atleta = ?', [atleta]);
  }
  await acabarVinculos(momento, conta);
  await db.run("UPDATE ligacoes_a_clubes SET estado = 'terminada', em = ? WHERE atleta = ?", [agora, conta]);
  await db.run('DELETE FROM adjuntos WHERE conta = ? OR equipa IN (SELECT id FROM equipas WHERE treinador = ?)', [
    conta,
    conta,
  ]);
  await db.run('DELETE FROM papeis WHERE conta = ?', [conta]);
}

/**
 * The condition under which the training `t` exists for coaches and clubs: its athlete has no account, or is linked to
 * the head coach of the team through which it came or, without a team, to whoever gave it.
 */
export const TREINO_COM_LIGACAO = `NOT EXISTS (
  SELECT 1 FROM linhas seu WHERE seu.tabela = 'atletas' AND seu.espaco = 0 AND seu.id = t.atleta
  AND seu.user_id IS NOT NULL AND NOT EXISTS (
    SELECT 1 FROM ligacoes g WHERE g.atleta = seu.user_id AND g.estado = 'aceite'
    AND g.treinador = COALESCE((SELECT treinador FROM equipas WHERE id = t.equipa), t.treinador)))`;
