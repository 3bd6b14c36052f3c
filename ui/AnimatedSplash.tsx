/*
 * Lays an image over the app, lets it fade and spring in, holds it, then fades the cover out and
 * calls `onDone`. One effect plays the sequence beside a timer, and whichever ends first closes
 * the splash. It never takes itself off the screen: the parent has to, and with reduced motion the
 * cover stays opaque until then.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, Easing, StyleSheet } from 'react-native';
import { PRODUTO } from '@/data/produto';
import { MOTOR, useSemMovimento } from './animacao';
import { colors } from './colors';
import { ARRANQUE } from './marca';

/** Longer than the whole animation ever takes. */
const LIMITE_MS = 5000;

/** Covers the app once when it starts. `onDone` comes exactly once, also when the animation is cut short. */
export function AnimatedSplash({ onDone }: { onDone: () => void }) {
  const [imagem] = useState(() => new Animated.Value(0));
  const [escala] = useState(() => new Animated.Value(0.86));
  const [cortina] = useState(() => new Animated.Value(1));
  const acabar = useEffectEvent(onDone);
  const parado = useSemMovimento();
  // The animation runs all the same, since it gives the splash its length.
  const aVista = (valor: Animated.Value) =>
    valor.interpolate({ inputRange: [0, 1], outputRange: parado ? [1, 1] : [0, 1] });

  useEffect(() => {
    let correr = true;
    const terminar = () => {
      // The timer and the animation both end here, and the second to come finds the flag down.
      if (!correr) return;
      correr = false;
      clearTimeout(limite);
      acabar();
    };
    const limite = setTimeout(terminar, LIMITE_MS);
    const animacao = Animated.sequence([
      Animated.parallel([
        Animated.timing(imagem, { toValue: 1, duration: 450, easing: Easing.out(Easing.cubic), ...MOTOR }),
        Animated.spring(escala, { toValue: 1, friction: 6, tension: 40, ...MOTOR }),
      ]),
      Animated.delay(550),
      Animated.timing(cortina, { toValue: 0, duration: 350, easing: Easing.in(Easing.cubic), ...MOTOR }),
    ]);
    // `finished` isn't looked at, so an animation stopped from elsewhere still lets the app
    // through.
    animacao.start(terminar);
    return () => {
      // Has to come before `stop()`, which calls the `start` callback too: with the flag still up,
      // an unmount would call `onDone`.
      correr = false;
      clearTimeout(limite);
      animacao.stop();
    };
  }, [imagem, escala, cortina]);

  return (
    <Animated.View testID="splash" style={[StyleSheet.absoluteFill, estilos.fundo, { opacity: aVista(cortina) }]}>
      <Animated.Image
        source={ARRANQUE.imagem}
        accessible
        aria-label={PRODUTO.nome}
        resizeMode="contain"
        style={{
          width: ARRANQUE.largura,
          height: ARRANQUE.altura,
          opacity: aVista(imagem),
          transform: [{ scale: aVista(escala) }],
        }}
      />
    </Animated.View>
  );
}

const estilos = StyleSheet.create({
  fundo: {
    zIndex: 1000,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: ARRANQUE.fundo ?? colors.bg,
  },
});
