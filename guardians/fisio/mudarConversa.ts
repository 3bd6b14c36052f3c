import { apiChatClinico, semAcesso } from '@/data/api';
import type { Carga } from '@/shell/carregar';

export interface Conversa {
  atletaId: string;
  carga: Carga<Awaited<ReturnType<typeof apiChatClinico>>>;
}

/**
 * Changes the conversation. What failed may have got through, with only its answer lost, so the conversation then shows
 * how it stands. Where it can't be loaded it stays as it was, unless the server no longer shows it to this person.
 */
export async function mudarConversa(
  { atletaId, carga }: Conversa,
  token: string,
  mudar: () => Promise<unknown>,
): Promise<void> {
  try {
    await mudar();
  } catch (falha) {
    apiChatClinico(token, atletaId).then(carga.substituir, (erro: unknown) => {
      if (semAcesso(erro)) void carga.recarregar();
    });
    throw falha;
  }
}
