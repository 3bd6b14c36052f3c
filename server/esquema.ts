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
  /** An athlete of 14 or less, by the last push; the birth date itself may be held back on the phone. */
  menor: number;
  criada_em: string;
}

/** A file made by another version holds only sample data: it is emptied and filled again. */
const VERSAO = 4;

const TABELAS = `
CREATE TABLE contas (
  id INTEGER PRIMARY KEY AUTOINCREMENT, nome TEXT NOT NULL, email TEXT NOT NULL UNIQUE, telefone TEXT, clube TEXT,
  tipo TEXT NOT NULL, perfil TEXT NOT NULL, papel_pretendido TEXT, is_admin INTEGER NOT NULL DEFAULT 0,
  codigo TEXT NOT NULL UNIQUE, palavra_passe TEXT, verificado INTEGER NOT NULL DEFAULT 0, graca_ate TEXT,
  totp_segredo TEXT, totp_ativo INTEGER NOT NULL DEFAULT 0, totp_passo INTEGER NOT NULL DEFAULT 0,
  clube_publico INTEGER NOT NULL DEFAULT 1, foto_publica INTEGER NOT NULL DEFAULT 0,
  menor INTEGER NOT NULL DEFAULT 0, criada_em TEXT NOT NULL);
CREATE TABLE sessoes (resumo TEXT PRIMARY KEY, conta_id INTEGER NOT NULL, criada_em TEXT NOT NULL);
CREATE TABLE desafios (resumo TEXT PRIMARY KEY, conta_id INTEGER NOT NULL, ate TEXT NOT NULL);
CREATE TABLE codigos_de_recuperacao (conta_id INTEGER NOT NULL, resumo TEXT NOT NULL, PRIMARY KEY (conta_id, resumo));
CREATE TABLE tokens_push (token TEXT PRIMARY KEY, conta_id INTEGER NOT NULL, sessao TEXT NOT NULL, plataforma TEXT NOT NULL);
CREATE TABLE verificacoes (
  id INTEGER PRIMARY KEY AUTOINCREMENT, conta_id INTEGER NOT NULL, tipo_documento TEXT NOT NULL, estado TEXT NOT NULL,
  motivo TEXT, documento TEXT, documento_tipo TEXT, em TEXT NOT NULL);
CREATE TABLE acessos_de_suporte (conta_id INTEGER NOT NULL, por TEXT NOT NULL, motivo TEXT NOT NULL, em TEXT NOT NULL);
/* Synced rows. Those of one athlete are shared (espaco 0); all others are keyed by owner, since the built-in plans
   have the same ids for every coach. A deleted row stays as a mark, so that no late edit brings it back. */
CREATE TABLE linhas (
  tabela TEXT NOT NULL, espaco INTEGER NOT NULL, id TEXT NOT NULL, dono INTEGER NOT NULL, atleta TEXT, pai TEXT,
  user_id INTEGER, dados TEXT NOT NULL, apagada INTEGER NOT NULL DEFAULT 0,
  PRIMARY KEY (tabela, espaco, id)) WITHOUT ROWID;
CREATE INDEX linhas_atleta ON linhas (atleta);
CREATE INDEX linhas_pai ON linhas (pai);
CREATE INDEX linhas_user ON linhas (user_id);
/* What each account sees, and since when it stands as it does: a pull reads nothing else. */
CREATE TABLE vistas (
  conta INTEGER NOT NULL, tabela TEXT NOT NULL, id TEXT NOT NULL, espaco INTEGER NOT NULL, mudou TEXT NOT NULL,
  apagada INTEGER NOT NULL, sessao TEXT, PRIMARY KEY (conta, tabela, id)) WITHOUT ROWID;
CREATE INDEX vistas_mudou ON vistas (conta, mudou);
/* The last push of each phone, and the rows of those whose answer it has not confirmed. */
CREATE TABLE remetentes (conta INTEGER NOT NULL, de TEXT NOT NULL, ordem INTEGER NOT NULL, PRIMARY KEY (conta, de));
CREATE TABLE envios (
  conta INTEGER NOT NULL, de TEXT NOT NULL, tabela TEXT NOT NULL, id TEXT NOT NULL, ordem INTEGER NOT NULL,
  resumo TEXT NOT NULL, PRIMARY KEY (conta, de, tabela, id)) WITHOUT ROWID;
CREATE TABLE ligacoes (
  id INTEGER PRIMARY KEY AUTOINCREMENT, treinador INTEGER NOT NULL, atleta INTEGER NOT NULL, estado TEXT NOT NULL,
  so_leitura INTEGER NOT NULL DEFAULT 0, em TEXT NOT NULL, UNIQUE (treinador, atleta));
/* The linked athletes that a coach's phones hold at the moment. */
CREATE TABLE acessos (
  conta INTEGER NOT NULL, atleta TEXT NOT NULL, so_leitura INTEGER NOT NULL, PRIMARY KEY (conta, atleta)) WITHOUT ROWID;
CREATE TABLE fusoes (origem TEXT PRIMARY KEY, destino TEXT NOT NULL);
CREATE TABLE niveis (atleta TEXT PRIMARY KEY, nivel TEXT NOT NULL);
/* What a guardian is asked: "dados" to keep and share a child's data, "ranking" to show the photo in rankings. */
CREATE TABLE consentimentos (
  id INTEGER PRIMARY KEY AUTOINCREMENT, conta INTEGER NOT NULL, atleta TEXT NOT NULL, genero TEXT NOT NULL,
  email TEXT NOT NULL, nome TEXT, estado TEXT NOT NULL, codigo TEXT NOT NULL UNIQUE, em TEXT NOT NULL,
  UNIQUE (conta, genero));
CREATE TABLE educandos (encarregado INTEGER NOT NULL, atleta INTEGER NOT NULL, PRIMARY KEY (encarregado, atleta));
/* A guardian asks a physiotherapist to follow the child. */
CREATE TABLE vinculos (
  id INTEGER PRIMARY KEY AUTOINCREMENT, fisio INTEGER NOT NULL, atleta INTEGER NOT NULL, estado TEXT NOT NULL,
  em TEXT NOT NULL, UNIQUE (fisio, atleta));
CREATE TABLE imagens (chave TEXT PRIMARY KEY, ref TEXT NOT NULL UNIQUE, tipo TEXT NOT NULL, base64 TEXT NOT NULL);
/* Answers to operations that a phone may send twice. */
CREATE TABLE operacoes (conta INTEGER NOT NULL, id TEXT NOT NULL, resposta TEXT NOT NULL, PRIMARY KEY (conta, id));
CREATE TABLE clubes (
  id INTEGER PRIMARY KEY AUTOINCREMENT, nome TEXT NOT NULL, tipo TEXT NOT NULL, estado TEXT NOT NULL, de INTEGER);
/* What somebody is in a club: dirigente, coordenador, administrativo or fisio. */
CREATE TABLE papeis (clube INTEGER NOT NULL, conta INTEGER NOT NULL, papel TEXT NOT NULL, PRIMARY KEY (clube, conta, papel));
CREATE TABLE equipas (
  id INTEGER PRIMARY KEY AUTOINCREMENT, treinador INTEGER NOT NULL, nome TEXT NOT NULL, descricao TEXT, clube INTEGER,
  apagada INTEGER NOT NULL DEFAULT 0);
CREATE TABLE membros (
  id INTEGER PRIMARY KEY AUTOINCREMENT, equipa INTEGER NOT NULL, atleta TEXT NOT NULL, posicao TEXT,
  UNIQUE (equipa, atleta));
CREATE TABLE adjuntos (
  id INTEGER PRIMARY KEY AUTOINCREMENT, equipa INTEGER NOT NULL, conta INTEGER NOT NULL, UNIQUE (equipa, conta));
CREATE TABLE atribuicoes (
  id INTEGER PRIMARY KEY AUTOINCREMENT, treinador INTEGER NOT NULL, atleta TEXT NOT NULL, equipa INTEGER, plano TEXT,
  titulo TEXT NOT NULL, para TEXT, estado TEXT NOT NULL DEFAULT 'pending', concluida_em TEXT, concluida_por TEXT,
  client_op_id TEXT, itens TEXT, apagada INTEGER NOT NULL DEFAULT 0);
CREATE INDEX atribuicoes_atleta ON atribuicoes (atleta);
CREATE TABLE rotinas (id TEXT PRIMARY KEY, atleta TEXT NOT NULL, dados TEXT NOT NULL, done_at TEXT NOT NULL);
CREATE TABLE pastas (id INTEGER PRIMARY KEY AUTOINCREMENT, conta INTEGER NOT NULL, nome TEXT NOT NULL);
CREATE TABLE pastas_exercicios (pasta INTEGER NOT NULL, exercicio TEXT NOT NULL, PRIMARY KEY (pasta, exercicio));
/* The shared library: proposals that were approved, under the id that they had with their author. */
CREATE TABLE biblioteca (id TEXT PRIMARY KEY, de INTEGER NOT NULL, dados TEXT NOT NULL, mudou TEXT NOT NULL);
CREATE TABLE propostas (
  id INTEGER PRIMARY KEY AUTOINCREMENT, de INTEGER NOT NULL, dados TEXT NOT NULL, estado TEXT NOT NULL, em TEXT NOT NULL);
CREATE TABLE catalogo (exercicio TEXT PRIMARY KEY, campos TEXT NOT NULL, publico TEXT, oculto INTEGER NOT NULL);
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
