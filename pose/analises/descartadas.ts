import type { DecisaoObs } from '@/data/store';
import type { PoseAnalise } from '@/data/tipos';
import { nomeDaFalta } from '../observacoes/observacoes';

export interface Descartada {
  analise: PoseAnalise;
  faltaId: string;
  observacao: string;
}

/** The log outlives an analysis that has left the phone; what was dismissed in that one is nobody's to read any more. */
export function descartadasDe(
  analises: readonly PoseAnalise[],
  descartes: readonly Pick<DecisaoObs, 'analiseId' | 'faltaId'>[],
  tecnico: boolean,
): Descartada[] {
  const porId = new Map(analises.map((analise) => [analise.id, analise]));
  return descartes.flatMap(({ analiseId, faltaId }) => {
    const analise = porId.get(analiseId);
    return analise ? { analise, faltaId, observacao: nomeDaFalta(faltaId, tecnico) } : [];
  });
}
