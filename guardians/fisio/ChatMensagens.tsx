import { FlatList } from 'react-native';
import type { MensagemClinica } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import type { AbrirFicheiro } from '@/shell/useAbrirFicheiro';
import { Aviso, Puxar } from '@/ui';
import { ChatBalao } from './ChatBalao';
import type { Conversa } from './useChatEscrita';

interface Props {
  sou: MensagemClinica['autor'];
  /** Oldest first. */
  mensagens: readonly MensagemClinica[];
  conversa: Conversa;
  abrirFicheiro: AbrirFicheiro;
}

/** The messages, the newest at the bottom. A component of its own, so that none is drawn again for each letter typed. */
export function ChatMensagens({ sou, mensagens, conversa, abrirFicheiro }: Props) {
  const { t } = useI18n();
  return (
    <FlatList
      style={{ flex: 1 }}
      tabIndex={0}
      // It begins at the newest message and stays there while the keyboard opens. So the pull that loads again
      // starts at that end too.
      inverted={mensagens.length > 0}
      data={mensagens.toReversed()}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => (
        <ChatBalao mensagem={item} sou={sou} conversa={conversa} abrirFicheiro={abrirFicheiro} />
      )}
      ListEmptyComponent={<Aviso texto={t('chatClinico.noMessages')} />}
      // The browser knows no pull, and would turn the list upside down for it.
      refreshControl={process.env.EXPO_OS === 'web' ? undefined : <Puxar aoPuxar={conversa.recarregar} />}
      contentContainerStyle={{ gap: 10, paddingVertical: 4 }}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
    />
  );
}
