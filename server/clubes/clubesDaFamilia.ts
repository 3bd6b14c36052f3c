import type { Db } from '@/data/db';
import type { Conta } from '../nucleo/conta';
import { atletasDaFamilia } from '../nucleo/educandos';
import { clubesDoAtleta } from './atletasDoClube';

const credores = (db: Db, atleta: string) =>
  db.all<{ entidade_id: number; nome: string }>(
    `SELECT DISTINCT c.id AS entidade_id, c.nome FROM prestacoes p JOIN quotas q ON q.id = p.quota
     JOIN clubes c ON c.id = q.clube WHERE p.atleta = ? AND p.estado = 'pendente' AND p.valor_centimos > 0 ORDER BY c.nome`,
    [atleta],
  );

/**
 * What a family's fees and its documents both list: each athlete's clubs, and then the former ones (`atual` false) to
 * which something is still owed.
 */
export async function clubesDaFamilia(db: Db, conta: Conta) {
  const atletas = (await atletasDaFamilia(db, conta)).map(async ({ atleta_id, atleta_nome }) => {
    const atuais = await clubesDoAtleta(db, atleta_id);
    const antigos = (await credores(db, atleta_id)).filter(
      (credor) => !atuais.some(({ entidade_id }) => entidade_id === credor.entidade_id),
    );
    const clubes = [...atuais.map((c) => ({ ...c, atual: true })), ...antigos.map((c) => ({ ...c, atual: false }))];
    return { atleta_id, atleta_nome, clubes };
  });
  return Promise.all(atletas);
}
