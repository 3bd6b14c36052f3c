import type { Autor } from '../http/rota';
import { quemPergunta, VISIVEL } from '../nucleo/acessos';

interface Membro {
  id: number;
  atleta_id: string;
  position_label: string | null;
  nome: string;
  nascimento: string | null;
  user_id: number | null;
}

const { compare } = new Intl.Collator('pt');

/** The members of a team whom the caller may see, by the name that the athlete's record has now. */
export async function membrosDe(autor: Autor, equipa: number): Promise<Membro[]> {
  const membros = await autor.db.all<Membro>(
    `SELECT m.id, m.atleta AS atleta_id, m.posicao AS position_label, json_extract(l.dados, '$.nome') AS nome,
       l.dados ->> 'dataNascimento' AS nascimento, l.user_id
     FROM membros m JOIN linhas l ON l.tabela = 'atletas' AND l.espaco = 0 AND l.id = m.atleta AND l.apagada = 0
     WHERE m.equipa = ? AND ${VISIVEL} ORDER BY m.id`,
    [equipa, ...quemPergunta(autor)],
  );
  return membros.sort((a, b) => compare(a.nome, b.nome));
}
