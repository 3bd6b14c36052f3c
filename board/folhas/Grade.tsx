import type { ReactNode } from 'react';
import { View } from 'react-native';

const FOLGA = 3;

interface Props<T> {
  colunas: number;
  itens: readonly T[];
  desenhar: (item: T) => ReactNode;
}

/** Tiles in equal columns that fill a sheet's width. */
export function Grade<T extends { id: string }>({ colunas, itens, desenhar }: Props<T>) {
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', margin: -FOLGA }}>
      {itens.map((item) => (
        // A hair less, or rounding may send the last of a row to the next.
        <View key={item.id} style={{ width: `${99.9 / colunas}%`, padding: FOLGA }}>
          {desenhar(item)}
        </View>
      ))}
    </View>
  );
}
