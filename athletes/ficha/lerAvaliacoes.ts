import {
  ApiError,
  type AssessmentProtocol,
  apiAssessProtocols,
  apiAthleteProgress,
  type ProgressoDoAtleta,
} from '@/data/api';
import { porData } from '@/data/dias';

export interface Avaliacao {
  chave: string;
  protocolo: AssessmentProtocol;
  /**
   * Null when the request for this protocol failed, which is not the same as having no results. Oldest result first.
   */
  lida: Pick<ProgressoDoAtleta, 'progress' | 'history'> | null;
}

/** An athlete on every protocol. One that fails leaves the others; a refusal of the athlete fails them all. */
export async function lerAvaliacoes(token: string, atletaId: string): Promise<Avaliacao[]> {
  const { protocols } = await apiAssessProtocols(token);
  const ler = async (chave: string) => {
    const { progress, history } = await apiAthleteProgress(token, atletaId, chave);
    return { progress, history: porData(history, 'recorded_at') };
  };
  const avaliacoes = Object.entries(protocols).map(async ([chave, protocolo]) => {
    const lida = await ler(chave).catch((falha) => {
      if (falha instanceof ApiError && falha.daApi && falha.status === 403) throw falha;
      return null;
    });
    return { chave, protocolo, lida };
  });
  return Promise.all(avaliacoes);
}
