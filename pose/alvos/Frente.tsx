import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/ui/colors';
import { comAlfa } from '@/ui/cor';

/** The backing of a text that must be read on any picture. */
export const PLACA = {
  borderRadius: 12,
  paddingVertical: 6,
  paddingHorizontal: 12,
  backgroundColor: comAlfa(colors.bg, 0.78),
};

/** What lies over zones and markers, clear of the camera's notch. A touch beside its children goes through. */
export function Frente({ children }: { children: ReactNode }) {
  const { top, left, right } = useSafeAreaInsets();
  return <View style={[estilos.frente, { top, left, right }]}>{children}</View>;
}

/** A sheet on the lower edge of `Frente`. */
export function Folha({ children }: { children: ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  return <View style={[estilos.folha, { paddingBottom: bottom + 10 }]}>{children}</View>;
}

const estilos = StyleSheet.create({
  frente: { position: 'absolute', bottom: 0, zIndex: 2, pointerEvents: 'box-none' },
  folha: {
    marginTop: 'auto',
    alignSelf: 'center',
    flexShrink: 1,
    width: '100%',
    maxWidth: 920,
    maxHeight: '75%',
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: comAlfa(colors.bg, 0.96),
  },
});
