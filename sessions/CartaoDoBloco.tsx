import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { Mesociclo } from '@/data/tipos';
import { Cartao, Fila, Pilha, Text } from '@/ui';
import { useAspeto } from '@/ui/aspeto';

interface Props {
  bloco: Pick<Mesociclo, 'nome' | 'foco'>;
  emEdicao?: boolean;
  /** At the card's end. */
  fim?: ReactNode;
  onPress?: () => void;
  onLongPress?: (() => void) | null;
  /** Below name and focus. */
  children?: ReactNode;
}

/** A block of the season, in the calendar and in the list of blocks. */
export function CartaoDoBloco({ bloco: { nome, foco }, emEdicao, fim, children, ...toque }: Props) {
  const { tokens } = useAspeto();
  return (
    <Cartao {...toque} cor={emEdicao ? 'accent' : undefined} style={{ padding: 11, borderRadius: 12 }}>
      <Fila gap={10}>
        <View style={{ width: 3, alignSelf: 'stretch', borderRadius: 2, backgroundColor: tokens.accent }} />
        <Pilha gap={2} style={{ flex: 1 }}>
          <Text letra="forte">{nome}</Text>
          {!!foco && (
            <Text letra="detalhe" numberOfLines={2}>
              {foco}
            </Text>
          )}
          {children}
        </Pilha>
        {fim}
      </Fila>
    </Cartao>
  );
}
