import type { StyleProp, ViewStyle } from 'react-native';
import { Fila, Ligacao, Mensagem, Pilha, Text } from '@/ui';
import type { DesenhoAberto } from './useDesenho';

interface Props extends Pick<DesenhoAberto, 'erro' | 'provisorio' | 'repetir'> {
  style?: StyleProp<ViewStyle>;
}

/** Says that the drawing failed to load, and that the one shown is the built-in one; nothing once it has opened. */
export function LinhaDaAbertura({ erro, provisorio, repetir, style }: Props) {
  if (!erro && !provisorio) return null;
  return (
    // With large letters the way to try again goes below the words.
    <Fila quebra gap={12} style={[{ rowGap: 4 }, style]}>
      <Pilha gap={2} style={{ flexGrow: 1, flexShrink: 1, flexBasis: 180 }}>
        <Mensagem texto={erro && `Não consegui abrir o desenho. ${erro}`} />
        {provisorio && (
          <Text letra="detalhe" role="status" aria-live="polite">
            Desenho original do exercício — só para ver e apresentar.
          </Text>
        )}
      </Pilha>
      {!!erro && <Ligacao label="Tentar de novo" onPress={() => void repetir()} />}
    </Fila>
  );
}
