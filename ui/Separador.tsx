import { StyleSheet, View } from 'react-native';
import { useAspeto } from './aspeto';

/** A thin line between two things; also a list's `ItemSeparatorComponent`. */
export function Separador() {
  const { tokens } = useAspeto();
  return <View style={{ height: StyleSheet.hairlineWidth, backgroundColor: tokens.line }} />;
}

/** A thin line between two things side by side. */
export function SeparadorVertical() {
  const { tokens } = useAspeto();
  return <View style={{ width: StyleSheet.hairlineWidth, alignSelf: 'stretch', backgroundColor: tokens.line }} />;
}
