import { useEffect, useEffectEvent } from 'react';
import type { MensagemClinica } from '@/data/api';
import { apiChatClinico, apiEnviarMensagemClinica, apiEnviarMensagemClinicaAnexo } from '@/data/api/fisio';
import { escolherDocumento, largarDocumento } from '@/platform/documentos';
import type { Carga } from '@/shell/carregar';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { type Tocados, useFormulario } from '@/shell/useFormulario';
import type { RascunhoAEnviar } from '@/shell/useRascunho';
import { chegou, type MensagemAEnviar, nomeDoAnexo, semAEnviada } from './regras';

export type Conversa = Carga<Awaited<ReturnType<typeof apiChatClinico>>>;

const EM_BRANCO = { texto: '', recomenda: false };
export type RascunhoDaMensagem = RascunhoAEnviar<Tocados<typeof EM_BRANCO>, MensagemAEnviar>;

/** What is being written, which outlives failed loads, the screen and the app, and the ways to send it. */
export function useChatEscrita(atletaId: string, conversa: Conversa, rascunho: RascunhoDaMensagem) {
  const { t } = useI18n();
  const { campos, mudar } = useFormulario(EM_BRANCO, rascunho);
  const { texto, recomenda } = campos;
  const escrito = texto.trim();
  const { dados } = conversa;

  const largarEnviada = (enviada: MensagemAEnviar) => {
    rascunho.envio.guardar(null);
    mudar((agora) => semAEnviada(agora, enviada));
  };
  // A message that stands in the conversation has arrived: only its reply was lost, perhaps together with the app.
  const conferir = useEffectEvent(() => {
    const porSaber = rascunho.envio.inicio();
    if (porSaber && dados && chegou(porSaber, dados)) largarEnviada(porSaber);
  });
  useEffect(() => {
    if (dados) conferir();
  }, [dados]);

  const { fazer, aFazer } = useAcao(
    async ({ token }, oQue: 'texto' | 'anexo', sou: MensagemClinica['autor']) => {
      const tipo = oQue === 'texto' && sou === 'fisio' && recomenda ? 'recomendacao' : 'mensagem';
      const enviar = async (pedir: () => Promise<unknown>) => {
        const porSaber = rascunho.envio.inicio();
        const estaEscrita = porSaber?.texto === escrito && chegou(porSaber, await apiChatClinico(token, atletaId));
        const depoisDe = Math.max(0, ...(dados?.mensagens ?? []).map(({ id }) => id));
        const enviada = { texto: escrito, tipo, depoisDe } as const;
        if (!estaEscrita) {
          if (escrito) rascunho.envio.guardar(enviada);
          await conversa.conferirSeFalhar(pedir());
        }
        largarEnviada(enviada);
      };
      if (oQue === 'texto') {
        if (!escrito) return;
        await enviar(() => apiEnviarMensagemClinica(token, atletaId, { texto: escrito, tipo }));
      } else {
        const escolha = await escolherDocumento('pdfOuImagem');
        if (escolha.tipo !== 'escolhido') return;
        const enviarFicheiro = async () => {
          const nome = nomeDoAnexo(escolha);
          if (!nome) throw new Error(t('chatClinico.wrongFile'));
          await enviar(() => apiEnviarMensagemClinicaAnexo(token, atletaId, escolha.uri, nome, escrito));
        };
        await enviarFicheiro().finally(largarDocumento);
      }
      await conversa.recarregar();
    },
    {
      titulo: (oQue) => t(oQue === 'texto' ? 'chatClinico.sendFailTitle' : 'chatClinico.attachFailTitle'),
      semLogin: false,
    },
  );
  return { texto, recomenda, mudar, vazio: !escrito, enviar: fazer, aEnviar: aFazer };
}
export type ChatEscrita = ReturnType<typeof useChatEscrita>;
