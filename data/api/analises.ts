import type { DecisaoSobreObservacao } from '@/data/tipos';
import { comConsulta, get, post } from './pedidos';

export const LIMITE_DO_VIDEO_MS = 15 * 60_000;

/** What somebody made of one observation of an analysis. */
export interface DecisaoDoServidor {
  analiseId: string;
  faltaId: string;
  decisao: DecisaoSobreObservacao;
}
export interface SugestaoDoTreinador {
  analise_id: string;
  estado: 'pendente' | 'aceite' | 'dispensada';
}

export const apiPoseUploadToken = (token: string, atletaId: string) =>
  post<{ uploadUrl: string; token: string }>(token, '/pose/upload-token', { atleta_id: atletaId });
export const apiGuardarSnapshot = (
  token: string,
  snapshot: { analiseId: string; atletaId: string; jobId: string; readToken: string },
) =>
  post(token, '/pose/snapshot', {
    analise_id: snapshot.analiseId,
    atleta_id: snapshot.atletaId,
    job_id: snapshot.jobId,
    read_token: snapshot.readToken,
  });
export const apiPushDecisao = (token: string, decisao: DecisaoDoServidor & { atletaId: string | null }) =>
  post(token, '/pose-decisoes', decisao);
export const apiMinhasDecisoes = (token: string) =>
  get<{ decisoes: DecisaoDoServidor[] }>(token, '/pose-decisoes/minhas');
export const apiSugerirClinica = (token: string, analiseId: string) =>
  post(token, '/coach/sugestoes-clinicas', { analise_id: analiseId });
export const apiCoachSugestoesClinicas = (token: string, atletaId?: string) =>
  get<{ sugestoes: SugestaoDoTreinador[] }>(token, comConsulta('/coach/sugestoes-clinicas', { atleta_id: atletaId }));
