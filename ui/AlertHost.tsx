import { useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, type View } from 'react-native';
import { aoVoltar } from '@/platform/voltar';
import { type Alerta, type BotaoDeAlerta, receberAlertas } from './alerta';
import { MOTOR } from './animacao';
import { CartaoDeAlerta } from './CartaoDeAlerta';
import { useCobrirEcras } from './cobertura';

const ESBATER_MS = 150;

/**
 * Draws the app's alerts above the screens. Inside the tree instead of in a window of its own, so that the lock and
 * the splash stay above them.
 */
export function AlertHost() {
  const [alerta, setAlerta] = useState<Alerta | null>(null);
  // While an alert fades out it is still there to be seen, but no longer to be pressed.
  const [aberto, setAberto] = useState(false);
  const [opacidade] = useState(() => new Animated.Value(0));
  const janela = useRef<View>(null);
  useCobrirEcras(aberto);

  useEffect(
    () =>
      receberAlertas((novo) => {
        setAlerta(novo);
        setAberto(true);
      }),
    [],
  );

  useEffect(() => {
    const animacao = Animated.timing(opacidade, { toValue: aberto ? 1 : 0, duration: ESBATER_MS, ...MOTOR });
    animacao.start(({ finished }) => {
      if (finished && !aberto) setAlerta(null);
    });
    return () => animacao.stop();
  }, [aberto, opacidade]);

  // A screen reader in the browser reads a dialog when the keyboard goes there; the phone's reads it by itself.
  useEffect(() => {
    if (process.env.EXPO_OS === 'web' && alerta) janela.current?.focus();
  }, [alerta]);

  // Back closes it and runs nothing, not even "cancel".
  useEffect(() => {
    if (!aberto) return;
    return aoVoltar(() => {
      setAberto(false);
      return true;
    });
  }, [aberto]);

  // An action may open the next alert, so the dialog closes first.
  const escolher = (botao: BotaoDeAlerta) => {
    setAberto(false);
    botao.onPress?.();
  };

  if (!alerta) return null;
  return (
    <Animated.View
      ref={janela}
      role="alertdialog"
      tabIndex={-1}
      aria-modal
      aria-label={alerta.title || alerta.message}
      aria-hidden={!aberto}
      style={[StyleSheet.absoluteFill, estilos.fundo, { opacity: opacidade, pointerEvents: aberto ? 'auto' : 'none' }]}
    >
      <CartaoDeAlerta {...alerta} aoEscolher={escolher} />
    </Animated.View>
  );
}

const estilos = StyleSheet.create({
  fundo: {
    padding: 32,
    outlineStyle: 'solid',
    outlineWidth: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.55)',
  },
});
