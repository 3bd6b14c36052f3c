import { TAMANHO_DA_PALAVRA_PASSE } from '@/data/api/maximos';
import { comRecusa, texto } from '../http/entrada';
import { Recusa } from '../http/recusa';
import type { Autor } from '../http/rota';
import { guardarPalavraPasse } from '../http/segredos';
import { terminarLogins } from '../nucleo/conta';

/** A password as it was typed: blanks count. */
export const palavraPasse = comRecusa(
  texto({ max: TAMANHO_DA_PALAVRA_PASSE.max }),
  `A palavra-passe tem ${TAMANHO_DA_PALAVRA_PASSE.max} caracteres no máximo.`,
);

/** What is stored of a new password. */
export function novaPalavraPasse(valor: string): string {
  const { min } = TAMANHO_DA_PALAVRA_PASSE;
  if (valor.length < min) throw new Recusa(422, `A palavra-passe deve ter pelo menos ${min} caracteres.`);
  return guardarPalavraPasse(valor);
}

/**
 * Sets a new password. Whoever came in with the old one is signed out, also when only the second factor is missing; the
 * phone that asks stays in.
 */
export async function mudarPalavraPasse(
  { db, login }: Pick<Autor, 'db' | 'login'>,
  conta: number,
  nova: string,
): Promise<void> {
  await db.run('UPDATE contas SET palavra_passe = ? WHERE id = ?', [novaPalavraPasse(nova), conta]);
  await terminarLogins(db, conta, login);
  await db.run('DELETE FROM desafios WHERE conta_id = ?', [conta]);
  await db.run("DELETE FROM chaves_por_email WHERE conta_id = ? AND para = 'palavraPasse'", [conta]);
}
