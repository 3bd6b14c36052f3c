import type { ReactElement, ReactNode } from 'react';
import { FlatList, View } from 'react-native';
import type { Carga } from '@/shell/carregar';
import { Carregado, FalhaAoRecarregar, Pilha, Text } from '@/ui';

export function Seccao({ title, children }: { title: string; children: ReactNode }) {
  return (
    <Pilha>
      <Text role="heading" letra="titulo">
        {title}
      </Text>
      {children}
    </Pilha>
  );
}

interface DoServidorProps<T> {
  carga: Carga<T>;
  erro: string;
  children: (dados: T) => ReactNode;
}

/** A tab's list from the server: `erro` stands in its place, or above what was known before. */
export function DoServidor<T>({ carga, erro, children }: DoServidorProps<T>) {
  return (
    <Carregado carga={carga} erro={erro}>
      {(dados) => (
        <Pilha>
          <FalhaAoRecarregar texto={carga.estado === 'erro' ? erro : null} repetir={carga.recarregar} />
          {children(dados)}
        </Pilha>
      )}
    </Carregado>
  );
}

const Intervalo = () => <View style={{ height: 8 }} />;

interface ListaProps<T> {
  itens: readonly T[];
  chave: (item: T) => string;
  entre?: () => ReactElement;
  children: (item: T) => ReactElement;
}

/** Rows that grow with the years. They scroll with the file's own list. */
export function Lista<T>({ itens, chave, entre = Intervalo, children }: ListaProps<T>) {
  return (
    <FlatList
      data={itens}
      keyExtractor={chave}
      renderItem={({ item }) => children(item)}
      ItemSeparatorComponent={entre}
      removeClippedSubviews={false}
    />
  );
}
