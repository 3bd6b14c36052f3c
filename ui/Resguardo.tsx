import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useRessalto } from './useRessalto';

/**
 * Takes all touches for a moment after it appears, and again with each new key. The second tap of a double one would
 * otherwise hit what the first has uncovered.
 */
export function Resguardo() {
  const { aAssentar } = useRessalto();
  return aAssentar && <View collapsable={false} style={StyleSheet.absoluteFill} />;
}

/** The same each time that `de` changes, but not when it first appears. */
export function ResguardoAoMudar({ de }: { de: string }) {
  const [{ antes, mudancas }, setEstado] = useState({ antes: de, mudancas: 0 });
  if (antes !== de) setEstado({ antes: de, mudancas: mudancas + 1 });
  return mudancas > 0 && <Resguardo key={mudancas} />;
}
