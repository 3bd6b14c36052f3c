import { type ReactNode, useEffect, useRef } from 'react';
import { KeyboardAvoidingView, Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useAspeto } from '@/ui/aspeto';
import { useFalar } from '@/ui/falar';

const ALTURA_MAXIMA = 0.72;
export const LARGURA_MAXIMA = 720;
export const MARGEM = 16;

interface Props {
  /** For the screen reader. */
  nome: string;
  /** How dark the screen behind it gets, from 0 to 1. */
  veu: number;
  /** Stays in place while the rest scrolls. */
  cabeca?: ReactNode;
  onFechar: () => void;
  children: ReactNode;
}

/** A panel at the bottom, over the whole screen. The Back key is left to whoever opens it. */
export function Painel({ nome, veu, cabeca, onFechar, children }: Props) {
  const { tokens, cores } = useAspeto();
  const insets = useSafeAreaInsets();
  const { height } = useWindowDimensions();
  const painel = useRef<View>(null);
  useEffect(() => {
    // A screen reader in the browser reads a dialog when the keyboard goes there.
    if (process.env.EXPO_OS === 'web') painel.current?.focus();
  }, []);
  useFalar(nome);

  return (
    <View style={StyleSheet.absoluteFill}>
      <Pressable
        role="button"
        aria-label="Fechar"
        tabIndex={-1}
        onPress={() => onFechar()}
        style={[StyleSheet.absoluteFill, { backgroundColor: `rgba(0,0,0,${veu})` }]}
      />
      <KeyboardAvoidingView
        behavior="padding"
        style={[estilos.fundo, { paddingTop: insets.top, paddingLeft: insets.left, paddingRight: insets.right }]}
      >
        <View
          ref={painel}
          role="dialog"
          tabIndex={-1}
          aria-modal
          aria-label={nome}
          collapsable={false}
          style={[
            estilos.painel,
            { maxHeight: height * ALTURA_MAXIMA, backgroundColor: cores.alerta, borderColor: tokens.line },
          ]}
        >
          <View style={[estilos.pega, { backgroundColor: cores.apagado }]} />
          {cabeca}
          <ScrollView
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={{ gap: 8, paddingHorizontal: MARGEM, paddingBottom: insets.bottom + MARGEM }}
          >
            {children}
          </ScrollView>
        </View>
      </KeyboardAvoidingView>
    </View>
  );
}

const estilos = StyleSheet.create({
  fundo: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', pointerEvents: 'box-none' },
  painel: {
    flexShrink: 1,
    width: '100%',
    maxWidth: LARGURA_MAXIMA,
    borderWidth: StyleSheet.hairlineWidth,
    borderBottomWidth: 0,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  pega: { alignSelf: 'center', width: 38, height: 4, marginTop: 8, borderRadius: 2 },
});
