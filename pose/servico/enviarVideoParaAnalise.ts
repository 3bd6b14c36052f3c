import { apiPoseUploadToken, LIMITE_DO_VIDEO_MS } from '@/data/api/analises';
import { correuBem, entregar, lerJson } from '@/data/api/cliente';
import type { PoseAnalise } from '@/data/tipos';
import { enviarFormulario } from '@/platform/envio';
import type { Ficheiro, Parte } from '@/platform/envio.tipos';

interface VideoEnviado {
  jobId: string;
  readToken: string;
  /** The address of the service that took the job; it is asked there for the result. */
  uploadUrl: string;
}

/**
 * Hands a clip to the analysis service, with a token that our server gives for this one upload. The login's own token
 * never goes there, and that service's 401 says nothing about the login.
 */
export async function enviarVideoParaAnalise(
  login: string,
  vista: PoseAnalise['vista'],
  video: Ficheiro,
  atletaId: string,
): Promise<VideoEnviado> {
  const { uploadUrl, token } = await apiPoseUploadToken(login, atletaId);
  const partes: Parte[] = [
    ['vista', vista],
    ['file', video],
  ];
  const { status, texto } = await entregar(login, LIMITE_DO_VIDEO_MS, (sinal) =>
    enviarFormulario(`${uploadUrl}/jobs`, { Authorization: `Bearer ${token}` }, partes, sinal),
  );
  if (status === 401) throw new Error('Autorização recusada pelo serviço de análise.');
  const { job_id, read_token } = (lerJson(texto) ?? {}) as { job_id?: string | number; read_token?: string };
  // Without both, nobody could ever ask for the result.
  if (!correuBem(status) || !job_id || !read_token) throw new Error(`O upload falhou (${status}).`);
  return { jobId: String(job_id), readToken: read_token, uploadUrl };
}
