import type { EstadoDaVerificacao } from '@/data/api';

export const TIPOS_DE_DOCUMENTO = ['cartao_profissional', 'certificado_curso', 'comprovativo_clube'] as const;
export type TipoDeDocumento = (typeof TIPOS_DE_DOCUMENTO)[number];

export type Fase =
  { fase: 'verificado' } | { fase: 'pendente' } | { fase: 'form'; recusada: boolean; motivo: string | null };

/** What the verification screen shows. Without an answer from the server a document can be sent. */
export function faseDaVerificacao(estado: EstadoDaVerificacao | undefined): Fase {
  if (estado?.verificado || estado?.status === 'aprovada') return { fase: 'verificado' };
  if (estado?.status === 'pendente') return { fase: 'pendente' };
  const recusada = estado?.status === 'rejeitada';
  return { fase: 'form', recusada, motivo: (recusada && estado.verificacao?.motivo) || null };
}

const ePdf = (nome: string | null): nome is string => /\.pdf$/i.test(nome ?? '');

/** The server tells a PDF by its name. */
export const nomeDoPdf = (nome: string | null): string => (ePdf(nome) ? nome : `${nome || 'documento'}.pdf`);
