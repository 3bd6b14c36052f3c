import { useState } from 'react';
import {
  type apiChatClinico,
  apiEnviarMensagemClinica,
  apiEnviarMensagemClinicaAnexo,
  type MensagemClinica,
} from '@/data/api';
import { escolherDocumento, largarDocumento } from '@/platform/documentos';
import type { Carga } from '@/shell/carregar';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { nomeDoAnexo } from './regras';

export type Conversa = Carga<Awaited<ReturnType<typeof apiChatClinico>>>;

/** What is being written, which outlives failed loads, and the ways to send it. */
export function useChatEscrita(atletaId: string, conversa: Conversa) {
  const { t } = useI18n();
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
        await conversa.conferirSeFalhar(apiEnviarMensagemClinica(token, atletaId, { texto: escrito, tipo }));
        setRecomenda(false);
      } else {
        const escolha = await escolherDocumento('pdfOuImagem');
        if (escolha.tipo !== 'escolhido') return;
        const enviarFicheiro = async () => {
          const nome = nomeDoAnexo(escolha);
          if (!nome) throw new Error(t('chatClinico.wrongFile'));
          await conversa.conferirSeFalhar(apiEnviarMensagemClinicaAnexo(token, atletaId, escolha.uri, nome, escrito));
        };
        await enviarFicheiro().finally(largarDocumento);
      }
      enviado();
      await conversa.recarregar();
    },
    {
      titulo: (oQue) => t(oQue === 'texto' ? 'chatClinico.sendFailTitle' : 'chatClinico.attachFailTitle'),
      semSessao: false,
    },
  );
  return { texto, setTexto, recomenda, setRecomenda, vazio: !escrito, enviar: fazer, aEnviar: aFazer };
}
export type ChatEscrita = ReturnType<typeof useChatEscrita>;
