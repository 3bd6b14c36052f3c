import type { ComponentPropsWithRef } from 'react';
import { StyleSheet, Text as TextoDaPlataforma } from 'react-native';
import { familiaDoPeso } from './fontes';

/** The app's text. Its weight picks the font file, so the weight itself goes back to normal. */
export function Text({ style, ...resto }: ComponentPropsWithRef<typeof TextoDaPlataforma>) {
  const fontFamily = familiaDoPeso(StyleSheet.flatten(style)?.fontWeight);
  return <TextoDaPlataforma {...resto} style={[style, { fontFamily, fontWeight: 'normal' }]} />;
}
