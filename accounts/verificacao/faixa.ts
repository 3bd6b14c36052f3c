import type { Verificacao } from '@/data/tipos';
import { escreverMomento } from '@/shell/escreverMomento';
import type { Chave } from '@/shell/i18n';

type Texto = Extract<Chave, `verificacao.faixa${string}`>;

/** What the home says about an account's verification. */
export interface Faixa {
  tom: 'info' | 'aviso' | 'fechado';
  titulo: Texto;
  corpo: Texto;
  /** Whether there is a document to send. */
  accao: boolean;
  /** The last day of the grace period, YYYY-MM-DD. */
  data?: string;
  /** Why the last document was refused. */
  motivo?: string;
}

function faixaDoPedidoAberto({ acesso, pedido, graca_ate }: Verificacao): Faixa {
  if (acesso === 'fechado') {
    const corpo = pedido === 'rejeitada' ? 'verificacao.faixaFechadoRecusado' : 'verificacao.faixaFechado';
    return { tom: 'fechado', titulo: 'verificacao.faixaFechadoTitulo', corpo, accao: true };
  }
  if (acesso !== 'graca' || !graca_ate) {
    return { tom: 'info', titulo: 'verificacao.faixaAbertoTitulo', corpo: 'verificacao.faixaAberto', accao: true };
  }
  const prazo = { titulo: 'verificacao.faixaPrazoTitulo', corpo: 'verificacao.faixaPrazo', data: graca_ate } as const;
  return { tom: 'aviso', ...prazo, accao: true };
}

/** Null while nothing is asked of the account. */
export function faixaDaVerificacao(v: Verificacao | null | undefined): Faixa | null {
  if (!v?.necessaria) return null;
  if (v.pedido === 'pendente') {
    const corpo = v.acesso === 'fechado' ? 'verificacao.faixaEmAnaliseFechado' : 'verificacao.faixaEmAnaliseAberto';
    return { tom: 'info', titulo: 'verificacao.faixaEmAnalise', corpo, accao: false };
  }
  const faixa = faixaDoPedidoAberto(v);
  return v.pedido === 'rejeitada' && v.motivo ? { ...faixa, motivo: v.motivo } : faixa;
}

/** Day and month in words; a text that is no date stays as it is. */
export function diaPorExtenso(data: string, locale: string): string {
  // At noon, no time zone moves it to the day before.
  const dia = new Date(`${data}T12:00:00`);
  return Number.isNaN(dia.getTime()) ? data : escreverMomento(dia, { day: 'numeric', month: 'long' }, locale);
}
