import { useState } from 'react';
import {
  apiChatClinico,
  apiEnviarMensagemClinica,
  apiEnviarMensagemClinicaAnexo,
  type MensagemClinica,
  semAcesso,
} from '@/data/api';
import { escolherDocumento, largarDocumento } from '@/platform/documentos';
import type { Carga } from '@/shell/carregar';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';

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

/** What is being written, which outlives failed loads, and the ways to send it. */
export function useRascunho(conversa: Conversa) {
  const { t } = useI18n();
  const { atletaId, carga } = conversa;
  const [texto, setTexto] = useState('');
  const [recomenda, setRecomenda] = useState(false);
  const escrito = texto.trim();
  // What was added while it was on its way has not been sent.
  const enviado = () => setTexto((agora) => (agora.startsWith(texto) ? agora.slice(texto.length) : agora));

  const { fazer, aFazer } = useAcao(
    async ({ token }, oQue: 'texto' | 'anexo', sou: MensagemClinica['autor']) => {
      if (oQue === 'texto') {
        if (!escrito) return;
        const tipo = sou === 'fisio' && recomenda ? 'recomendacao' : 'mensagem';
        await mudarConversa(conversa, token, () => apiEnviarMensagemClinica(token, atletaId, { texto: escrito, tipo }));
        setRecomenda(false);
      } else {
        const escolha = await escolherDocumento('pdfOuImagem');
        if (escolha.tipo !== 'escolhido') return;
        const { uri, nome } = escolha;
        await mudarConversa(conversa, token, () =>
          apiEnviarMensagemClinicaAnexo(token, atletaId, uri, nome || 'anexo', escrito),
        ).finally(largarDocumento);
      }
      enviado();
      await carga.recarregar();
    },
    {
      titulo: (oQue) => t(oQue === 'texto' ? 'chatClinico.sendFailTitle' : 'chatClinico.attachFailTitle'),
      semSessao: false,
    },
  );
  return { texto, setTexto, recomenda, setRecomenda, vazio: !escrito, enviar: fazer, aEnviar: aFazer };
}
export type Rascunho = ReturnType<typeof useRascunho>;
