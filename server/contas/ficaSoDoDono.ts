import type { ContaPorReconhecer } from '@/data/api';
import type { Db } from '@/data/db';
import type { Conta } from '../nucleo/conta';
import { terminarLogins } from '../nucleo/conta';
import { desligarDeTodos, quemEstaLigado } from '../nucleo/ligacoes';
import { nomeNaCarta } from '../nucleo/nomePublico';
import type { Momento } from '../nucleo/tabela';
import { desligarSegundoFator } from './segundoFator';

export const confirmarEmail = (db: Db, conta: number) =>
  db.run('UPDATE contas SET email_confirmado = 1 WHERE id = ?', [conta]);

/**
 * Leaves an account to the owner of its address. Anybody can sign up with somebody else's address: whoever did is
 * signed out, and all that they have linked and consented to meanwhile ends. No record is lost. The password is for the
 * caller to change.
 */
export async function ficaSoDoDono(momento: Momento, conta: number): Promise<void> {
  await confirmarEmail(momento.db, conta);
  await desligarSegundoFator(momento.db, conta);
  await terminarLogins(momento.db, conta);
  await desligarDeTodos(momento, conta);
}

/** What the owner of an address reads before saying whether the account that has it is theirs. */
export const porReconhecer = async (db: Db, { id, nome, email }: Conta): Promise<ContaPorReconhecer> => ({
  nome: nomeNaCarta(nome),
  email,
  ligados: await quemEstaLigado(db, id),
});
