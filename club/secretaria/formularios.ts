import type { NovaQuota, Pagamento, Periodicidade, Prestacao, Quota } from '@/data/api';
import { hoje } from '@/data/dias';
import { t } from '@/shell/i18n';
import { secretaria } from '../secretaria.textos';
import { centimosDe, valorParaEditar } from './dinheiro';

const DIA_HABITUAL = 8;

export const PERIODICIDADES = ['mensal', 'anual', 'unica'] as const satisfies Periodicidade[];
export const METODOS = ['numerario', 'transferencia', 'mbway', 'multibanco'] as const;

export interface QuotaEscrita {
  nome: string;
  valor: string;
  periodicidade: Periodicidade;
  dia: string;
}
export const QUOTA_EM_BRANCO: QuotaEscrita = { nome: '', valor: '', periodicidade: 'mensal', dia: `${DIA_HABITUAL}` };

export interface PagamentoEscrito {
  prestacao: number;
  metodo: (typeof METODOS)[number];
  data: string;
  nota: string;
}

/** A payment's method is stored in the language of whoever recorded it, so both are looked for. */
const metodoConhecido = (metodo: string | null) =>
  METODOS.find((um) => metodo === secretaria[um].pt || metodo === secretaria[um].en);

/** How an instalment was paid, in the reader's language; what isn't one of ours stays as it was written. */
export function metodoLegivel(metodo: string | null): string {
  const conhecido = metodoConhecido(metodo);
  return conhecido ? t(`secretaria.${conhecido}`) : metodo || '—';
}

/** What a new payment's form opens with: what was recorded before the instalment was reopened, if anything. */
export function pagamentoDe({ id, metodo, pago_em, nota }: Prestacao): PagamentoEscrito {
  return {
    prestacao: id,
    metodo: metodoConhecido(metodo) ?? 'numerario',
    data: pago_em?.slice(0, 10) || hoje(),
    nota: nota ?? '',
  };
}

export const quotaParaEditar = ({ nome, valor_centimos, dia_vencimento }: Quota) => ({
  nome,
  valor: valorParaEditar(valor_centimos),
  dia: `${dia_vencimento}`,
});

/** A typed amount in cents. It throws, in words for the error line, when the text is no amount. */
function lerValor(escrito: string): number {
  const valor_centimos = centimosDe(escrito);
  if (valor_centimos === null) throw new Error(t('secretaria.valorInvalido'));
  return valor_centimos;
}

const diaDe = (escrito: string, semNenhum: number) => Math.min(Number(escrito) || semNenhum, 28);

export const lerQuota = (escrita: QuotaEscrita): NovaQuota => ({
  nome: escrita.nome.trim(),
  valor_centimos: lerValor(escrita.valor),
  periodicidade: escrita.periodicidade,
  dia_vencimento: diaDe(escrita.dia, DIA_HABITUAL),
});

/**
 * What was changed in a fee. The same amount or day in other figures isn't sent: it would write over what a colleague
 * has changed since.
 */
export function lerEdicao(quota: Quota, { nome, valor, dia }: Partial<ReturnType<typeof quotaParaEditar>>) {
  const valor_centimos = valor === undefined ? quota.valor_centimos : lerValor(valor);
  if (!quota.periodo) return { nome: (nome ?? quota.nome).trim(), valor_centimos };
  const dia_vencimento = diaDe(dia ?? '', quota.dia_vencimento);
  return {
    ...(nome !== undefined && { nome: nome.trim() }),
    ...(valor_centimos !== quota.valor_centimos && { valor_centimos }),
    ...(dia_vencimento !== quota.dia_vencimento && { dia_vencimento }),
  };
}

export const lerPagamento = ({ metodo, data, nota }: PagamentoEscrito): Pagamento => ({
  metodo: t(`secretaria.${metodo}`),
  pago_em: data.trim(),
  nota: nota.trim() || null,
});
