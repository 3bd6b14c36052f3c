import type { DecisaoSobreObservacao } from '@/data/tipos';
import type { Ficheiro, Parte } from '@/platform/envio.tipos';
import { enviar } from './cliente';
import { type Corpo, comConsulta, del, get, type Id, post, put, rota } from './pedidos';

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

export const apiMinhasTelestracoes = (token: string) => get(token, '/me/telestracoes');
export const apiTelestracoesDoExercicio = (token: string, instanceItemId: string) =>
  get<{ telestracoes?: { id: number }[] }>(token, rota`/telestracoes?instance_item_id=${instanceItemId}`);
export const apiTelestracao = (token: string, id: Id) => get(token, rota`/telestracoes/${id}`);
export const apiTelestracaoCriar = (token: string, telestracao: Corpo) =>
  post<{ telestracao: { id: number } }>(token, '/telestracoes', telestracao);
export const apiTelestracaoGravar = (token: string, id: Id, documento: Corpo) =>
  put(token, rota`/telestracoes/${id}`, documento);
export const apiTelestracaoApagar = (token: string, id: Id) => del(token, rota`/telestracoes/${id}`);
export const apiTelestracaoEndereco = (token: string, id: Id) => get(token, rota`/telestracoes/${id}/video-url`);
export const apiTelestracaoVisto = (token: string, id: Id) => post(token, rota`/telestracoes/${id}/visto`);
export const apiTelestracaoSubirVideo = (token: string, id: Id, ficheiro: Ficheiro, duracaoMs?: number | null) => {
  const partes: Parte[] = [['ficheiro', ficheiro]];
  if (duracaoMs != null) partes.push(['duracao_ms', String(Math.round(duracaoMs))]);
  return enviar(token, rota`/telestracoes/${id}/video`, partes, {
    recusa: (status) => `A subida falhou (${status}).`,
    limiteMs: LIMITE_DO_VIDEO_MS,
    tudoComoVem: true,
  });
};
