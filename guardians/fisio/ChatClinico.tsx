import { FlatList, ScrollView } from 'react-native';
import { apiChatClinico } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useParametros } from '@/shell/navegar';
import { useAbrirFicheiro } from '@/shell/useAbrirFicheiro';
import { Aviso, BackHeader, Carregado, Cartao, Fila, Icon, Puxar, Screen, Text } from '@/ui';
import { Balao } from './ChatBalao';
import { Compositor } from './ChatCompositor';
import { type Conversa, useRascunho } from './chatRascunho';

/** The private conversation of an athlete's guardian and physiotherapist. */
export function ChatClinico() {
  const { t } = useI18n();
  const { atletaId = '', nome } = useParametros('chat-clinico');
  const carga = useCarregar(['chat-clinico', atletaId], ({ token }) => apiChatClinico(token, atletaId), {
    esquecer: true,
  });
  const conversa: Conversa = { atletaId, carga };
  const rascunho = useRascunho(conversa);
  const abrirFicheiro = useAbrirFicheiro();

  return (
    <Screen scroll={false}>
      <BackHeader title={nome ? t('chatClinico.titleWith', { nome }) : t('chatClinico.title')} />
      {carga.estado === 'erro' ? (
        <ScrollView style={{ flex: 1 }} refreshControl={<Puxar aoPuxar={carga.recarregar} />}>
          <Cartao cor="danger" testID="falha">
            <Fila gap={10}>
              <Icon name="alert-triangle" size={18} cor="danger" />
              <Text role="alert" letra="nota" cor="danger" style={{ flex: 1 }}>
                {carga.erro || t('chatClinico.couldNotOpen')}
              </Text>
            </Fila>
          </Cartao>
        </ScrollView>
      ) : (
        <Carregado carga={carga} semSessao={t('chatClinico.signInToOpen')}>
          {({ sou, mensagens }) => (
            <>
              <Cartao cor="textMuted" style={{ borderStyle: 'dashed', padding: 11, marginBottom: 10 }}>
                <Fila gap={10}>
                  <Icon name="lock" size={16} cor="textMuted" />
                  <Text letra="detalhe" style={{ flex: 1 }}>
                    {t('chatClinico.privateNote')}
                  </Text>
                </Fila>
              </Cartao>
              <FlatList
                style={{ flex: 1 }}
                tabIndex={0}
                // It begins at the newest message and stays there while the keyboard opens. So the pull that loads again
                // starts at that end too.
                inverted={mensagens.length > 0}
                data={mensagens.toReversed()}
                keyExtractor={({ id }) => String(id)}
                renderItem={({ item }) => (
                  <Balao mensagem={item} sou={sou} conversa={conversa} abrirFicheiro={abrirFicheiro} />
                )}
                ListEmptyComponent={<Aviso texto={t('chatClinico.noMessages')} />}
                // The browser knows no pull, and would turn the list upside down for it.
                refreshControl={process.env.EXPO_OS === 'web' ? undefined : <Puxar aoPuxar={carga.recarregar} />}
                contentContainerStyle={{ gap: 10, paddingVertical: 4 }}
                keyboardShouldPersistTaps="handled"
                showsVerticalScrollIndicator={false}
              />
              <Compositor rascunho={rascunho} sou={sou} />
            </>
          )}
        </Carregado>
      )}
    </Screen>
  );
}
