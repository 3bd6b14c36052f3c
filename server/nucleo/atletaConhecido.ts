import type { Db } from '@/data/db';
import { Recusa, semDireito } from '../http/recusa';
import type { Autor } from '../http/rota';
import { atletasLigados } from './acessos';
import { type Linha, lerLinha } from './linhas';

/** The id that an athlete has after all merges. */
export const idDeHoje = async (db: Db, id: string): Promise<string> =>
  (await db.first<{ destino: string }>('SELECT destino FROM fusoes WHERE origem = ?', [id]))?.destino ?? id;

/** The athlete whom an operation names, or the one into whom that athlete was merged. */
export async function atletaDeHoje(db: Db, pedido: string): Promise<Linha> {
  const linha = await lerLinha(db, 'atletas', 0, await idDeHoje(db, pedido));
  if (!linha || linha.apagada) throw new Recusa(422, 'O servidor ainda não conhece este atleta.');
  return linha;
}

/** The athlete whom a coach's operation names, under the id of today; the phone keeps the operation while it is unknown. */
export async function atletaConhecido(autor: Autor, pedido: string): Promise<string> {
  const linha = await atletaDeHoje(autor.db, pedido);
  const treina =
    linha.dono === autor.conta.id ||
    (await atletasLigados(autor.db, autor.conta, autor.agora)).some((a) => a.atleta === linha.id);
  if (!treina) throw semDireito('Este atleta não está ligado a ti.');
  return linha.id;
}
