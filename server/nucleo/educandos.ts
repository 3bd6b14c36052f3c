import type { Db } from '@/data/db';
import { precisaDeConsentimento } from '@/data/idade';
import { Recusa, semDireito } from '../http/recusa';
import type { Autor } from '../http/rota';
import { AUTORIZADA, ENDERECO_BLOQUEADO } from './acessos';
import { idDeHoje } from './atletaConhecido';
import { ATLETAS_COM_CONTA, atletaDaConta, lerAtleta } from './atletaDaConta';
import { type Conta, contaDe } from './conta';
import { diaLocal } from './diaLocal';
import { ehEncarregado, ehFisioDele, podeLerAtleta } from './direitos';
import type { Linha } from './linhas';

/** Somebody with an account, as the people who look after them reach them: the athlete's row, and the account. */
export interface Educando {
  linha: Linha;
  atleta: Conta;
}

type Laco = (db: Db, conta: Conta, atleta: number) => Promise<unknown>;

/** Whom a request is about: an athlete's id, or the account's. */
type Quem = string | number | null | undefined;

/** An athlete with an account, whoever asks: a rule of its own has to say who may. */
export async function comConta(db: Db, quem: string | number): Promise<Educando | null> {
  const linha = await (typeof quem === 'number' ? atletaDaConta(db, quem) : lerAtleta(db, await idDeHoje(db, quem)));
  const atleta = linha && !linha.apagada && linha.user_id && (await contaDe(db, linha.user_id));
  return atleta ? { linha, atleta } : null;
}

async function procurar(autor: Autor, quem: Quem, temLaco: Laco): Promise<Educando | null> {
  const educando = quem ? await comConta(autor.db, quem) : null;
  const pode =
    educando &&
    (await temLaco(autor.db, autor.conta, educando.atleta.id)) &&
    (await podeLerAtleta(autor, educando.linha));
  return pode ? educando : null;
}

async function exigir(procurado: Promise<Educando | null>): Promise<Educando> {
  const educando = await procurado;
  if (!educando) throw semDireito();
  return educando;
}

/**
 * The child whom a `/guardian/…` request is about, for that child's guardians; everybody else gets 403. A request that
 * names a record by its id gives the athlete of that record, or nothing where there is no such record. A guardian who
 * reads nothing because the account is closed is told so.
 */
export async function exigirEducando(autor: Autor, quem: Quem): Promise<Educando> {
  const educando = await procurar(autor, quem, ehEncarregado);
  if (educando) return educando;
  const fechado = quem ? await comConta(autor.db, quem) : null;
  if (!fechado || !(await ehEncarregado(autor.db, autor.conta, fechado.atleta.id))) throw semDireito();
  throw semDireito('A conta do teu educando está sem autorização. Vê porquê em «Consentimentos e dados».');
}

/** The athlete whom a `/fisio/…` request is about, for the physiotherapists whose link to the athlete is accepted. */
export const exigirPaciente = (autor: Autor, atletaId: string | null | undefined) =>
  exigir(procurar(autor, atletaId, ehFisioDele));

/** The athlete whom a request is about, when that is the signed-in person or a child of theirs. */
export const daFamilia = (autor: Autor, quem: Quem) =>
  procurar(autor, quem, async (db, conta, atleta) => conta.id === atleta || ehEncarregado(db, conta, atleta));

export const exigirFamilia = (autor: Autor, quem: Quem) => exigir(daFamilia(autor, quem));

/** The athlete whom an account is, and those whose guardian it is, while a minor's data are agreed to. */
export const atletasDaFamilia = (db: Db, conta: Conta) =>
  db.all<{ conta: number; atleta_id: string; atleta_nome: string }>(
    `SELECT a.conta, a.id AS atleta_id, a.nome AS atleta_nome FROM ${ATLETAS_COM_CONTA} a JOIN contas c ON c.id = a.conta
     WHERE c.id = ? OR (c.id IN (SELECT atleta FROM educandos WHERE encarregado = ?) AND ${AUTORIZADA}) ORDER BY c.id`,
    [conta.id, conta.id],
  );

/**
 * Whether the athlete decides alone. It goes by the account's birth date, since a coach may change the one in the
 * athlete's row; somebody without one counts as a child.
 */
export function fez18({ nascimento }: Pick<Conta, 'nascimento'>, agora: string): boolean {
  if (!nascimento) return false;
  return `${Number(nascimento.slice(0, 4)) + 18}${nascimento.slice(4)}` <= diaLocal(agora);
}

/** Keeps the birth date by which guardians decide, and the age that follows from it today. */
export async function guardarNascimento(
  { db, agora }: Pick<Autor, 'db' | 'agora'>,
  { id, nascimento }: Pick<Conta, 'id' | 'nascimento'>,
): Promise<void> {
  const crianca = precisaDeConsentimento(nascimento ?? '', new Date(agora));
  const menor: Conta['menor'] = crianca ? 1 : fez18({ nascimento }, agora) ? 0 : 2;
  await db.run('UPDATE contas SET nascimento = ?, menor = ? WHERE id = ?', [nascimento, menor, id]);
}

/** `fez18` as a condition on the account `c`; its parameter is today. Without a birth date it is NULL. */
export const FEZ_18 = '((substr(c.nascimento, 1, 4) + 18) || substr(c.nascimento, 5) <= ?)';

/**
 * Whether guardians read what was written about an athlete's body and health at `em`: from the 18th birthday on it is
 * the athlete's own. A phone's clock may run ahead, so a time to come counts as now.
 */
export const encarregadoLe = (atleta: Pick<Conta, 'nascimento'>, em: string, agora: string): boolean =>
  !fez18(atleta, em < agora ? em : agora);

/** Who answers for an athlete, whatever the consent. */
export const quemDecide = (atleta: Pick<Conta, 'nascimento'>, agora: string) =>
  fez18(atleta, agora) ? 'atleta' : 'encarregado';

/** Refuses a guardian what is the athlete's own from the 18th birthday on. */
export function exigirQueDecida({ agora }: Pick<Autor, 'agora'>, atleta: Conta, estado = 422): void {
  if (fez18(atleta, agora)) throw new Recusa(estado, `${atleta.nome} já fez 18 anos e decide por si.`);
}

/** An athlete's guardians, for what they are told. A blocked account has no say, and hears nothing. */
export const encarregadosDe = (db: Db, atleta: number) =>
  db.all<Conta>(
    `SELECT c.* FROM educandos e JOIN contas c ON c.id = e.encarregado
     WHERE e.atleta = ? AND NOT c.bloqueada ORDER BY c.id`,
    [atleta],
  );

/** The guardian who reads an address: the account's own, or that of the letter by whose code they came. */
export const encarregadoQueLe = (db: Db, atleta: number, email: string) =>
  db.first<Pick<Conta, 'id' | 'nome'>>(
    `SELECT c.id, c.nome FROM educandos e JOIN contas c ON c.id = e.encarregado
     WHERE e.atleta = ? AND ? IN (c.email, e.carta) AND NOT c.bloqueada`,
    [atleta, email],
  );

export type Endereco = Pick<Conta, 'email'> & { nome: string | null };

/**
 * Where letters about an athlete reach the guardians: at the account's address once that is confirmed, and until then at
 * the one whose letter they had the code of, unless somebody blocked reads that. An address that nobody has proved may be
 * a stranger's, by a slip of the pen: it gets letters only while no guardian has a proved one.
 */
async function moradasDosEncarregados(db: Db, atleta: number): Promise<readonly Endereco[]> {
  const encarregados = await db.all<Endereco & { carta: string | null; confirmado: number }>(
    `SELECT c.email, c.nome, c.email_confirmado AS confirmado, iif(b.bloqueada, NULL, e.carta) AS carta
     FROM educandos e JOIN contas c ON c.id = e.encarregado LEFT JOIN contas b ON b.email = e.carta
     WHERE e.atleta = ? AND NOT c.bloqueada ORDER BY c.id`,
    [atleta],
  );
  const provados = encarregados.filter(({ confirmado, carta }) => confirmado || carta);
  return provados.length
    ? provados.map(({ email, nome, confirmado, carta }) => ({ email: confirmado ? email : (carta ?? email), nome }))
    : encarregados;
}

/**
 * The address that has answered for an athlete, also when the child has asked again since. One that answered about the
 * data goes before one that answered about the photo, and a blocked account's doesn't count.
 */
export const quemRespondeu = (db: Db, atleta: number) =>
  db.first<Endereco>(
    `SELECT email, nome FROM consentimentos k WHERE conta = ? AND endereco_respondeu
     AND NOT ${ENDERECO_BLOQUEADO}
     ORDER BY genero = 'ranking' LIMIT 1`,
    [atleta],
  );

/**
 * Whom a question about an athlete's consent goes to, whatever the consent; nobody once the athlete decides. The child's
 * word (`indicado`) counts only while there is neither a linked guardian nor an address that has answered before.
 */
export async function quemResponde(
  db: Db,
  atleta: Pick<Conta, 'id' | 'nascimento'>,
  indicado: Endereco,
  agora: string,
): Promise<readonly Endereco[]> {
  if (quemDecide(atleta, agora) === 'atleta') return [];
  const encarregados = await moradasDosEncarregados(db, atleta.id);
  return encarregados.length ? encarregados : [(await quemRespondeu(db, atleta.id)) ?? indicado];
}
