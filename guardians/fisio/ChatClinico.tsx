import { useState } from 'react';
import { View } from 'react-native';
import { apiChatClinico } from '@/data/api/fisio';
import { porData } from '@/data/dias';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useParametros } from '@/shell/navegar';
import { useAbrirFicheiro } from '@/shell/useAbrirFicheiro';
import { BackHeader, Carregado, Cartao, Fila, Icon, Screen, Text } from '@/ui';
import { useDeixarCapturar } from '@/ui/useProtegerEcra';
import { ChatCompositor } from './ChatCompositor';
import { ChatMensagens } from './ChatMensagens';
import { type Conversa, type RascunhoDaMensagem, useChatEscrita } from './useChatEscrita';
import { useRascunhoClinico } from './useRascunhoClinico';

/** On a lower screen a small phone's keyboard is open: the note goes, since the messages need the room. */
const ALTURA_PARA_A_NOTA = 400;

/** The private conversation of an athlete's guardian and physiotherapist. */
export function ChatClinico() {
  const { atletaId = '' } = useParametros('chat-clinico');
  const conversa = useCarregar(
    ['chat-clinico', atletaId],
    async ({ token }) => {
      const lida = await apiChatClinico(token, atletaId);
      // It opens at its end, so the newest has to stand there whatever the service's order.
      return { ...lida, mensagens: porData(lida.mensagens, 'em') };
    },
    { esquecer: true, semPassado: true },
  );
  const rascunho: RascunhoDaMensagem | undefined = useRascunhoClinico('chat clínico', atletaId, conversa.recusada);
  return rascunho ? <Aberto conversa={conversa} rascunho={rascunho} /> : <Screen>{null}</Screen>;
}

function Aberto({ conversa, rascunho }: { conversa: Conversa; rascunho: RascunhoDaMensagem }) {
  const { t } = useI18n();
  const { atletaId = '', nome } = useParametros('chat-clinico');
  const escrita = useChatEscrita(atletaId, conversa, rascunho);
  const abrirFicheiro = useAbrirFicheiro();
  useDeixarCapturar();
  const [baixo, setBaixo] = useState(false);

  return (
    <Screen scroll={false}>
      {/* A notice leads here without the name, and who follows two children must not write about the wrong one. */}
      <BackHeader
        title={nome ? t('chatClinico.titleWith', { nome }) : t('chatClinico.title')}
        subtitle={nome ? undefined : conversa.dados?.nome}
      />
      <Carregado
        carga={conversa}
        semLogin={t('chatClinico.signInToOpen')}
        erro={conversa.erro || t('chatClinico.couldNotOpen')}
      >
        {({ sou, mensagens }) => (
          <View
            style={{ flex: 1 }}
            onLayout={({ nativeEvent }) => setBaixo(nativeEvent.layout.height < ALTURA_PARA_A_NOTA)}
          >
            {!baixo && (
              <Cartao cor="textMuted" style={{ borderStyle: 'dashed', padding: 11, marginBottom: 10 }}>
                <Fila gap={10}>
                  <Icon name="lock" size={16} cor="textMuted" />
                  <Text letra="detalhe" style={{ flex: 1 }}>
                    {t('chatClinico.privateNote')}
                  </Text>
                </Fila>
              </Cartao>
            )}
            <ChatMensagens sou={sou} mensagens={mensagens} conversa={conversa} abrirFicheiro={abrirFicheiro} />
            <ChatCompositor escrita={escrita} sou={sou} />
          </View>
        )}
      </Carregado>
    </Screen>
  );
}
