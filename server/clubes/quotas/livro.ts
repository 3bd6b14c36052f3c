import type { Prestacao, Quota, TotaisDePrestacoes } from '@/data/api';
import type { Db } from '@/data/db';
import { atletasDoClube } from '../atletasDoClube';
import { type Calendario, diaPorVir, prazos } from './prazos';

export interface QuotaGuardada extends Calendario, Omit<Quota, 'ativa' | 'periodo'> {
  clube: number;
  ativa: number;
}

/**
 * Charges the current period to each of the club's athletes who hasn't been charged it yet, and says to how many. A
 * period of which everything was cancelled is charged anew; else the cancelled ones stay as the office left them.
 */
export async function gerar(db: Db, quota: QuotaGuardada, hoje: string): Promise<number> {
  const { periodo, vencimento } = prazos(quota, hoje);
  const feitas = await db.all<Pick<Lancada, 'atleta' | 'estado'>>(
    'SELECT atleta, estado FROM prestacoes WHERE quota = ? AND periodo = ?',
    [quota.id, periodo],
  );
  const contam = feitas.some(({ estado }) => estado !== 'anulada') ? feitas : [];
  const jaTem = new Set(contam.map(({ atleta }) => atleta));
  const faltam = (await atletasDoClube(db, quota.clube)).filter(({ atleta_id }) => !jaTem.has(atleta_id));
  for (const { atleta_id } of faltam) {
    await db.run('INSERT INTO prestacoes (quota, atleta, periodo, valor_centimos, vencimento) VALUES (?, ?, ?, ?, ?)', [
      quota.id,
      atleta_id,
      periodo,
      quota.valor_centimos,
      vencimento,
    ]);
  }
  return faltam.length;
}

/**
 * Puts right what is still owed of the current period: its amount, its due date, or both. Only a day that is still to
 * come changes a due date: one that has passed would give whoever is late a new month to pay. It takes back the time that
 * a later day, perhaps typed by a slip, had given them.
 */
export async function acertarPendentes(
  db: Db,
  quota: QuotaGuardada,
  hoje: string,
  mudou: { valor: boolean; dia: boolean },
): Promise<void> {
  const pendentes = "WHERE quota = ? AND periodo = ? AND estado = 'pendente'";
  const quais = [quota.id, prazos(quota, hoje).periodo];
  if (mudou.valor) {
    await db.run(`UPDATE prestacoes SET valor_centimos = ? ${pendentes}`, [quota.valor_centimos, ...quais]);
  }
  if (!mudou.dia) return;
  const porVir = diaPorVir(quota, hoje);
  const prazo = porVir
    ? 'vencia = iif(vencimento < ?, vencimento, vencia), vencimento = ?'
    : 'vencimento = coalesce(vencia, vencimento), vencia = NULL';
  await db.run(`UPDATE prestacoes SET ${prazo} ${pendentes}`, [...(porVir ? [hoje, porVir] : []), ...quais]);
}

/** An instalment of the books. `nome` is the last name of an athlete who was deleted or merged since. */
type Lancada = Omit<Prestacao, 'atleta_nome'> & { atleta: string | null; nome: string | null };

/**
 * A club's instalments, or one athlete's there, the latest due first. The office, the families and the coaches all read
 * from here, so that they can't disagree.
 */
export async function prestacoesDe(db: Db, clube: number, hoje: string, atleta?: string): Promise<Lancada[]> {
  const linhas = await db.all<Omit<Lancada, 'em_atraso'>>(
    `SELECT p.id, p.atleta, p.nome, q.nome AS quota, p.periodo, p.valor_centimos, p.estado, p.vencimento, p.pago_em, p.metodo, p.nota
     FROM prestacoes p JOIN quotas q ON q.id = p.quota
     WHERE q.clube = ? ${atleta === undefined ? '' : 'AND p.atleta = ?'} ORDER BY p.vencimento DESC, q.id DESC, p.id`,
    atleta === undefined ? [clube] : [clube, atleta],
  );
  const atrasada = ({ estado, vencimento, valor_centimos }: (typeof linhas)[number]) =>
    estado === 'pendente' && vencimento < hoje && valor_centimos > 0;
  return linhas.map((linha) => ({ ...linha, em_atraso: atrasada(linha) }));
}

export const passaNoFiltro = (prestacao: Lancada, filtro: string): boolean =>
  filtro === 'em_atraso' ? prestacao.em_atraso : prestacao.estado === filtro;

export function totaisDe(prestacoes: readonly Lancada[]): TotaisDePrestacoes {
  const soma = (filtro: keyof TotaisDePrestacoes) =>
    prestacoes.reduce((total, p) => total + (passaNoFiltro(p, filtro) ? p.valor_centimos : 0), 0);
  return { pendente: soma('pendente'), em_atraso: soma('em_atraso'), paga: soma('paga') };
}

export const emDia = (prestacoes: readonly Lancada[]): boolean => !prestacoes.some(({ em_atraso }) => em_atraso);

/** All that a coach is told: that nothing is overdue, or that something is. Null where the club charges nothing. */
export async function quotasEmDia(db: Db, clube: number, atleta: string, hoje: string): Promise<boolean | null> {
  const prestacoes = await prestacoesDe(db, clube, hoje, atleta);
  const cobra = prestacoes.length > 0 || (await db.first('SELECT 1 FROM quotas WHERE clube = ? AND ativa', [clube]));
  return cobra ? emDia(prestacoes) : null;
}
