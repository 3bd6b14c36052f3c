import { texto } from '../http/entrada';
import { Recusa } from '../http/recusa';
import type { Autor } from '../http/rota';
import { guardarPalavraPasse } from '../http/segredos';
import { terminarSessoes } from '../nucleo/conta';

/** A password as it was typed: blanks count. */
export const palavraPasse = texto({ max: 200 });

/** What is stored of a new password. */
export function novaPalavraPasse(valor: string): string {
  if (valor.length < 6) throw new Recusa(422, 'A palavra-passe deve ter pelo menos 6 caracteres.');
  return guardarPalavraPasse(valor);
}

/** Whoever knew the old password is out, also when only the second factor is missing; the phone that asks stays in. */
export async function mudarPalavraPasse(
  { db, sessao }: Pick<Autor, 'db' | 'sessao'>,
  conta: number,
  nova: string,
): Promise<void> {
  await db.run('UPDATE contas SET palavra_passe = ? WHERE id = ?', [novaPalavraPasse(nova), conta]);
  await terminarSessoes(db, conta, sessao);
  await db.run('DELETE FROM desafios WHERE conta_id = ?', [conta]);
}
