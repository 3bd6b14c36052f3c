import type { Db } from '@/data/db';
import { passoDoCodigo, resumoDaRecuperacao } from '../http/segredos';
import type { Conta } from '../nucleo/conta';

/** A code of the authenticator app, or one of the recovery codes, which is then used up. */
export async function confirmarSegundoFator(db: Db, conta: Conta, codigo: string, agora: string): Promise<boolean> {
  const lido = codigo.trim();
  const passo = passoDoCodigo(conta.totp_segredo ?? '', lido, Date.parse(agora), conta.totp_passo);
  if (passo) {
    await db.run('UPDATE contas SET totp_passo = ? WHERE id = ?', [passo, conta.id]);
    return true;
  }
  const { changes } = await db.run('DELETE FROM codigos_de_recuperacao WHERE conta_id = ? AND resumo = ?', [
    conta.id,
    resumoDaRecuperacao(lido),
  ]);
  return changes > 0;
}

/** Switches the second factor off. A sign-in that still waits for a code has to start again with the password. */
export async function desligarSegundoFator(db: Db, conta: number): Promise<void> {
  await db.run('UPDATE contas SET totp_ativo = 0, totp_segredo = NULL WHERE id = ?', [conta]);
  await db.run('DELETE FROM codigos_de_recuperacao WHERE conta_id = ?', [conta]);
  await db.run('DELETE FROM desafios WHERE conta_id = ?', [conta]);
}
