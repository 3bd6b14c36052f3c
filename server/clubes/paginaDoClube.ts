/*
 * Gathers what a club's page shows to somebody who works there. The caller's roles are read first,
 * and without one of the three ranked ones nothing more is fetched and the request is refused. The
 * strongest role goes back with the answer, beside the club's details, its director and its other
 * staff.
 */
import type { DadosDaEntidade, MembroDoClube } from '@/data/api';
import type { Valor } from '@/data/db';
import { semDireito } from '../http/recusa';
import type { Autor } from '../http/rota';
import { contasComPapel, lerClube, papeisNoClube } from './direitos';

/** Whoever has several of these sees the page with the one that allows most. */
const POR_ORDEM = ['dirigente', 'admin', 'coordenador'] as const;

export async function paginaDoClube({ db, conta }: Autor, qual: Valor): Promise<DadosDaEntidade> {
  const clube = await lerClube(db, qual);
  const { id, tipo, nome, sigla, numero_filiacao, nif, email, morada, codigo_postal, localidade } = clube;
  const seus = await papeisNoClube(db, conta, id);
  const papel = POR_ORDEM.find((um) => seus.includes(um));
  if (!papel) throw semDireito();
  // The director is fetched apart because the list of members leaves that role out; a club without
  // one gets a null name.
  const [dirigente] = await contasComPapel(db, id, 'dirigente');
  return {
    entidade: {
      id,
      tipo,
      nome,
      sigla,
      numero_filiacao,
      nif,
      email,
      morada,
      codigo_postal,
      localidade,
      validacao: { estado: clube.validacao, motivo: clube.motivo, prazo: clube.prazo },
      dirigente: { nome: dirigente?.nome ?? null },
    },
    papel,
    troca_de_dirigente_pendente: !!clube.troca_de_dirigente,
    membros: await db.all<MembroDoClube>(
      `SELECT p.id, p.papel, c.nome, c.email FROM papeis p JOIN contas c ON c.id = p.conta
       WHERE p.clube = ? AND p.papel <> 'dirigente' ORDER BY p.id`,
      [id],
    ),
  };
}
