/*
 * Shows a dialog over the screen that opened it. `ComJanela` keeps the screen mounted inside
 * `Cobrivel` and draws the dialog after it, so the screen's state survives. `Janela` holds no open
 * or closed state: it is open while mounted, and Back only calls `aoFechar`, after which the
 * caller must take it away. One animated value drives both the fade and the slide.
 */
import { type ReactNode, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { Animated, KeyboardAvoidingView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { aoVoltar } from '@/platform/voltar';
import { MOTOR, useSemMovimento } from './animacao';
import { useAspeto } from './aspeto';
import { Cobrivel } from './cobertura';
import { useFalar } from './falar';
import { ResguardoAoMudar } from './Resguardo';

const ESBATER_MS = 150;
const SUBIDA = 240;

/** A screen and the dialog that it opened. Part of the screen's own tree, so alerts and the lock stay above it. */
export function ComJanela({ janela, children }: { janela: ReactNode; children: ReactNode }) {
  const aberta = !!janela;
  return (
    <View style={{ flex: 1 }}>
      <Cobrivel coberto={aberta}>{children}</Cobrivel>
      {janela}
      <ResguardoAoMudar de={String(aberta)} />
    </View>
  );
}

interface JanelaProps {
  nome: string;
  aoFechar: () => void;
  /** Slides up from the bottom edge, as wide as the screen. */
  emBaixo?: boolean;
  children: ReactNode;
}

/** A dialog in the middle of the screen; Back closes it. */
export function Janela({ nome, aoFechar, emBaixo, children }: JanelaProps) {
  const { tokens, cores } = useAspeto();
  const insets = useSafeAreaInsets();
  // The initialiser function makes the value once; a new one on a later render would start the
  // fade again from 0.
  const [opacidade] = useState(() => new Animated.Value(0));
  const caixa = useRef<View>(null);
  const parado = useSemMovimento();
  // Lets the Back handler, registered once, call the `aoFechar` of the latest render.
  const fechar = useEffectEvent(aoFechar);

  useEffect(() => {
    // A screen reader in the browser reads a dialog when the keyboard goes there.
    if (process.env.EXPO_OS === 'web') caixa.current?.focus();
  }, []);

  // What `aoVoltar` returns becomes the cleanup, so the handler goes with the dialog.
  useLayoutEffect(
    () =>
      aoVoltar(() => {
        fechar();
        return true;
      }),
    [],
  );

  useFalar(nome);

  // Without motion the duration is 0, but the animation still has to run, as the dialog starts at
  // opacity 0.
  useEffect(() => {
    Animated.timing(opacidade, { toValue: 1, duration: parado ? 0 : ESBATER_MS, ...MOTOR }).start();
  }, [opacidade, parado]);

  // At opacity 0.5 a sheet is still 240 × 0.5 = 120 below its place. `tabIndex={-1}` lets the
  // effect above focus the box without making it a Tab stop.
  return (
    <Animated.View style={[StyleSheet.absoluteFill, estilos.veu, { opacity: opacidade }]}>
      <KeyboardAvoidingView
        behavior="padding"
        style={emBaixo ? [estilos.fundo, { paddingTop: insets.top }] : estilos.meio}
      >
        <Animated.View
          ref={caixa}
          role="dialog"
          tabIndex={-1}
          aria-modal
          aria-label={nome}
          style={[
            estilos.caixa,
            { borderColor: tokens.line, backgroundColor: cores.janela },
            emBaixo && estilos.folha,
            emBaixo && {
              paddingBottom: insets.bottom + 18,
              transform: [{ translateY: opacidade.interpolate({ inputRange: [0, 1], outputRange: [SUBIDA, 0] }) }],
            },
          ]}
        >
          {children}
        </Animated.View>
      </KeyboardAvoidingView>
    </Animated.View>
  );
}

/**
 * `folha` is applied after `caixa` and replaces its width and height limits. The outline of width
 * 0 keeps the browser from drawing a focus ring round the dialog.
 */
const estilos = StyleSheet.create({
  veu: { backgroundColor: 'rgba(0,0,0,0.55)', overflow: 'hidden' },
  fundo: { flex: 1, alignItems: 'center', justifyContent: 'flex-end' },
  folha: { maxWidth: 560, maxHeight: '95%', borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
  meio: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24 },
  caixa: {
    width: '100%',
    maxWidth: 380,
    maxHeight: '85%',
    padding: 18,
    borderRadius: 18,
    borderWidth: StyleSheet.hairlineWidth,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});
