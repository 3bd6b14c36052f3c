import type { Db } from '@/data/db';
import { escalaoDoNascimento } from '@/data/escaloes';
import type { Autor } from '../http/rota';
import { VISIVEL_NO_CLUBE } from '../nucleo/acessos';
import { acessoDe } from '../nucleo/conta';

/** Who is an athlete of which validated club, through a team or a link of their own, as seen by an account with the access of the first parameter. */
const PERTENCAS = `
SELECT DISTINCT k.id AS entidade_id, k.nome AS clube, l.id AS atleta_id, json_extract(l.dados, '$.nome') AS nome, l.user_id,
  l.dados ->> 'dataNascimento' AS nascimento, nullif(l.dados ->> 'escalao', '') AS escalao, nullif(l.dados ->> 'posicao', '') AS posicao
FROM (
  SELECT e.clube, m.atleta FROM membros m JOIN equipas e ON e.id = m.equipa AND e.apagada = 0
  UNION SELECT d.clube, p.id FROM ligacoes_a_clubes d JOIN linhas p ON p.tabela = 'atletas' AND p.user_id = d.atleta
  WHERE d.estado = 'aceite') s
JOIN clubes k ON k.id = s.clube AND k.validacao = 'validada'
JOIN linhas l ON l.tabela = 'atletas' AND l.espaco = 0 AND l.id = s.atleta AND l.apagada = 0
WHERE ${VISIVEL_NO_CLUBE}`;

export interface AtletaDoClube {
  atleta_id: string;
  nome: string;
  /** The athlete's own account. */
  user_id: number | null;
  nascimento: string | null;
  escalao: string | null;
  posicao: string | null;
}

const { compare } = new Intl.Collator('pt');
export const porNome = (a: { nome: string }, b: { nome: string }) => compare(a.nome, b.nome);

/**
 * A club's athletes, each once, by name. With `quem` only those whom that caller may see, which are fewer while a
 * profession isn't proved; without, all of them, as when fees are generated.
 */
export async function atletasDoClube(
  db: Db,
  clube: number,
  quem?: Pick<Autor, 'conta' | 'agora'>,
): Promise<AtletaDoClube[]> {
  const atletas = await db.all<AtletaDoClube>(
    `SELECT atleta_id, nome, user_id, nascimento, escalao, posicao FROM (${PERTENCAS}) WHERE entidade_id = ? ORDER BY atleta_id`,
    [quem ? acessoDe(quem.conta, quem.agora) : 'aberto', clube],
  );
  const hoje = quem && new Date(quem.agora);
  return atletas
    .map((atleta) => ({ ...atleta, escalao: escalaoDoNascimento(atleta.nascimento, hoje) ?? atleta.escalao }))
    .sort(porNome);
}

/** The clubs of which somebody is an athlete. */
export const clubesDoAtleta = (db: Db, atleta: string) =>
  db.all<{ entidade_id: number; nome: string }>(
    `SELECT entidade_id, clube AS nome FROM (${PERTENCAS}) WHERE atleta_id = ? ORDER BY clube`,
    ['aberto', atleta],
  );
