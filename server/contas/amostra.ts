import type { Amostra } from '../amostra/amostra';
import { COM_FOTO, imagemDaAmostra } from '../amostra/imagem';
import { guardarImagem } from '../nucleo/imagens';
import { inserir } from '../nucleo/inserir';

export async function amostra(a: Amostra): Promise<void> {
  for (const quem of COM_FOTO) {
    const { id } = a.conta(quem);
    await guardarImagem(a.db, `foto:${id}`, imagemDaAmostra(quem));
    await guardarImagem(a.db, `emblema:${id}`, imagemDaAmostra('emblema'));
    await a.db.run('UPDATE contas SET foto_publica = 1 WHERE id = ?', [id]);
  }
  await inserir(a.db, 'acessos_de_suporte', {
    conta_id: a.conta('bartolomeu').id,
    por: 'Apoio ao utilizador',
    motivo: 'Pedido de ajuda com a verificação',
    em: a.instante(-3),
  });
}
