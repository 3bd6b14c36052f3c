import type { DecisaoObs } from '@/data/store';
import type { PoseAnalise } from '@/data/tipos';
import { FALTAS_APROVADAS } from '../observacoes/observacoes';

export interface Descartada {
  analise: PoseAnalise;
  faltaId: string;
  observacao: string;
}

/** The log outlives an analysis that has left the phone; what was dismissed in that one is nobody's to read any more. */
export function descartadasDe(
  analises: readonly PoseAnalise[],
  descartes: readonly Pick<DecisaoObs, 'analiseId' | 'faltaId'>[],
): Descartada[] {
  const porId = new Map(analises.map((analise) => [analise.id, analise]));
  return descartes.flatMap(({ analiseId, faltaId }) => {
    const analise = porId.get(analiseId);
    const observacao = FALTAS_APROVADAS.find(({ id }) => id === faltaId)?.observacao ?? faltaId;
    return analise ? { analise, faltaId, observacao } : [];
  });
}
