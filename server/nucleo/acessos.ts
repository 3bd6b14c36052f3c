import type { Db } from '@/data/db';
import { semDireito } from '../http/recusa';
import type { Autor } from '../http/rota';
import type { Conta } from './conta';
import { acessoDe } from './conta';
import { anunciar, type Linha, paraOsTelefones, perfilDe, soDeQuemTreina } from './linhas';

/** The condition under which whoever gave the answer `k`, from the account's address or the letter's, is blocked. */
export const ENDERECO_BLOQUEADO = `EXISTS (SELECT 1 FROM contas b WHERE b.bloqueada AND (b.email = k.email
  OR EXISTS (SELECT 1 FROM educandos l WHERE l.encarregado = b.id AND l.atleta = k.conta AND l.carta = k.email)))`;

/**
 * The condition under which the yes `k` counts. A blocked guardian's does only while another, unblocked one is linked.
 */
export const VALE_O_SIM = `(NOT ${ENDERECO_BLOQUEADO}
  OR EXISTS (SELECT 1 FROM educandos e JOIN contas o ON o.id = e.encarregado WHERE e.atleta = k.conta AND NOT o.bloqueada))`;

/**
 * The condition under which the guardian of the account `c` allows `genero`: up to 14 there has to be a yes, from 15 on
 * it is enough that nobody has refused. Asking again takes no refusal back.
 */
export const encarregadoDeixa = (genero: 'dados' | 'ranking') => `CASE c.menor
  WHEN 1 THEN EXISTS (SELECT 1 FROM consentimentos k WHERE k.conta = c.id AND k.genero = '${genero}' AND k.estado = 'aceite'
    AND ${VALE_O_SIM})
  ELSE NOT EXISTS (SELECT 1 FROM consentimentos k WHERE k.conta = c.id AND k.genero = '${genero}'
    AND (k.estado = 'recusado' OR (k.estado <> 'aceite' AND k.recusado_antes))) END`;

/** The condition under which a minor's data may be kept and shown to others, for an account `c`. */
export const AUTORIZADA = `(c.menor = 0 OR ${encarregadoDeixa('dados')})`;

/**
 * The condition under which a club reads the name of the athlete of the row `l`: nobody with an account is behind it, or
 * the asking account's access (the parameter) is open and a minor's guardian agrees.
 */
export const VISIVEL_NO_CLUBE = `(l.user_id IS NULL OR (? <> 'fechado' AND EXISTS (
  SELECT 1 FROM contas c WHERE c.id = l.user_id AND ${AUTORIZADA})))`;

/** The condition under which no guardian of the athlete `l` has removed the asking account, which is the parameter. */
export const SEM_RETIRADA = `NOT EXISTS (
  SELECT 1 FROM ligacoes r WHERE r.atleta = l.user_id AND r.treinador = ? AND r.retirada)`;

/**
 * The condition under which others read about the athlete `l` through a team. A coach whom a guardian removed doesn't
 * read again as a colleague's assistant. `quemPergunta` gives its parameters.
 */
export const VISIVEL = `(${VISIVEL_NO_CLUBE} AND ${SEM_RETIRADA})`;
export const quemPergunta = ({ conta, agora }: Pick<Autor, 'conta' | 'agora'>): [string, number] => [
  acessoDe(conta, agora),
  conta.id,
];

/** True while a minor's guardian has not consented: the service keeps nothing that comes from this account. */
export async function retida(db: Db, conta: number): Promise<boolean> {
  return !(await db.first(`SELECT 1 FROM contas c WHERE c.id = ? AND ${AUTORIZADA}`, [conta]));
}

/**
 * Refuses what an athlete gives outside the sync (a picture, a club, a request to a coach) while nothing of it may be
 * kept. It may arrive before the push that tells the age.
 */
export async function exigirAutorizacao({ db, conta }: { db: Db; conta: Conta }): Promise<void> {
  if (await retida(db, conta.id)) throw semDireito('Falta a autorização do teu encarregado de educação.');
  if (conta.tipo === 'atleta' && !(await perfilDe(db, conta.id))) {
    throw semDireito('O teu perfil ainda não chegou ao serviço. Sincroniza e tenta de novo.');
  }
}

export interface Acesso {
  atleta: string;
  so_leitura: number;
}

/**
 * The linked athletes whom a coach may see at this moment: the link is accepted, the coach's own access is open, and
 * a minor's guardian agrees. Every right to a linked athlete's data comes from here.
 */
export async function atletasLigados(db: Db, conta: Conta, agora: string): Promise<Acesso[]> {
  if (conta.tipo !== 'treinador' || acessoDe(conta, agora) === 'fechado') return [];
  return db.all<Acesso>(
    `SELECT l.id AS atleta, g.so_leitura FROM ligacoes g JOIN contas c ON c.id = g.atleta
     JOIN linhas l ON l.user_id = c.id AND l.tabela = 'atletas' AND l.apagada = 0
     WHERE g.treinador = ? AND g.estado = 'aceite' AND ${AUTORIZADA}`,
    [conta.id],
  );
}

/**
 * Brings what a coach's phones hold in line with what the coach may see. It runs before each exchange, so that no
 * event that opens or closes an access (an answer, a date, a refusal) has to think of the phones.
 */
export async function acertarAcessos(db: Db, conta: Conta, agora: string): Promise<void> {
  const deve = await atletasLigados(db, conta, agora);
  const tem = await db.all<Acesso>('SELECT atleta, so_leitura FROM acessos WHERE conta = ?', [conta.id]);
  const mudar = async (atleta: string, apagada: 0 | 1, quais: (linha: Linha) => boolean = () => true) => {
    const linhas = await db.all<Linha>('SELECT * FROM linhas WHERE atleta = ? AND espaco = 0 AND apagada = 0', [
      atleta,
    ]);
    for (const linha of linhas.filter(quais)) {
      await anunciar(db, conta.id, await paraOsTelefones(db, { ...linha, apagada }), agora);
    }
  };
  for (const { atleta } of tem) {
    if (deve.some((d) => d.atleta === atleta)) continue;
    await db.run('DELETE FROM acessos WHERE conta = ? AND atleta = ?', [conta.id, atleta]);
    await mudar(atleta, 1);
  }
  for (const { atleta, so_leitura } of deve) {
    await db.run('INSERT OR REPLACE INTO acessos (conta, atleta, so_leitura) VALUES (?, ?, ?)', [
      conta.id,
      atleta,
      so_leitura,
    ]);
    const antes = tem.find((t) => t.atleta === atleta);
    if (!antes) await mudar(atleta, 0, (linha) => !so_leitura || !soDeQuemTreina(linha));
    else if (antes.so_leitura !== so_leitura) await mudar(atleta, so_leitura ? 1 : 0, soDeQuemTreina);
  }
}
