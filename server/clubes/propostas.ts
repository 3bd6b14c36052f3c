import type { Clube } from '@/data/api';
import type { Db } from '@/data/db';
import { jaDecidido } from '../administracao/jaDecidido';
import { naoEncontrado, Recusa } from '../http/recusa';
import type { Autor } from '../http/rota';
import { contaDe, escreverEmail } from '../nucleo/conta';
import { inserir } from '../nucleo/inserir';
import type { Momento } from '../nucleo/tabela';
import { juntarClubes, tirarDasEquipas } from './eliminarClube';
import { mesmoNome } from './mesmoNome';

interface Registado extends Clube {
  estado: string;
  de: number | null;
}
type Nomeado = Pick<Clube, 'nome' | 'tipo'> & { localidade?: string | null };
interface Homonimo extends Clube {
  localidade: string | null;
  estado: 'approved' | 'pending';
  /** Nobody works for it, and it has neither books nor papers. */
  deserto: number;
}

/**
 * The approved and proposed clubs of this name and type, other than `menos`: one club, entered more than once. Only
 * where both name a town, and not the same one, are they two.
 */
export async function homonimosDe(
  db: Db,
  { nome, tipo, localidade = null }: Nomeado,
  menos: number | null = null,
): Promise<Homonimo[]> {
  const clubes = await db.all<Homonimo>(
    `SELECT id, nome, tipo, localidade, estado, NOT (
       EXISTS (SELECT 1 FROM papeis WHERE clube = k.id) OR EXISTS (SELECT 1 FROM documentos WHERE clube = k.id)
       OR EXISTS (SELECT 1 FROM prestacoes p JOIN quotas q ON q.id = p.quota WHERE q.clube = k.id)) AS deserto
     FROM clubes k WHERE tipo = ? AND coalesce(localidade = ? COLLATE NOCASE, TRUE)
     AND estado IN ('approved', 'pending') AND id IS NOT ? ORDER BY id`,
    [tipo, localidade, menos],
  );
  return clubes.filter((clube) => mesmoNome(clube.nome, nome));
}

export const aprovadoComo = async (db: Db, clube: Nomeado, menos?: number) =>
  (await homonimosDe(db, clube, menos)).find(({ estado }) => estado === 'approved');

/** A name that everybody may pick already, or that waits, isn't proposed twice; one that was sent back waits again. */
export async function proporClube({ db, conta, agora }: Autor, proposto: Nomeado): Promise<{ clube: Clube }> {
  const nome = proposto.nome.trim();
  const { tipo } = proposto;
  const aprovado = await aprovadoComo(db, { nome, tipo });
  if (aprovado) return { clube: { id: aprovado.id, nome: aprovado.nome, tipo } };
  const seus = await db.all<Registado>('SELECT id, nome, estado FROM clubes WHERE tipo = ? AND de = ?', [
    tipo,
    conta.id,
  ]);
  const seu = seus.find((clube) => mesmoNome(clube.nome, nome));
  if (seu?.estado === 'rejected') {
    await db.run("UPDATE clubes SET estado = 'pending', proposto_em = ? WHERE id = ?", [agora, seu.id]);
  }
  const novo = { nome, tipo, estado: 'pending', de: conta.id, proposto_em: agora };
  return { clube: { id: seu?.id ?? (await inserir(db, 'clubes', novo)), nome, tipo } };
}

/**
 * What an administrator decides about a proposed club, with a note when it is sent back. Approved, everybody may pick
 * it; sent back, it leaves its proposer's teams, unless it was approved already from somebody else's proposal. The
 * proposer is told.
 */
export async function decidirClube(
  { db, agora }: Momento,
  id: number | string,
  estado: 'approved' | 'rejected',
  nota = '',
): Promise<void> {
  const clube = await db.first<Registado & Nomeado>('SELECT * FROM clubes WHERE id = ?', [id]);
  if (!clube) throw naoEncontrado('Esta proposta já não existe.');
  if (clube.estado !== 'pending') throw jaDecidido();
  const aprovada = estado === 'approved';
  const jaHa = await aprovadoComo(db, clube);
  if (aprovada && jaHa) {
    throw new Recusa(422, `Já há «${clube.nome}» entre os aprovados. Devolve esta proposta.`);
  }
  await db.run('UPDATE clubes SET estado = ? WHERE id = ?', [estado, clube.id]);
  if (jaHa) await juntarClubes(db, clube.id, jaHa.id);
  else if (!aprovada) await tirarDasEquipas(db, clube.id);
  const autor = clube.de && (await contaDe(db, clube.de));
  if (!autor) return;
  const devolvido = jaHa
    ? `«${jaHa.nome}» já estava na lista. As equipas que lá puseste continuam no clube.`
    : `«${clube.nome}» não foi aprovado.`;
  const frase = aprovada
    ? `«${clube.nome}» foi aprovado. Já toda a gente o pode escolher para uma equipa.`
    : `${devolvido} ${nota}`;
  await escreverEmail(db, autor.email, 'O clube que propuseste', frase, agora);
}
