import type { Db } from '@/data/db';
import { addDays } from '@/data/dias';
import { type ListaDoSync, TABELA_DA_LISTA } from '@/data/tipos';
import type { Autor } from '../http/rota';
import { guardarPalavraPasse } from '../http/segredos';
import { type Conta, contaDe, criarConta } from '../nucleo/conta';
import { diaLocal } from '../nucleo/diaLocal';
import type { Servico } from '../nucleo/familia';
import { receber } from '../sync/receber';
import { PLANTEL, PLANTEL_DO_RUI } from './atletas.dados';
import { PALAVRA_PASSE, PESSOAS, type Pessoa } from './pessoas.dados';

export const emailDe = (quem: string) => `${quem}@exemplo.test`;

export const DIA_MS = 86_400_000;

/** What a family's sample data are written with. They find everybody by name; a name that nobody has stops the start. */
export interface Amostra {
  db: Db;
  agora: string;
  /** The moment so many days from now, or ago when negative. */
  instante(dias: number): string;
  /** The same as YYYY-MM-DD, where the clubs are. */
  dia(dias: number): string;
  /** A sample person's account: `conta('ana')`. */
  conta(quem: string): Conta;
  /** An athlete's id: `atleta('ines')` with an account, `atleta('Enzo Malheiro')` of Ana's or Rui's squad. */
  atleta(quem: string): string;
  /** The id of the row with this `nome`. */
  idDe(tabela: string, nome: string): Promise<number>;
  /** That person as the author of a request, for the rules that routes use. */
  como(quem: string): Autor;
  /** Writes rows as a push of that person's phone would. */
  enviar(quem: string, lista: ListaDoSync, linhas: readonly Record<string, unknown>[]): Promise<void>;
  /** Has another sample written first, if it isn't yet. Accounts and athletes are there before all others. */
  depoisDe(outra: (a: Amostra) => Promise<void>): Promise<void>;
}

async function criarPessoa(db: Db, pessoa: Pessoa, palavra_passe: string, agora: string): Promise<Conta> {
  const conta = await criarConta(
    db,
    { emailConfirmado: true, ...pessoa, email: emailDe(pessoa.quem), palavra_passe },
    agora,
  );
  const ate = pessoa.graca ? addDays(agora, pessoa.graca) : null;
  await db.run('UPDATE contas SET clube = ?, is_admin = ?, verificado = ?, graca_ate = ? WHERE id = ?', [
    pessoa.clube ?? null,
    pessoa.is_admin ? 1 : 0,
    pessoa.verificado ? 1 : 0,
    ate,
    conta.id,
  ]);
  return (await contaDe(db, conta.id)) as Conta;
}

/** Fills an empty database with people whose phones have something to show. */
export async function encherComAmostra(db: Db, { amostras, tabelas }: Servico, agora: string): Promise<void> {
  const palavra_passe = guardarPalavraPasse(PALAVRA_PASSE);
  const contas = new Map<string, Conta>();
  for (const pessoa of PESSOAS) contas.set(pessoa.quem, await criarPessoa(db, pessoa, palavra_passe, agora));
  const comecadas = new Set<unknown>();

  const a: Amostra = {
    db,
    agora,
    instante: (dias) => new Date(Date.parse(agora) + dias * DIA_MS).toISOString(),
    dia: (dias) => addDays(diaLocal(agora), dias),
    conta(quem) {
      const conta = contas.get(quem);
      if (!conta) throw new Error(`Não há ninguém «${quem}» na amostra.`);
      return conta;
    },
    atleta(quem) {
      const doRui = PLANTEL_DO_RUI.findIndex(({ nome }) => nome === quem);
      if (doRui >= 0) return `plantel-rui-${doRui + 1}`;
      const lugar = PLANTEL.findIndex(({ nome }) => nome === quem);
      return lugar < 0 ? `self-${a.conta(quem).id}` : `plantel-${lugar + 1}`;
    },
    async idDe(tabela, nome) {
      const linha = await db.first<{ id: number }>(`SELECT id FROM ${tabela} WHERE nome = ?`, [nome]);
      if (!linha) throw new Error(`Não há «${nome}» na amostra de ${tabela}.`);
      return linha.id;
    },
    // `depois` does nothing, so that nobody gets a notice about made-up data.
    como: (quem) => ({ db, conta: a.conta(quem), agora, login: 'amostra', tabelas, depois() {} }),
    async enviar(quem, lista, linhas) {
      for (const linha of linhas) await receber(a.como(quem), lista, TABELA_DA_LISTA[lista], linha);
    },
    async depoisDe(outra) {
      if (comecadas.has(outra)) return;
      comecadas.add(outra);
      await outra(a);
    },
  };
  for (const amostra of amostras) await a.depoisDe(amostra);
}
