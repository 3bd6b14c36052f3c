import { Recusa, semDireito } from '../http/recusa';
import type { Autor } from '../http/rota';
import { atletasLigados } from './acessos';
import { lerLinha } from './linhas';

/** The athlete whom a coach's operation names, under the id of today; the phone keeps the operation while it is unknown. */
export async function atletaConhecido(autor: Autor, pedido: string): Promise<string> {
  const fusao = await autor.db.first<{ destino: string }>('SELECT destino FROM fusoes WHERE origem = ?', [pedido]);
  const linha = await lerLinha(autor.db, 'atletas', 0, fusao?.destino ?? pedido);
  if (!linha || linha.apagada) throw new Recusa(422, 'O servidor ainda não conhece este atleta.');
  const treina =
    linha.dono === autor.conta.id ||
    (await atletasLigados(autor.db, autor.conta, autor.agora)).some((a) => a.atleta === linha.id);
  if (!treina) throw semDireito('Este atleta não está ligado a ti.');
  return linha.id;
}
