import { useDeferredValue, useLayoutEffect, useRef } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, ScrollView } from 'react-native';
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

/**
 * How many messages are drawn at first, more than a tall phone shows: the older ones follow once the conversation is
 * open.
 */
const PRIMEIRAS = 15;
/** Whoever is this close to the end reads the newest message. */
const PERTO = 40;

/**
 * The messages, the newest at the bottom, where the conversation opens. A component of its own, so that none is drawn
 * again for each letter typed. Not an inverted list: a screen reader would read that backwards.
 */
export function ChatMensagens({ sou, mensagens, conversa, abrirFicheiro }: Props) {
  const { t } = useI18n();
  const lista = useRef<ScrollView>(null);
  const noFim = useRef(true);
  const aVista = useDeferredValue(mensagens, mensagens.slice(-PRIMEIRAS));
  const ultima = aVista.at(-1);

  const ficarNoFim = () => {
    if (noFim.current) lista.current?.scrollToEnd({ animated: false });
  };
  const anotar = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    noFim.current = contentSize.height - layoutMeasurement.height - contentOffset.y < PERTO;
  };
  // Whoever has just written wants to see it, wherever they were reading.
  const escrevi = ultima?.autor === sou && ultima.id;
  useLayoutEffect(() => {
    if (escrevi) noFim.current = true;
  }, [escrevi]);
  useLayoutEffect(ficarNoFim, [aVista]);

  return (
    <ScrollView
      ref={lista}
      style={{ flex: 1 }}
      tabIndex={0}
      onScroll={anotar}
      scrollEventThrottle={16}
      // The keyboard makes it shorter, and letters that come late make it longer.
      onLayout={ficarNoFim}
      onContentSizeChange={ficarNoFim}
      refreshControl={<Puxar aoPuxar={conversa.recarregar} />}
      contentContainerStyle={{ flexGrow: 1, gap: 10, paddingVertical: 4 }}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
    >
      {aVista.map((mensagem) => (
        <ChatBalao key={mensagem.id} mensagem={mensagem} sou={sou} conversa={conversa} abrirFicheiro={abrirFicheiro} />
      ))}
      {aVista.length === 0 && <Aviso texto={t('chatClinico.noMessages')} />}
    </ScrollView>
  );
}
