import type { PoseAnalise } from '@/data/tipos';
import {
  FALTAS_APROVADAS,
  gerarObservacoes,
  type Medidas,
  type ObservacaoApresentada,
  valorFirme,
} from '../observacoes/observacoes';

/** The worst first. A metric's class is one of them in lower case. */
const AVALIACOES = ['MAU', 'ACEITAVEL', 'BOM'] as const;
export type Avaliacao = (typeof AVALIACOES)[number];

export interface Leitura {
  situacao: 'aProcessar' | 'falhou' | 'naoMedida' | 'medida';
  /** None for an analysis of which nothing could be judged. */
  avaliacao: Avaliacao | null;
  /** The class of each metric, in lower case. */
  classes: Record<string, string | null>;
}

/** What the fault table makes of a metric. Good is only what was measured steadily enough to rule out each fault. */
function julgar(analise: Medidas, nome: string): 'bom' | 'mau' | null {
  const faltas = FALTAS_APROVADAS.filter(({ vista, metrica }) => vista === analise.vista && metrica === nome);
  if (!faltas.length) return null;
  if (gerarObservacoes(analise).some(({ faltaId }) => faltas.some(({ id }) => id === faltaId))) return 'mau';
  return faltas.every((falta) => valorFirme(falta, analise.metricas[nome]) !== null) ? 'bom' : null;
}

/** The rating that follows from the observations. A referral has no `confiancaOrd`, and counts as the surest. */
function avaliarGeral(observacoes: readonly ObservacaoApresentada[]): Avaliacao {
  if (!observacoes.length) return 'BOM';
  return observacoes.some(({ confiancaOrd = 3 }) => confiancaOrd === 3) ? 'MAU' : 'ACEITAVEL';
}

function situacaoDe({ status }: PoseAnalise, medida: boolean): Leitura['situacao'] {
  if (status === 'a_processar' || status === 'pendente') return 'aProcessar';
  if (status === 'falhou') return 'falhou';
  return medida ? 'medida' : 'naoMedida';
}

/**
 * How an analysis stands, for all who show it. The server's own rating and classes go first. Where it rates only
 * metrics, the worst of those counts beside what the phone has found itself.
 */
export function lerAnalise(analise: PoseAnalise, observacoes: readonly ObservacaoApresentada[]): Leitura {
  const metricas = Object.keys(analise.metricas).map((nome) => {
    const { valor = null, classe } = analise.metricas[nome] ?? {};
    return { nome, doServidor: (valor !== null && classe?.toLowerCase()) || null, daApp: julgar(analise, nome) };
  });
  const classes = Object.fromEntries(metricas.map(({ nome, doServidor, daApp }) => [nome, doServidor ?? daApp]));
  const notas = analise.avaliacao
    ? [analise.avaliacao]
    : [
        ...metricas.map(({ doServidor }) => doServidor?.toUpperCase()),
        metricas.some(({ daApp }) => daApp) && avaliarGeral(observacoes),
      ];
  return {
    situacao: situacaoDe(analise, !!analise.avaliacao || Object.values(classes).some(Boolean)),
    avaliacao: AVALIACOES.find((avaliacao) => notas.includes(avaliacao)) ?? null,
    classes,
  };
}

/** The analysis that an athlete sees, the newest coming first: the latest with a result, or else the latest. */
export const analiseDoAtleta = (analises: readonly PoseAnalise[]): PoseAnalise | undefined =>
  analises.find(({ status, metricas }) => status === 'pronta' || Object.keys(metricas).length) ?? analises[0];
