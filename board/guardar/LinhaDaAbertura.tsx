import { useState } from 'react';
import { type LayoutChangeEvent, type StyleProp, View, type ViewStyle } from 'react-native';
import { escreverMomento } from '@/shell/escreverMomento';
import { Fila, Ligacao, Mensagem, Pilha, Text } from '@/ui';
import type { DesenhoAberto } from './useDesenho';

interface Props extends Pick<DesenhoAberto, 'erro' | 'provisorio' | 'deQuando' | 'semRede' | 'repetir'> {
  style?: StyleProp<ViewStyle>;
}

const lidoEm = (momento: string) =>
  escreverMomento(new Date(momento), { day: 'numeric', month: 'long', hour: '2-digit', minute: '2-digit' }, 'pt-PT');

/**
 * Says that the drawing failed to load, that the one shown is the built-in one, or of when the phone has it; nothing once
 * the server has given it. Its room then stays: the pitch would move under a finger that is drawing.
 */
export function LinhaDaAbertura({ erro, provisorio, deQuando, semRede, repetir, style }: Props) {
  const [altura, setAltura] = useState(0);
  const medir = ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
    setAltura((antes) => Math.max(antes, layout.height));
  if (!erro && !provisorio && !deQuando) return altura > 0 && <View style={{ height: altura }} />;
  return (
    // With large letters the way to try again goes below the words.
    <Fila quebra gap={12} style={[{ rowGap: 4, minHeight: altura }, style]} onLayout={erro ? undefined : medir}>
      <Pilha gap={2} style={{ flexGrow: 1, flexShrink: 1, flexBasis: 180 }}>
        <Mensagem texto={erro && `Não consegui abrir o desenho. ${erro}`} />
        {provisorio && (
          <Text letra="detalhe" role="status" aria-live="polite">
            Desenho original do exercício — só para ver e apresentar.
          </Text>
        )}
        {!!deQuando && (
          <Text letra="detalhe" role="status" aria-live="polite">
            {`${semRede ? 'Sem rede' : 'A ver se mudou'}: desenho lido a ${lidoEm(deQuando)}.`}
          </Text>
        )}
      </Pilha>
      {!!(erro || deQuando) && <Ligacao label="Tentar de novo" onPress={() => void repetir()} />}
    </Fila>
  );
}
