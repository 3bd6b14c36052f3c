import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Cartao, type Cor, Pilha } from '@/ui';
import { useAspeto } from '@/ui/aspeto';

interface Props {
  /** Names the card for the screen reader. */
  titulo: string;
  barra: Cor;
  borda?: Cor;
  children: ReactNode;
}

/** The card of one exercise of a plan or a session, with a bar in its category's colour. */
export function Moldura({ titulo, barra, borda, children }: Props) {
  const { pintar } = useAspeto();
  return (
    <Cartao gap={10} cor={borda} style={{ flexDirection: 'row', padding: 12 }}>
      <View style={{ width: 4, borderRadius: 2, backgroundColor: pintar(barra) }} />
      <Pilha role="group" aria-label={titulo} gap={10} style={{ flex: 1 }}>
        {children}
      </Pilha>
    </Cartao>
  );
}
