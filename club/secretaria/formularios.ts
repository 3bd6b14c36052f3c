import type { NovaQuota, Pagamento, Periodicidade } from '@/data/api';
import { t } from '@/shell/i18n';
import { centimosDe } from './dinheiro';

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

/** Fails, in words for the error line, when the amount is none. */
export function lerNomeEValor({ nome, valor }: Pick<QuotaEscrita, 'nome' | 'valor'>) {
  const valor_centimos = centimosDe(valor);
  if (valor_centimos === null) throw new Error(t('secretaria.valorInvalido'));
  return { nome: nome.trim(), valor_centimos };
}

export const lerQuota = (escrita: QuotaEscrita): NovaQuota => ({
  ...lerNomeEValor(escrita),
  periodicidade: escrita.periodicidade,
  dia_vencimento: Math.min(Number(escrita.dia) || DIA_HABITUAL, 28),
});

export const lerPagamento = ({ metodo, data, nota }: PagamentoEscrito): Pagamento => ({
  metodo: t(`secretaria.${metodo}`),
  pago_em: data.trim(),
  nota: nota.trim() || null,
});
