/*
 * Draws the strip of step numbers, with a button that adds a step and one that plays or stops. The
 * parent owns the current step and the playback: a pressed number goes out through onIr, and when
 * it comes back as atual the strip scrolls to it. Numeros keeps only two measured lengths, and
 * these start again from 0 when the phone turns, because its key changes.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Text } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { escolhido } from '@/ui/escolhido';
import { moverComRato } from '@/ui/rato';
import { Glifo } from './Glifo';
import { COLUNA } from './medidas';
import { Quadrado } from './Quadrado';

/**
 * Together with ENTRE this gives the distance from one number to the next, 42 + 6 = 48, which the
 * scrolling relies on. The buttons and the gap must be drawn with these same two values.
 */
const LADO = 42;
const ENTRE = 6;

interface Props {
  deitado: boolean;
  total: number;
  /**
   * Counted from 0, while the labels count from 1: atual 0 is shown as step 1.
   */
  atual: number;
  aReproduzir: boolean;
  /**
   * Has to stay true during playback as well, since the same button stops it.
   */
  podeReproduzir: boolean;
  onIr: (passo: number) => void;
  /** Without it no step can be added. */
  onNovo?: () => void;
  onReproduzir: () => void;
}

/** The steps of a drawing. The numbers scroll and follow the step shown; the two buttons stay within reach. */
export function Passos({ deitado, total, atual, aReproduzir, podeReproduzir, onIr, onNovo, onReproduzir }: Props) {
  return (
    <View style={deitado ? estilos.coluna : estilos.fila}>
      {/* Android can't change the direction of a view that scrolls. */}
      <Numeros key={String(deitado)} deitado={deitado} total={total} atual={atual} onIr={onIr} />
      {onNovo && (
        <Quadrado rotulo="Novo passo" lado={LADO} onPress={onNovo} desenhar={(cor) => <Glifo id="mais" cor={cor} />} />
      )}
      <Quadrado
        rotulo={aReproduzir ? 'Parar' : 'Reproduzir os passos'}
        lado={LADO}
        cheio={aReproduzir}
        disabled={!podeReproduzir}
        onPress={onReproduzir}
        desenhar={(cor) => <Glifo id={aReproduzir ? 'stop' : 'play'} cor={cor} />}
        style={!podeReproduzir && { opacity: 0.4 }}
      />
    </View>
  );
}

function Numeros({ deitado, total, atual, onIr }: Pick<Props, 'deitado' | 'total' | 'atual' | 'onIr'>) {
  const { tokens } = useAspeto();
  const lista = useRef<ScrollView>(null);
  // While both lengths are 0 the offset comes out as 0, and each new measurement runs the
  // scrolling effect again.
  const [aVista, setAVista] = useState(0);
  const [comprimento, setComprimento] = useState(0);

  // What moverComRato returns becomes the effect's cleanup.
  useEffect(() => (deitado ? undefined : moverComRato(lista.current?.getScrollableNode())), [deitado]);
  useEffect(() => {
    // The offset that brings the middle of the number to the middle of the view. For atual 5 with
    // 200 in view it is 5 × 48 + (42 − 200) / 2 = 161.
    const aoMeio = atual * (LADO + ENTRE) + (LADO - aVista) / 2;
    // Keeps the offset within the content. The limit at 0 is applied last, so a strip shorter than
    // its view gives 0 and not a negative number.
    const desvio = Math.max(0, Math.min(aoMeio, comprimento - aVista));
    lista.current?.scrollTo(deitado ? { y: desvio } : { x: desvio });
  }, [atual, aVista, comprimento, deitado]);

  return (
    <ScrollView
      ref={lista}
      horizontal={!deitado}
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      onLayout={({ nativeEvent: { layout } }) => setAVista(deitado ? layout.height : layout.width)}
      onContentSizeChange={(largura, altura) => setComprimento(deitado ? altura : largura)}
      style={{ flexGrow: 0, flexShrink: 1 }}
      contentContainerStyle={{ gap: ENTRE, padding: 1 }}
    >
      {Array.from({ length: total }, (_, n) => n).map((n) => (
        <Quadrado
          key={n}
          {...escolhido(n === atual)}
          rotulo={`Passo ${n + 1}`}
          lado={LADO}
          onPress={() => onIr(n)}
          style={n === atual && { borderColor: tokens.accent, backgroundColor: tokens.accentSoft }}
          desenhar={() => (
            <Text letra="forte" peso={700} cor={n === atual ? 'accent' : 'textMuted'}>
              {n + 1}
            </Text>
          )}
        />
      ))}
    </ScrollView>
  );
}

const estilos = StyleSheet.create({
  fila: { flexDirection: 'row', alignItems: 'center', gap: ENTRE, paddingVertical: 4, paddingHorizontal: 10 },
  coluna: { width: COLUNA, alignSelf: 'stretch', alignItems: 'center', gap: ENTRE, paddingVertical: 8 },
});
