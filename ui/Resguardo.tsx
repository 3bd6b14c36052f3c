import { useState } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { toqueRecente } from './ultimoToque';
import { useRessalto } from './useRessalto';

/**
 * Takes all touches for a moment after it appears, and again with each new key. The second tap of a double one would
 * otherwise hit what the first has uncovered.
 */
export function Resguardo() {
  const { aAssentar } = useRessalto();
  return aAssentar && <View collapsable={false} style={StyleSheet.absoluteFill} />;
}

const RAIO = 24;
// In the browser a press counts from the window's edge, and a wide window has the app in its middle.
const NA_JANELA = (process.env.EXPO_OS === 'web' ? { position: 'fixed' } : { position: 'absolute' }) as ViewStyle;

/** A `Resguardo` only for what has come to lie under the finger: all beside that takes touches at once. */
function ResguardoDoToque() {
  const { aAssentar } = useRessalto();
  const [toque] = useState(toqueRecente);
  if (!aAssentar || !toque) return null;
  const { x, y } = toque;
  return (
    <View
      collapsable={false}
      style={[NA_JANELA, { left: x - RAIO, top: y - RAIO, width: 2 * RAIO, height: 2 * RAIO }]}
    />
  );
}

interface Props {
  de: string;
  /** Only where the last press was: all else takes touches at once. */
  soNoToque?: boolean;
}

/** A `Resguardo` each time that `de` changes, but not when it first appears. */
export function ResguardoAoMudar({ de, soNoToque }: Props) {
  const [{ antes, mudancas }, setEstado] = useState({ antes: de, mudancas: 0 });
  if (antes !== de) setEstado({ antes: de, mudancas: mudancas + 1 });
  if (!mudancas) return null;
  return soNoToque ? <ResguardoDoToque key={mudancas} /> : <Resguardo key={mudancas} />;
}
