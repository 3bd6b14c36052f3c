import { useState } from 'react';
import { apiEnviarMensagemClinica, apiEnviarMensagemClinicaAnexo, type MensagemClinica } from '@/data/api';
import { escolherDocumento, largarDocumento } from '@/platform/documentos';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { type Conversa, mudarConversa } from './mudarConversa';

/** What is being written, which outlives failed loads, and the ways to send it. */
export function useChatEscrita(conversa: Conversa) {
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
export type ChatEscrita = ReturnType<typeof useChatEscrita>;
