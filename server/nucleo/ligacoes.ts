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
 * The condition under which the training `t` exists for coaches and clubs: its athlete has no account, or is linked to
 * the head coach of the team through which it came or, without a team, to whoever gave it.
 */
export const TREINO_COM_LIGACAO = `NOT EXISTS (
  SELECT 1 FROM linhas seu WHERE seu.tabela = 'atletas' AND seu.espaco = 0 AND seu.id = t.atleta
  AND seu.user_id IS NOT NULL AND NOT EXISTS (
    SELECT 1 FROM ligacoes g WHERE g.atleta = seu.user_id AND g.estado = 'aceite'
    AND g.treinador = COALESCE((SELECT treinador FROM equipas WHERE id = t.equipa), t.treinador)))`;
