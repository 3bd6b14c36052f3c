import type { PoseAnalise } from '@/data/tipos';
import {
  FALTAS_APROVADAS,
  gerarObservacoes,
  type Medidas,
  type ObservacaoApresentada,
  valorFirme,
} from '../observacoes/observacoes';

const AVALIACOES = ['BOM', 'ACEITAVEL', 'MAU'] as const;
export type Avaliacao = (typeof AVALIACOES)[number];

/** What the fault table makes of a metric. Good is only what was measured steadily enough to rule out each fault. */
function julgar(analise: Medidas, nome: string): 'bom' | 'mau' | null {
  const faltas = FALTAS_APROVADAS.filter(({ vista, metrica }) => vista === analise.vista && metrica === nome);
  if (!faltas.length) return null;
  if (gerarObservacoes(analise).some(({ faltaId }) => faltas.some(({ id }) => id === faltaId))) return 'mau';
  return faltas.every((falta) => valorFirme(falta, analise.metricas[nome]) !== null) ? 'bom' : null;
}

/** In lower case; the server's own class goes first. */
export function classeDaMetrica(analise: Medidas, nome: string): string | null {
  const { valor = null, classe } = analise.metricas[nome] ?? {};
  return valor === null ? null : classe?.toLowerCase() || julgar(analise, nome);
}

const foiMedida = (analise: Medidas) => Object.keys(analise.metricas).some((nome) => julgar(analise, nome));

/** A referral tells no strength, and counts as the strongest. */
export function avaliarGeral(observacoes: readonly ObservacaoApresentada[]): Avaliacao {
  if (!observacoes.length) return 'BOM';
  return observacoes.some(({ confiancaOrd = 3 }) => confiancaOrd === 3) ? 'MAU' : 'ACEITAVEL';
}

/** The server's rating when there is one; none for an analysis of which nothing could be judged. */
export function avaliacaoDe(analise: PoseAnalise, observacoes: readonly ObservacaoApresentada[]): Avaliacao | null {
  if (analise.avaliacao) return AVALIACOES.find((conhecida) => conhecida === analise.avaliacao) ?? null;
  return foiMedida(analise) ? avaliarGeral(observacoes) : null;
}

type Situacao = 'aProcessar' | 'falhou' | 'naoMedida' | 'medida';

export function situacaoDe(analise: PoseAnalise): Situacao {
  if (analise.status === 'a_processar' || analise.status === 'pendente') return 'aProcessar';
  if (analise.status === 'falhou') return 'falhou';
  return foiMedida(analise) ? 'medida' : 'naoMedida';
}

/** Of analyses that come newest first: the latest with a result, or else the latest. */
export const analiseDoAtleta = (analises: readonly PoseAnalise[]): PoseAnalise | undefined =>
  analises.find(({ status, metricas }) => status === 'pronta' || Object.keys(metricas).length) ?? analises[0];
