import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { aoVoltar } from '@/platform/voltar';
import { type Alerta, type BotaoDeAlerta, receberAlertas } from './alerta';
import { CartaoDeAlerta } from './CartaoDeAlerta';
import { useCobrirEcras } from './cobertura';

const ESBATER_MS = 150;

/**
 * Draws the app's alerts above the screens. Inside the tree instead of in a window of its own, so that the lock and
 * the splash stay above them.
 */
export function AlertHost() {
  const [alerta, setAlerta] = useState<Alerta | null>(null);
  // What is drawn: while an alert fades out it is there to be seen, but no longer to be pressed.
  const [desenhado, setDesenhado] = useState<Alerta | null>(null);
  const [opacidade] = useState(() => new Animated.Value(0));
  const aberto = alerta !== null;
  useCobrirEcras(aberto);

  useEffect(
    () =>
      receberAlertas((novo) => {
        setAlerta(novo);
        setDesenhado(novo);
      }),
    [],
  );

  useEffect(() => {
    const toValue = aberto ? 1 : 0;
    const animacao = Animated.timing(opacidade, { toValue, duration: ESBATER_MS, useNativeDriver: true });
    animacao.start(({ finished }) => {
      if (finished && !aberto) setDesenhado(null);
    });
    return () => animacao.stop();
  }, [aberto, opacidade]);

  // Back closes it and runs nothing, not even "cancel".
  useEffect(() => {
    if (!aberto) return;
    return aoVoltar(() => {
      setAlerta(null);
      return true;
    });
  }, [aberto]);

  // An action may open the next alert, so the dialog closes first.
  const escolher = (botao: BotaoDeAlerta) => {
    setAlerta(null);
    botao.onPress?.();
  };

  if (!desenhado) return null;
  return (
    <Animated.View
      role="alertdialog"
      aria-modal
      aria-label={desenhado.title || desenhado.message}
      aria-hidden={!aberto}
      style={[StyleSheet.absoluteFill, estilos.fundo, { opacity: opacidade, pointerEvents: aberto ? 'auto' : 'none' }]}
    >
      <CartaoDeAlerta {...desenhado} aoEscolher={escolher} />
    </Animated.View>
  );
}

const estilos = StyleSheet.create({
  fundo: {
    padding: 32,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.55)',
  },
});
