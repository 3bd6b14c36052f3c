import type { Db } from '@/data/db';
import { type Ficheiro, ficheiro } from '../http/entrada';
import { naoEncontrado } from '../http/recusa';
import { Conteudo } from '../http/rota';
import { novoToken } from '../http/segredos';

/** Whose picture it is: `foto:<account>`, `emblema:<account>` or `equipa:<team>`. */
type Chave = `${'foto' | 'emblema' | 'equipa'}:${number}`;

export const imagem = ficheiro('image/jpeg', 'image/png', 'image/heic', 'image/webp');

/** Each upload gets a new public reference, so that an old one leads nowhere. */
export const guardarImagem = (db: Db, chave: Chave, { tipo, base64 }: Ficheiro) =>
  db.run('INSERT OR REPLACE INTO imagens (chave, ref, tipo, base64) VALUES (?, ?, ?, ?)', [
    chave,
    novoToken(),
    tipo,
    base64,
  ]);

export const apagarImagem = (db: Db, chave: Chave) => db.run('DELETE FROM imagens WHERE chave = ?', [chave]);

export const refDaImagem = async (db: Db, chave: Chave) =>
  (await db.first<{ ref: string }>('SELECT ref FROM imagens WHERE chave = ?', [chave]))?.ref ?? null;

export async function lerImagem(db: Db, chave: Chave): Promise<Conteudo> {
  const achada = await db.first<{ tipo: string; base64: string }>('SELECT tipo, base64 FROM imagens WHERE chave = ?', [
    chave,
  ]);
  if (!achada) throw naoEncontrado('Não há imagem.');
  return new Conteudo(achada.tipo, Buffer.from(achada.base64, 'base64'));
}
