import type { ReactElement, ReactNode, Ref } from 'react';
import { FlatList, type FlatListProps } from 'react-native';
import type { Carga } from '@/shell/carregar';
import { Aviso, Carregado, FalhaAoRecarregar, Pilha, Puxar } from '@/ui';
import { Resguardo } from '@/ui/Resguardo';
import { SoParaAdministradores } from './EcraDeAdmin';

interface Props<T, I> extends Pick<FlatListProps<I>, 'renderItem' | 'keyExtractor' | 'initialNumToRender'> {
  carga: Carga<T>;
  itens: (dados: T) => readonly I[];
  /** Stands above the rows, also when nothing could be loaded: a form keeps what was typed. */
  topo?: ReactNode;
  /** The line above the rows that counts them. */
  resumo?: (dados: T) => ReactNode;
  vazio?: string;
  fundo?: ReactElement;
  /** Which form or document is open. Opening or closing one moves the rows under a finger that taps twice. */
  aberto?: string | number | null;
  ref?: Ref<FlatList<I>>;
}

/**
 * All that an administration screen has below its header. It says that there is nothing only when the server said so:
 * a failed load is told with a retry, above what was loaded before.
 */
export function ListaDeAdmin<T, I>({ carga, itens, topo, resumo, vazio, fundo, aberto, ...lista }: Props<T, I>) {
  if (carga.recusada) return <SoParaAdministradores />;
  const { dados, erro, recarregar } = carga;
  return (
    <>
      <FlatList
        {...lista}
        tabIndex={0}
        data={dados === undefined ? [] : itens(dados)}
        ListHeaderComponent={
          <Pilha gap={12}>
            {dados !== undefined && <FalhaAoRecarregar texto={erro} repetir={recarregar} />}
            {topo}
            {dados !== undefined && resumo?.(dados)}
          </Pilha>
        }
        ListEmptyComponent={<Carregado carga={carga}>{() => !!vazio && <Aviso texto={vazio} />}</Carregado>}
        ListFooterComponent={fundo}
        refreshControl={<Puxar aoPuxar={recarregar} />}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={{ gap: 12 }}
        windowSize={5}
      />
      <Resguardo key={aberto} />
    </>
  );
}
