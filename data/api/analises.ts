import type { Ficheiro, Parte } from '@/platform/envio.tipos';
import { enviar } from './cliente';
import { type Corpo, comConsulta, del, get, type Id, post, put, rota } from './pedidos';

const LIMITE_DO_VIDEO_MS = 15 * 60_000;

export const apiPoseUploadToken = (token: string, atletaId: string) =>
  post(token, '/pose/upload-token', { atleta_id: atletaId });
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
export const apiPushDecisao = (
  token: string,
  decisao: { analiseId: string; faltaId: string; atletaId: string | null; decisao: string },
) => post(token, '/pose-decisoes', decisao);
export const apiMinhasDecisoes = (token: string) => get(token, '/pose-decisoes/minhas');
export const apiSugerirClinica = (token: string, analiseId: string) =>
  post(token, '/coach/sugestoes-clinicas', { analise_id: analiseId });
export const apiCoachSugestoesClinicas = (token: string, atletaId?: string) =>
  get(token, comConsulta('/coach/sugestoes-clinicas', { atleta_id: atletaId }));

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
