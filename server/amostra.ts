/*
 * Creates the sample accounts one after another, then completes each with an UPDATE by the id that
 * criarConta returned.
 */
import type { Db } from '@/data/db';
import { PALAVRA_PASSE, PESSOAS } from './amostra.dados';
import { criarConta } from './conta';
import { guardarPalavraPasse } from './segredos';

export const emailDe = (quem: string) => `${quem}@exemplo.test`;

/** Fills an empty database with people whose phones have something to show. */
export async function encherComAmostra(db: Db, agora: string): Promise<void> {
  const palavra_passe = guardarPalavraPasse(PALAVRA_PASSE);
  for (const pessoa of PESSOAS) {
    const conta = await criarConta(db, { ...pessoa, email: emailDe(pessoa.quem), palavra_passe }, agora);
    const graca = pessoa.graca
      ? new Date(Date.parse(agora) + pessoa.graca * 86_400_000).toISOString().slice(0, 10)
      : null;
    // With agora at 2025-01-28T10:00Z, a graca of 9 is stored as '2025-02-06', the UTC date; 0 or
    // none is stored as null.
    await db.run('UPDATE contas SET clube = ?, is_admin = ?, verificado = ?, graca_ate = ? WHERE id = ?', [
      pessoa.clube ?? null,
      pessoa.is_admin ? 1 : 0,
      pessoa.verificado ? 1 : 0,
      graca,
      conta.id,
    ]);
  }
}
