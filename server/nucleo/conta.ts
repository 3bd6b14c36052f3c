import { APOIO } from '@/data/apoio';
import type { Db } from '@/data/db';
import type { Perfil, Tipo } from '@/data/produto';
import type { User, Verificacao } from '@/data/tipos';
import { semDireito } from '../http/recusa';
import { novoCodigo, novoToken, resumo } from '../http/segredos';

export interface Conta {
  id: number;
  nome: string;
  email: string;
  email_confirmado: number;
  /**
   * 1 once somebody who came with Google has made the account, or said that it is theirs. A confirmed address isn't enough
   * for that: a stranger may have confirmed it by a slip.
   */
  google: number;
  telefone: string | null;
  clube: string | null;
  tipo: Tipo;
  perfil: Perfil;
  papel_pretendido: string | null;
  is_admin: number;
  /** 1 once an administrator has blocked the account: nobody can sign in, and nothing of it is deleted. */
  bloqueada: number;
  /** The personal code: athletes, guardians and clubs type it to find this person. */
  codigo: string;
  palavra_passe: string | null;
  verificado: number;
  /** Last day of the grace period of an account that still owes a document. */
  graca_ate: string | null;
  totp_segredo: string | null;
  totp_ativo: number;
  totp_passo: number;
  clube_publico: number;
  foto_publica: number;
  /** The birth date that decides a guardian's rights, which no coach changes; see `sync/nascimento.ts`. */
  nascimento: string | null;
  /** By that date, at the last push: 1 for an athlete of 14 or less or of unknown age, 2 for one of 15 to 17. */
  menor: 0 | 1 | 2;
  criada_em: string;
}

/** Whoever signs up with one of these proves the profession with a document. */
const COM_DOCUMENTO: readonly Perfil[] = ['treinador_gr', 'treinador', 'profissional_saude', 'fisio'];

const tipoDe = (perfil: Perfil): Tipo =>
  perfil === 'treinador_gr' || perfil === 'treinador' ? 'treinador' : (perfil as Tipo);

export const precisaDeDocumento = (conta: Conta) => COM_DOCUMENTO.includes(conta.perfil) && !conta.verificado;

/** Whether the account may reach athletes who have accounts of their own. */
export function acessoDe(conta: Conta, agora: string): 'aberto' | 'graca' | 'fechado' {
  if (!precisaDeDocumento(conta)) return 'aberto';
  return conta.graca_ate && agora.slice(0, 10) <= conta.graca_ate ? 'graca' : 'fechado';
}

/** Whether what is written to somebody is read: not while the account is blocked, or owes the proof of its profession. */
export const chegaLhe = (conta: Conta, agora: string): boolean =>
  !conta.bloqueada && acessoDe(conta, agora) !== 'fechado';

export async function verificacaoDe(db: Db, conta: Conta, agora: string): Promise<Verificacao> {
  const ultima = await db.first<{ estado: string; motivo: string | null }>(
    'SELECT estado, motivo FROM verificacoes WHERE conta_id = ? ORDER BY id DESC LIMIT 1',
    [conta.id],
  );
  const acesso = acessoDe(conta, agora);
  return {
    necessaria: precisaDeDocumento(conta),
    pedido: ultima?.estado ?? null,
    acesso,
    graca_ate: acesso === 'graca' ? conta.graca_ate : null,
    motivo: ultima?.estado === 'rejeitada' ? ultima.motivo : null,
  };
}

/** What an account still needs a link in a letter for. */
export function linkPorEmail({ email_confirmado, palavra_passe }: Conta): 'confirmar' | 'palavraPasse' | null {
  if (!email_confirmado) return 'confirmar';
  return palavra_passe ? null : 'palavraPasse';
}

/** The account as its owner's phone keeps it. */
export async function userDe(db: Db, conta: Conta, agora: string): Promise<User> {
  return {
    id: conta.id,
    nome: conta.nome,
    email: conta.email,
    telefone: conta.telefone,
    clube: conta.clube,
    tipo: conta.tipo,
    perfil: conta.perfil,
    is_admin: !!conta.is_admin,
    verificado: !!conta.verificado,
    two_factor: !!conta.totp_ativo,
    link_por_email: linkPorEmail(conta),
    verificacao: await verificacaoDe(db, conta, agora),
  };
}

export const contaDe = (db: Db, id: number) => db.first<Conta>('SELECT * FROM contas WHERE id = ?', [id]);
/** The account with a personal code. A blocked one isn't found: it would never answer. */
export const contaDoCodigo = (db: Db, codigo: string) =>
  db.first<Conta>('SELECT * FROM contas WHERE codigo = ? AND NOT bloqueada', [codigo.trim().toUpperCase()]);

export interface NovaConta {
  nome: string;
  email: string;
  perfil: Perfil;
  palavra_passe: string | null;
  papel_pretendido?: string | null;
  /** True when Google vouches for the address, so that nobody has to confirm it by letter. */
  emailConfirmado?: boolean;
}

export async function criarConta(db: Db, nova: NovaConta, agora: string): Promise<Conta> {
  await db.run(
    `INSERT INTO contas (nome, email, perfil, tipo, palavra_passe, papel_pretendido, email_confirmado, google, codigo, criada_em)
     VALUES (?1, ?2, ?3, ?4, ?5, ?6, ?7, ?7, ?8, ?9)`,
    [
      nova.nome.trim(),
      nova.email,
      nova.perfil,
      tipoDe(nova.perfil),
      nova.palavra_passe,
      nova.papel_pretendido ?? null,
      nova.emailConfirmado ? 1 : 0,
      novoCodigo(6),
      agora,
    ],
  );
  return (await db.first<Conta>('SELECT * FROM contas WHERE email = ?', [nova.email])) as Conta;
}

/** Refuses a blocked account, before anybody is signed in or asked whose it is. */
export function exigirAberta({ bloqueada }: Conta): void {
  if (bloqueada) throw semDireito(`Esta conta está bloqueada. Fala com o apoio ao utilizador: ${APOIO}`);
}

/** Signs an account in on a phone. Every kind of sign-in ends here, so none gets past a block. */
export async function abrirLogin(db: Db, conta: Conta, agora: string): Promise<{ token: string; user: User }> {
  exigirAberta(conta);
  const token = novoToken();
  await db.run('INSERT INTO logins (resumo, conta_id, criada_em) VALUES (?, ?, ?)', [resumo(token), conta.id, agora]);
  return { token, user: await userDe(db, conta, agora) };
}

/** Signs an account out of its phones, but for the sign-in `menos`. */
export async function terminarLogins(db: Db, conta: number, menos = ''): Promise<void> {
  await db.run('DELETE FROM tokens_push WHERE conta_id = ? AND login <> ?', [conta, menos]);
  await db.run('DELETE FROM logins WHERE conta_id = ? AND resumo <> ?', [conta, menos]);
}

/** What the service would send; the development page shows it. `de` is the account that chose the address. */
export async function escreverEmail(
  db: Db,
  para: string,
  assunto: string,
  texto: string,
  agora: string,
  de: number | null = null,
): Promise<void> {
  const valores = [para, assunto, texto, agora, de];
  await db.run('INSERT INTO emails (para, assunto, texto, em, de) VALUES (?, ?, ?, ?, ?)', valores);
}
