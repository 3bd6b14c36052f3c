import {
  type AssessmentRecord,
  apiAthleteProgress,
  apiCreateAssessment,
  apiDeleteAssessment,
  apiUpdateAssessment,
  type NovaAvaliacao,
} from '@/data/api';
import { porData } from '@/data/dias';
import { recarregarAVista, useCarregar } from '@/shell/carregar';

type Valor = Pick<AssessmentRecord, 'value' | 'recorded_at'>;

/** One athlete's results on one protocol, and the three changes to them. */
export function useResultados(de: Pick<NovaAvaliacao, 'atleta_id' | 'team_id' | 'protocol_key'>) {
  const { atleta_id, protocol_key } = de;
  const carga = useCarregar(
    ['avaliacao', atleta_id, protocol_key],
    ({ token }) => apiAthleteProgress(token, atleta_id, protocol_key),
    { esquecer: true },
  );

  /** Changes the history on show at once. What the results come to is the server's to say. */
  const mostrar = (mudar: (history: AssessmentRecord[]) => AssessmentRecord[]) =>
    carga.substituir((antes) => antes && { ...antes, history: mudar(antes.history) });
  // Loads what is on show anew, also after a failure: only the answer may be lost, and the coach may have gone back to
  // a list meanwhile.
  const eRecarregar = (mudanca: Promise<void>) => mudanca.finally(() => void recarregarAVista());

  return {
    carga,
    /** Oldest first. */
    history: porData(carga.dados?.history ?? [], 'recorded_at'),
    registar: (token: string, novo: Valor & Pick<NovaAvaliacao, 'metodo' | 'client_op_id'>) =>
      eRecarregar(
        apiCreateAssessment(token, { ...de, ...novo }).then(({ assessment }) =>
          mostrar((history) => [...history.filter(({ id }) => id !== assessment.id), assessment]),
        ),
      ),
    corrigir: (token: string, id: number, mudancas: Partial<Valor>) =>
      eRecarregar(
        apiUpdateAssessment(token, id, mudancas).then(() =>
          mostrar((history) => history.map((registo) => (registo.id === id ? { ...registo, ...mudancas } : registo))),
        ),
      ),
    apagar: (token: string, id: number) =>
      eRecarregar(
        apiDeleteAssessment(token, id).then(() => mostrar((history) => history.filter((registo) => registo.id !== id))),
      ),
  };
}

export type Resultados = ReturnType<typeof useResultados>;
