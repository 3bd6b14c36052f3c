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
