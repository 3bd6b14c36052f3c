import type { Amostra } from '../amostra/amostra';
import { desenho } from '../amostra/desenho';
import { EMBLEMA, RETRATOS, retrato } from '../amostra/pessoas.dados';
import { guardarImagem } from '../nucleo/imagens';
import { inserir } from '../nucleo/inserir';

export async function amostra(a: Amostra): Promise<void> {
  for (const [quem, cores] of Object.entries(RETRATOS)) {
    const { id } = a.conta(quem);
    await guardarImagem(a.db, `foto:${id}`, desenho(retrato(...cores)));
    await guardarImagem(a.db, `emblema:${id}`, desenho(EMBLEMA));
    await a.db.run('UPDATE contas SET foto_publica = 1 WHERE id = ?', [id]);
  }
  await inserir(a.db, 'acessos_de_suporte', {
    conta_id: a.conta('bartolomeu').id,
    por: 'Apoio ao utilizador',
    motivo: 'Pedido de ajuda com a verificação',
    em: a.instante(-3),
  });
}
