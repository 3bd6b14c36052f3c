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
import { dataLocal } from '@/ui/datas';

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
  /** Both fields, since a service may refuse what lacks one: the other as it stands there, maybe from another phone. */
  async function comOResto(token: string, id: number, mudancas: Partial<Valor>): Promise<Partial<Valor>> {
    const { history } = await apiAthleteProgress(token, atleta_id, protocol_key);
    const atual = history.find((registo) => registo.id === id);
    return { ...(atual && { value: atual.value, recorded_at: dataLocal(atual.recorded_at) }), ...mudancas };
  }
  // Loads what is on show anew, also after a failure: only the answer may be lost, and the coach may have gone back to
  // a list meanwhile.
  const eRecarregar = (mudanca: Promise<void>) => mudanca.finally(() => void recarregarAVista());

  return {
    carga,
    /** Oldest first. */
    history: porData(carga.dados?.history ?? [], 'recorded_at'),
    registar: (token: string, novo: Valor & Pick<NovaAvaliacao, 'metodo' | 'client_op_id'>) =>
      eRecarregar(
        apiCreateAssessment(token, { ...de, ...novo }).then(({ assessment }) => {
          // Where the service doesn't tell the new result, it can be corrected once the reload has brought its number.
          const registado = assessment ?? { id: 0, value: novo.value, recorded_at: novo.recorded_at };
          return mostrar((history) => [...history.filter(({ id }) => !id || id !== registado.id), registado]);
        }),
      ),
    corrigir: (token: string, id: number, mudancas: Partial<Valor>) =>
      eRecarregar(
        comOResto(token, id, mudancas).then(async (corrigido) => {
          await apiUpdateAssessment(token, id, corrigido);
          await mostrar((history) => history.map((um) => (um.id === id ? { ...um, ...corrigido } : um)));
        }),
      ),
    apagar: (token: string, id: number) =>
      eRecarregar(
        apiDeleteAssessment(token, id).then(() => mostrar((history) => history.filter((registo) => registo.id !== id))),
      ),
  };
}

export type Resultados = ReturnType<typeof useResultados>;
