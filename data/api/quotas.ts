import { comConsulta, get, type Id, patch, post, rota } from './pedidos';

export type Periodicidade = 'mensal' | 'anual' | 'unica';

/** A membership fee of a club. All money is a whole number of cents. */
export interface Quota {
  id: number;
  nome: string;
  valor_centimos: number;
  periodicidade: Periodicidade;
  /** 1 to 28. */
  dia_vencimento: number;
  ativa: boolean;
  /**
   * What an instalment made now is for: YYYY-MM, the first month of a yearly fee's year, or "unica". Missing from a
   * service that names none: it takes a fee's name and amount together, and no other day.
   */
  periodo?: string;
}
export type NovaQuota = Omit<Quota, 'id' | 'ativa' | 'periodo'>;

export type EstadoDePrestacao = 'pendente' | 'paga' | 'isenta' | 'anulada';

/** What one athlete owes of a fee for one period. */
export interface Prestacao {
  id: number;
  /**
   * Missing when the athlete's account is deleted, or the name is kept from the caller. To the office, children of the
   * club with one name have the day of birth behind it.
   */
  atleta_nome?: string | null;
  quota?: string | null;
  /** YYYY-MM, or "unica". */
  periodo: string;
  valor_centimos: number;
  estado: EstadoDePrestacao;
  em_atraso: boolean;
  vencimento: string;
  pago_em: string | null;
  /** In the language of whoever recorded the payment. */
  metodo: string | null;
  nota: string | null;
}

export type FiltroDePrestacoes = EstadoDePrestacao | 'em_atraso';
/** Of all the club's instalments, whatever the filter; `pendente` includes the overdue ones. */
export type TotaisDePrestacoes = Record<'pendente' | 'em_atraso' | 'paga', number>;
export type Pagamento = { metodo: string; pago_em: string; nota: string | null };
export type MudancaDePrestacao = 'isentar' | 'anular' | 'reabrir';

/** An athlete's account with one club; `em_dia` means that nothing is overdue. */
export interface QuotasNoClube {
  entidade_id: number;
  em_dia: boolean;
  por_pagar_centimos: number;
  prestacoes: Prestacao[];
}

export const apiQuotas = (token: string, entidadeId: Id) =>
  get<{ quotas: Quota[] }>(token, rota`/entidades/${entidadeId}/quotas`);
export const apiCriarQuota = (token: string, entidadeId: Id, quota: NovaQuota) =>
  post<{ quota?: Quota; geradas: number }>(token, rota`/entidades/${entidadeId}/quotas`, quota);
/** Without any field it gives the period's unpaid instalments the fee's amount: a reopened one may have an earlier one. */
export const apiAtualizarQuota = (
  token: string,
  entidadeId: Id,
  quotaId: Id,
  campos: Partial<Omit<Quota, 'id' | 'periodicidade' | 'periodo'>>,
) => patch<{ quota?: Quota }>(token, rota`/entidades/${entidadeId}/quotas/${quotaId}`, campos);
/** Refused if the period that the office has read is over. */
export const apiGerarQuota = (token: string, entidadeId: Id, { id, periodo }: Pick<Quota, 'id' | 'periodo'>) =>
  post<{ geradas: number }>(token, rota`/entidades/${entidadeId}/quotas/${id}/gerar`, { periodo });
export const apiPrestacoes = (token: string, entidadeId: Id, filtros: { estado?: FiltroDePrestacoes | null } = {}) =>
  get<{ prestacoes: Prestacao[]; totais: TotaisDePrestacoes }>(
    token,
    comConsulta(rota`/entidades/${entidadeId}/prestacoes`, filtros),
  );
export const apiPagarPrestacao = (token: string, entidadeId: Id, prestacaoId: Id, pagamento: Pagamento) =>
  post(token, rota`/entidades/${entidadeId}/prestacoes/${prestacaoId}/pagar`, pagamento);
export const apiMudarPrestacao = (
  token: string,
  entidadeId: Id,
  prestacaoId: Id,
  acao: MudancaDePrestacao,
  nota?: string | null,
) => post(token, rota`/entidades/${entidadeId}/prestacoes/${prestacaoId}/${acao}`, nota ? { nota } : {});
export const apiMinhasQuotas = (token: string) =>
  get<{ atletas: { atleta_id: string; clubes: QuotasNoClube[] }[] }>(token, '/me/quotas');
