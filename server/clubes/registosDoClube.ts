import type { Db } from '@/data/db';
import { nomesDistintos } from '@/ui/nomesDistintos';
import type { Autor } from '../http/rota';
import { VISIVEL_NO_CLUBE } from '../nucleo/acessos';
import { acessoDe } from '../nucleo/conta';
import type { Linha } from '../nucleo/linhas';
import type { Tabela } from '../nucleo/tabela';
import { atletasDoClube } from './atletasDoClube';

/**
 * The rows of a club's fees and papers outlive an athlete without an account, also one who was merged into another; their
 * `nome` is then the last one.
 */
export const FICA_NO_CLUBE: Tabela['fica'] = {
  onde: 'nome IS NOT NULL',
  porque: "Who owed what, and the papers of the office, are the club's: a coach who tidies up a squad takes none.",
};

type Registos = 'prestacoes' | 'documentos';

export const guardarNome = (db: Db, tabela: Registos, { id, dados }: Linha) =>
  db.run(`UPDATE ${tabela} SET nome = ? WHERE atleta = ? AND nome IS NULL`, [JSON.parse(dados).nome ?? null, id]);

/** Moves a club's rows to another athlete. Who had no account stays named in them: the coach's word renames no debt. */
export async function passarRegistos(db: Db, tabela: Registos, origem: Linha, destino: Linha): Promise<void> {
  if (!origem.user_id) await guardarNome(db, tabela, origem);
  await db.run(`UPDATE ${tabela} SET atleta = ? WHERE atleta = ?`, [destino.id, origem.id]);
}

const DO_CLUBE = {
  prestacoes: 'SELECT p.atleta, p.nome FROM prestacoes p JOIN quotas q ON q.id = p.quota WHERE q.clube = ?',
  documentos: 'SELECT atleta, nome FROM documentos WHERE clube = ?',
};

/** Whom a club's fees or papers are about, also those who have left or were deleted, as far as the caller may read the name. */
export const quemConsta = ({ db, conta, agora }: Autor, clube: number, onde: keyof typeof DO_CLUBE) =>
  db.all<{ atleta_id: string; nome: string; user_id: number | null; nascimento: string | null }>(
    `SELECT DISTINCT r.atleta AS atleta_id, coalesce(l.dados ->> 'nome', r.nome) AS nome, l.user_id,
       l.dados ->> 'dataNascimento' AS nascimento
     FROM (${DO_CLUBE[onde]}) r
     LEFT JOIN linhas l ON l.tabela = 'atletas' AND l.espaco = 0 AND l.id = r.atleta
     WHERE coalesce(l.dados ->> 'nome', r.nome) IS NOT NULL AND ${VISIVEL_NO_CLUBE}`,
    [clube, acessoDe(conta, agora)],
  );

/**
 * Gives what a club's office calls somebody. It reads a day of birth only behind a name that two of the club have,
 * whichever team they are in and also after one has left: the wrong child would be marked as having paid.
 */
export async function nomesNoClube(pedido: Autor, clube: number) {
  const todos = [
    ...(await quemConsta(pedido, clube, 'prestacoes')),
    ...(await quemConsta(pedido, clube, 'documentos')),
    ...(await atletasDoClube(pedido.db, clube, pedido)),
  ].map(({ atleta_id: id, nome, nascimento }) => [id, { id, nome, dataNascimento: nascimento }] as const);
  return nomesDistintos([...new Map(todos).values()]);
}
