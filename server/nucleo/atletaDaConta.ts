import type { Db } from '@/data/db';
import { type Conta, contaDe } from './conta';
import { type Linha, lerLinha, perfilDe } from './linhas';

/** The id under which a phone makes the own profile of an account. */
const DO_PROPRIO = /^self-(\d+)$/;

/**
 * The accounts of athletes (`conta`), with the `id` and the `nome` of the athlete. Guardians are linked to the account;
 * the phone may send the athlete's row later, or never.
 */
export const ATLETAS_COM_CONTA = `(
  SELECT c.id AS conta, coalesce(l.id, 'self-' || c.id) AS id, coalesce(l.dados ->> 'nome', c.nome) AS nome
  FROM contas c LEFT JOIN linhas l ON l.user_id = c.id AND l.tabela = 'atletas' AND l.apagada = 0
  WHERE c.tipo = 'atleta')`;

/** What stands for an athlete's row that hasn't come: all that the account says of the athlete. */
export function linhaPorChegar({ id: conta, nome, nascimento }: Conta): Linha {
  const id = `self-${conta}`;
  const dados = JSON.stringify({ id, nome, dataNascimento: nascimento, user_id: conta });
  return { tabela: 'atletas', espaco: 0, id, dono: conta, atleta: id, pai: null, user_id: conta, dados, apagada: 0 };
}

/** The athlete whom an account is, whether or not the row has come. */
export async function atletaDaConta(db: Db, conta: number): Promise<Linha | null> {
  const perfil = await perfilDe(db, conta);
  if (perfil) return perfil;
  const dono = await contaDe(db, conta);
  return dono?.tipo === 'atleta' ? linhaPorChegar(dono) : null;
}

/** An athlete's row by its id; of an athlete with an account also before it has come. */
export async function lerAtleta(db: Db, id: string): Promise<Linha | null> {
  const linha = await lerLinha(db, 'atletas', 0, id);
  const [, conta] = DO_PROPRIO.exec(id) ?? [];
  return linha || !conta ? linha : atletaDaConta(db, Number(conta));
}
