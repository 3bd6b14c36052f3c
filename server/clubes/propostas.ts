import type { Clube } from '@/data/api';
import type { Db } from '@/data/db';
import { jaDecidido } from '../administracao/jaDecidido';
import { naoEncontrado, Recusa } from '../http/recusa';
import type { Autor } from '../http/rota';
import { contaDe, escreverEmail } from '../nucleo/conta';
import { inserir } from '../nucleo/inserir';
import type { Momento } from '../nucleo/tabela';
import { tirarDasEquipas } from './eliminarClube';

interface Registado extends Clube {
  estado: string;
  de: number | null;
}
type Nomeado = Pick<Clube, 'nome' | 'tipo'>;

/** An approved club of this name and type, other than `menos`. */
export const aprovadoComo = (db: Db, { nome, tipo }: Nomeado, menos: number | null = null) =>
  db.first<Clube>(
    "SELECT id, nome, tipo FROM clubes WHERE nome = ? AND tipo = ? AND estado = 'approved' AND id IS NOT ?",
    [nome, tipo, menos],
  );

/** A name that everybody may pick already, or that waits, isn't proposed twice; one that was sent back waits again. */
export async function proporClube({ db, conta, agora }: Autor, proposto: Nomeado): Promise<{ clube: Clube }> {
  const nome = proposto.nome.trim();
  const { tipo } = proposto;
  const aprovado = await aprovadoComo(db, { nome, tipo });
  if (aprovado) return { clube: aprovado };
  const seu = await db.first<Registado>('SELECT id, estado FROM clubes WHERE nome = ? AND tipo = ? AND de = ?', [
    nome,
    tipo,
    conta.id,
  ]);
  if (seu?.estado === 'rejected') {
    await db.run("UPDATE clubes SET estado = 'pending', proposto_em = ? WHERE id = ?", [agora, seu.id]);
  }
  const novo = { nome, tipo, estado: 'pending', de: conta.id, proposto_em: agora };
  return { clube: { id: seu?.id ?? (await inserir(db, 'clubes', novo)), nome, tipo } };
}

/**
 * What an administrator decides about a proposed club, with a note when it is sent back. Approved, everybody may pick
 * it; sent back, it leaves its proposer's teams. The proposer is told.
 */
export async function decidirClube(
  { db, agora }: Momento,
  id: number | string,
  estado: 'approved' | 'rejected',
  nota = '',
): Promise<void> {
  const clube = await db.first<Registado>('SELECT id, nome, tipo, estado, de FROM clubes WHERE id = ?', [id]);
  if (!clube) throw naoEncontrado('Esta proposta já não existe.');
  if (clube.estado !== 'pending') throw jaDecidido();
  const aprovada = estado === 'approved';
  if (aprovada && (await aprovadoComo(db, clube))) {
    throw new Recusa(422, `Já há «${clube.nome}» entre os aprovados. Devolve esta proposta.`);
  }
  await db.run('UPDATE clubes SET estado = ? WHERE id = ?', [estado, clube.id]);
  if (!aprovada) await tirarDasEquipas(db, clube.id);
  const autor = clube.de && (await contaDe(db, clube.de));
  if (!autor) return;
  const frase = aprovada
    ? `«${clube.nome}» foi aprovado. Já toda a gente o pode escolher para uma equipa.`
    : `«${clube.nome}» não foi aprovado. ${nota}`;
  await escreverEmail(db, autor.email, 'O clube que propuseste', frase, agora);
}
