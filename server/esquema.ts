import type { Db } from '@/data/db';
import type { Perfil, Tipo } from '@/data/produto';

export interface Conta {
  id: number;
  nome: string;
  email: string;
  telefone: string | null;
  clube: string | null;
  tipo: Tipo;
  perfil: Perfil;
  papel_pretendido: string | null;
  is_admin: number;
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
  criada_em: string;
}

/** A file made by another version holds only sample data: it is emptied and filled again. */
const VERSAO = 1;

const TABELAS = `
CREATE TABLE contas (
  id INTEGER PRIMARY KEY AUTOINCREMENT, nome TEXT NOT NULL, email TEXT NOT NULL UNIQUE, telefone TEXT, clube TEXT,
  tipo TEXT NOT NULL, perfil TEXT NOT NULL, papel_pretendido TEXT, is_admin INTEGER NOT NULL DEFAULT 0,
  codigo TEXT NOT NULL UNIQUE, palavra_passe TEXT, verificado INTEGER NOT NULL DEFAULT 0, graca_ate TEXT,
  totp_segredo TEXT, totp_ativo INTEGER NOT NULL DEFAULT 0, totp_passo INTEGER NOT NULL DEFAULT 0,
  clube_publico INTEGER NOT NULL DEFAULT 1, foto_publica INTEGER NOT NULL DEFAULT 0, criada_em TEXT NOT NULL);
CREATE TABLE sessoes (resumo TEXT PRIMARY KEY, conta_id INTEGER NOT NULL, criada_em TEXT NOT NULL);
CREATE TABLE desafios (resumo TEXT PRIMARY KEY, conta_id INTEGER NOT NULL, ate TEXT NOT NULL);
CREATE TABLE codigos_de_recuperacao (conta_id INTEGER NOT NULL, resumo TEXT NOT NULL, PRIMARY KEY (conta_id, resumo));
CREATE TABLE tokens_push (token TEXT PRIMARY KEY, conta_id INTEGER NOT NULL, sessao TEXT NOT NULL, plataforma TEXT NOT NULL);
CREATE TABLE verificacoes (
  id INTEGER PRIMARY KEY AUTOINCREMENT, conta_id INTEGER NOT NULL, tipo_documento TEXT NOT NULL, estado TEXT NOT NULL,
  motivo TEXT, documento TEXT, documento_tipo TEXT, em TEXT NOT NULL);
CREATE TABLE acessos_de_suporte (conta_id INTEGER NOT NULL, por TEXT NOT NULL, motivo TEXT NOT NULL, em TEXT NOT NULL);
CREATE TABLE emails (
  id INTEGER PRIMARY KEY AUTOINCREMENT, para TEXT NOT NULL, assunto TEXT NOT NULL, texto TEXT NOT NULL, em TEXT NOT NULL);
`;

/** Makes the tables when the file has none of this version; true when they are new and empty. */
export async function prepararBase(db: Db): Promise<boolean> {
  await db.exec('PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL;');
  const [versao] = await db.all<{ user_version: number }>('PRAGMA user_version');
  if (versao?.user_version === VERSAO) return false;
  const antigas = await db.all<{ name: string }>(
    "SELECT name FROM sqlite_master WHERE type = 'table' AND name NOT LIKE 'sqlite_%'",
  );
  await db.transaction(async (tx) => {
    for (const { name } of antigas) await tx.exec(`DROP TABLE "${name}"`);
    await tx.exec(TABELAS);
    await tx.exec(`PRAGMA user_version = ${VERSAO}`);
  });
  return true;
}
