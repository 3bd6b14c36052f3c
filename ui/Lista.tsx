import { memo, type ReactElement, type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import {
  FlatList,
  type FlatListProps,
  InteractionManager,
  type ListRenderItemInfo,
  StyleSheet,
  View,
} from 'react-native';
import { useAspeto } from './aspeto';
import { Aviso } from './Carregado';
import { Puxar } from './Puxar';
import { useMargens } from './Screen';

// A list draws the rows that aren't in view yet once the page is idle, and a browser may not say so until something
// moves. With a deadline, they come by a timer.
if (process.env.EXPO_OS === 'web') InteractionManager.setDeadline(50);

type Elemento = ReactElement | false | null;
type DasLinhas =
  | 'data'
  | 'renderItem'
  | 'keyExtractor'
  | 'ItemSeparatorComponent'
  | 'initialNumToRender'
  | 'windowSize'
  | 'keyboardDismissMode';

interface Props<T> extends Pick<FlatListProps<T>, DasLinhas> {
  /** The screen's header, where it scrolls away with the rows. */
  cabecalho?: ReactElement;
  /** Above the rows, below them, and in their place when there are none. */
  topo?: Elemento;
  fundo?: Elemento;
  vazio?: string | Elemento;
  /** Between the rows. */
  gap?: number;
  /** What a pull from the top does. */
  aoPuxar?: () => Promise<unknown>;
  /** The list holds fields: on Android, a field whose view was clipped loses the keyboard. */
  comCampos?: boolean;
  /** Stays at the phone's lower edge while the rows pass. */
  rodape?: ReactElement;
  ref?: Ref<FlatList<T>>;
}

interface PropsDaLinha extends ListRenderItemInfo<unknown> {
  desenhar(dados: ListRenderItemInfo<unknown>): ReactNode;
}

/** A list asks for all its rows each time it draws further ones: only those that have changed are drawn anew. */
const LinhaDaLista = memo(({ desenhar, ...dados }: PropsDaLinha) => desenhar(dados));

/** The list of a `Screen` that doesn't scroll itself. It draws the rows that are near, and they pass to the phone's edges. */
export function Lista<T>(props: Props<T>) {
  const { cabecalho, topo, fundo, vazio, gap, aoPuxar, comCampos, rodape, ref, renderItem, ...linhas } = props;
  const { tokens } = useAspeto();
  const { paddingTop, paddingBottom, paddingHorizontal } = useMargens();
  const orla = useRef<PorBaixo>(null);
  return (
    <View
      style={{
        flex: 1,
        marginTop: cabecalho && -paddingTop,
        marginBottom: -paddingBottom,
        marginHorizontal: -paddingHorizontal,
      }}
    >
      <FlatList
        {...linhas}
        ref={ref}
        renderItem={renderItem && ((dados) => <LinhaDaLista {...dados} desenhar={renderItem} />)}
        maxToRenderPerBatch={4}
        tabIndex={0}
        onScroll={({ nativeEvent }) => orla.current?.passam(nativeEvent.contentOffset.y > 0)}
        ListHeaderComponent={
          cabecalho ? (
            <>
              {cabecalho}
              {topo}
            </>
          ) : (
            topo || null
          )
        }
        ListFooterComponent={fundo || null}
        ListEmptyComponent={typeof vazio === 'string' ? <Aviso texto={vazio} /> : vazio || null}
        refreshControl={aoPuxar && <Puxar aoPuxar={aoPuxar} />}
        removeClippedSubviews={comCampos ? false : undefined}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={{
          flexGrow: 1,
          gap,
          paddingHorizontal,
          paddingTop: cabecalho && paddingTop,
          paddingBottom: rodape ? 12 : paddingBottom,
        }}
      />
      {!cabecalho && <Orla ref={orla} />}
      {rodape && (
        <View style={[estilos.rodape, { borderColor: tokens.line, paddingHorizontal, paddingBottom }]}>{rodape}</View>
      )}
    </View>
  );
}

interface PorBaixo {
  passam: (rolada: boolean) => void;
}

/** The edge at which rows pass under what stands above the list. It has its own state: a scroll draws nothing else. */
function Orla({ ref }: { ref: Ref<PorBaixo> }) {
  const { tokens } = useAspeto();
  const [rolada, setRolada] = useState(false);
  useImperativeHandle(ref, () => ({ passam: setRolada }), []);
  return rolada && <View style={[estilos.orla, { backgroundColor: tokens.line }]} />;
}

const estilos = StyleSheet.create({
  orla: { position: 'absolute', top: 0, left: 0, right: 0, height: StyleSheet.hairlineWidth },
  rodape: { paddingTop: 12, borderTopWidth: StyleSheet.hairlineWidth },
});
