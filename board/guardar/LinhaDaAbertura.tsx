import type { StyleProp, ViewStyle } from 'react-native';
import { escreverMomento } from '@/shell/escreverMomento';
import { Fila, Ligacao, Mensagem, Pilha, Text } from '@/ui';
import type { DesenhoAberto } from './useDesenho';

interface Props extends Pick<DesenhoAberto, 'erro' | 'provisorio' | 'deQuando' | 'repetir'> {
  style?: StyleProp<ViewStyle>;
}

const lidoEm = (momento: string) =>
  escreverMomento(new Date(momento), { day: 'numeric', month: 'long', hour: '2-digit', minute: '2-digit' }, 'pt-PT');

/**
 * Says that the drawing failed to load, that the one shown is the built-in one, or of when the phone has it; nothing once
 * the server has given it.
 */
export function LinhaDaAbertura({ erro, provisorio, deQuando, repetir, style }: Props) {
  if (!erro && !provisorio && !deQuando) return null;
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
        {!!deQuando && (
          <Text letra="detalhe" role="status" aria-live="polite">
            {`Sem rede: desenho lido a ${lidoEm(deQuando)}.`}
          </Text>
        )}
      </Pilha>
      {!!(erro || deQuando) && <Ligacao label="Tentar de novo" onPress={() => void repetir()} />}
    </Fila>
  );
}
