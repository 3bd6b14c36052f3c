import { cenario, type TelefoneDeTeste } from '../cenario.apoio';

interface Trabalho {
  job_id: string;
  read_token: string;
}

/** A server whose clock a test moves, with the steps by which a phone gets an analysis. */
export async function cenarioDeAnalises() {
  let adiantado = 0;
  const c = await cenario({ relogio: () => Date.now() + adiantado });

  async function aoServico<T>(url: string, token: string, body?: FormData) {
    const resposta = await fetch(url, {
      method: body ? 'POST' : 'GET',
      headers: { Authorization: `Bearer ${token}` },
      body,
    });
    return { estado: resposta.status, corpo: (await resposta.json()) as T };
  }

  async function licenca(quem: TelefoneDeTeste, atleta_id: string) {
    const { uploadUrl, token } = (
      await quem.pedir<{ uploadUrl: string; token: string }>('POST', '/pose/upload-token', { atleta_id })
    ).corpo;
    const form = new FormData();
    form.append('vista', 'frontal');
    form.append('file', new File(['um vídeo'], 'clip.mp4', { type: 'video/mp4' }));
    return {
      subir: (com = token) => aoServico<Trabalho>(`${uploadUrl}/jobs`, com, form),
      consultar: ({ job_id, read_token }: Trabalho) =>
        aoServico<Record<string, unknown>>(`${uploadUrl}/jobs/${job_id}`, read_token),
    };
  }

  const passar = (ms: number) => {
    adiantado += ms;
  };

  /** Sends a clip and waits for its job, has the still kept, and then pushes the analysis. */
  async function filmar(quem: TelefoneDeTeste, atleta: string, id: string) {
    const trabalho = (await (await licenca(quem, atleta)).subir()).corpo;
    passar(5000);
    const fotograma = { analise_id: id, atleta_id: atleta, ...trabalho };
    await quem.pedir('POST', '/pose/snapshot', fotograma);
    await quem.push({ poseAnalises: [{ id, atletaId: atleta, vista: 'frontal', status: 'pronta' }] });
    return fotograma;
  }

  /** The status with which a still is answered. */
  async function verFotograma({ token }: TelefoneDeTeste, id: string): Promise<number> {
    const headers = { Authorization: `Bearer ${token}` };
    const resposta = await fetch(`${c.servidor.api('x.orvel')}/pose/snapshot/${id}`, { headers });
    await resposta.arrayBuffer();
    return resposta.status;
  }

  return { ...c, entrar: c.daAmostra, licenca, passar, filmar, verFotograma };
}
