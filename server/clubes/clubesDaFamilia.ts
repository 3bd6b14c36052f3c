import type { Db } from '@/data/db';
import { AUTORIZADA } from '../nucleo/acessos';
import type { Conta } from '../nucleo/conta';
import { clubesDoAtleta } from './atletasDoClube';

/** The athlete whom an account is, and those whose guardian it is, while a minor's data are agreed to. */
export const atletasDaFamilia = (db: Db, conta: Conta) =>
  db.all<{ atleta_id: string; atleta_nome: string }>(
    `SELECT id AS atleta_id, json_extract(dados, '$.nome') AS atleta_nome FROM linhas
     WHERE tabela = 'atletas' AND apagada = 0
     AND user_id IN (
       SELECT ? UNION SELECT c.id FROM educandos e JOIN contas c ON c.id = e.atleta AND ${AUTORIZADA}
       WHERE e.encarregado = ?) ORDER BY user_id`,
    [conta.id, conta.id],
  );

const credores = (db: Db, atleta: string) =>
  db.all<{ entidade_id: number; nome: string }>(
    `SELECT DISTINCT c.id AS entidade_id, c.nome FROM prestacoes p JOIN quotas q ON q.id = p.quota
     JOIN clubes c ON c.id = q.clube WHERE p.atleta = ? AND p.estado = 'pendente' ORDER BY c.nome`,
    [atleta],
  );

/**
 * What a family's fees and its documents both list: each athlete's clubs, and then the former ones (`atual` false) to
 * which something is still owed.
 */
export async function clubesDaFamilia(db: Db, conta: Conta) {
  const atletas = (await atletasDaFamilia(db, conta)).map(async (atleta) => {
    const atuais = await clubesDoAtleta(db, atleta.atleta_id);
    const antigos = (await credores(db, atleta.atleta_id)).filter(
      (credor) => !atuais.some(({ entidade_id }) => entidade_id === credor.entidade_id),
    );
    const clubes = [...atuais.map((c) => ({ ...c, atual: true })), ...antigos.map((c) => ({ ...c, atual: false }))];
    return { ...atleta, clubes };
  });
  return Promise.all(atletas);
}
