import type { Db } from '@/data/db';
import { emailDe } from '../amostra/amostra';
import { naoEncontrado } from '../http/recusa';
import type { Conta } from '../nucleo/conta';

/** A person of the service: the first part of a sample person's address, a whole address, or the account's id. */
export async function pessoa(db: Db, quem: string): Promise<Conta> {
  const endereco = quem.includes('@') ? quem : emailDe(quem);
  const conta = await db.first<Conta>('SELECT * FROM contas WHERE email = ? OR id = ?', [endereco, quem]);
  if (!conta) throw naoEncontrado(`Não há nenhuma conta «${quem}».`);
  return conta;
}
