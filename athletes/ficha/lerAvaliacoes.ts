import {
  ApiError,
  type AssessmentProgress,
  type AssessmentProtocol,
  apiAssessProtocols,
  apiAthleteProgress,
  semAcesso,
} from '@/data/api';

export interface Avaliacao {
  chave: string;
  protocolo: AssessmentProtocol;
  /** Null when the request for this protocol failed: that is not the same as having no results. */
  lida: { progress: AssessmentProgress | null /** By date, oldest first. */; valores: number[] } | null;
}

/** An athlete on every protocol. One that fails leaves the others; a refusal of the athlete fails them all. */
export async function lerAvaliacoes(token: string, atletaId: string): Promise<Avaliacao[]> {
  const { protocols } = await apiAssessProtocols(token);
  const ler = async (chave: string) => {
    const { progress, history } = await apiAthleteProgress(token, atletaId, chave);
    const porData = [...history].sort((a, b) => Date.parse(a.recorded_at) - Date.parse(b.recorded_at));
    return { progress, valores: porData.map(({ value }) => value) };
  };
  const avaliacoes = Object.entries(protocols).map(async ([chave, protocolo]) => {
    const lida = await ler(chave).catch((falha) => {
      if (falha instanceof ApiError && semAcesso(falha) && falha.status === 403) throw falha;
      return null;
    });
    return { chave, protocolo, lida };
  });
  return Promise.all(avaliacoes);
}
