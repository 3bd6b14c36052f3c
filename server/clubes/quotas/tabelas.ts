import type { Linha } from '../../nucleo/linhas';
import type { Momento, Tabelas } from '../../nucleo/tabela';
import { FICA_NO_CLUBE, guardarNome, passarRegistos } from '../registosDoClube';

/**
 * The same fee and period as owed by the other athlete of a merge. A cancelled instalment doesn't count: an office that
 * saw a child twice has cancelled one, and is still owed the other.
 */
const DO_OUTRO = `
FROM prestacoes o WHERE o.atleta = ? AND o.quota = p.quota AND o.periodo = p.periodo AND o.estado <> 'anulada'`;
/**
 * Cancels an instalment with a note: cancelling is the office's to decide, so it reads why, and may reopen the
 * instalment.
 */
const ANULAR = `UPDATE prestacoes AS p SET estado = 'anulada', nota = coalesce(nota, 'Dois perfis fundidos pelo treinador')
WHERE atleta = ? AND estado = 'pendente'`;

/** Nobody owes one period twice: of two instalments a pending one is cancelled, the origin's when both are. */
async function aoFundir({ db }: Momento, origem: Linha, destino: Linha): Promise<void> {
  await db.run(
    `${ANULAR} AND EXISTS (SELECT 1 ${DO_OUTRO}) AND NOT EXISTS (SELECT 1 ${DO_OUTRO} AND o.estado = 'pendente')`,
    [destino.id, origem.id, origem.id],
  );
  await db.run(`${ANULAR} AND EXISTS (SELECT 1 ${DO_OUTRO})`, [origem.id, destino.id]);
  await passarRegistos(db, 'prestacoes', origem, destino);
}

export const tabelas: Tabelas = {
  /** `criada_em` is a local day: its month is the one in which a yearly fee comes round. */
  quotas: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, clube INTEGER NOT NULL REFERENCES clubes ON DELETE CASCADE,
      nome TEXT NOT NULL, valor_centimos INTEGER NOT NULL, periodicidade TEXT NOT NULL, dia_vencimento INTEGER NOT NULL,
      ativa INTEGER NOT NULL DEFAULT 1, criada_em TEXT NOT NULL`,
    semPessoas: true,
  },
  /**
   * What one athlete owes of a fee for one period. `vencia` is the due date that had passed when a later one took its
   * place. When an athlete's own account is deleted, only the name leaves the books.
   */
  prestacoes: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, quota INTEGER NOT NULL REFERENCES quotas ON DELETE CASCADE, atleta TEXT,
      nome TEXT,
      periodo TEXT NOT NULL, valor_centimos INTEGER NOT NULL, vencimento TEXT NOT NULL,
      vencia TEXT, estado TEXT NOT NULL DEFAULT 'pendente', pago_em TEXT, metodo TEXT, nota TEXT`,
    indices: ['atleta', 'quota, periodo'],
    atleta: ['atleta'],
    aoApagarAtleta: ({ db }, atleta) =>
      atleta.user_id
        ? db.run('UPDATE prestacoes SET atleta = NULL WHERE atleta = ? AND nome IS NULL', [atleta.id])
        : guardarNome(db, 'prestacoes', atleta),
    fica: FICA_NO_CLUBE,
    aoFundir,
  },
};
