import type { GestureResponderEvent, ViewProps } from 'react-native';
import type { Pouso } from './instantes.tipos';

/**
 * Instants are milliseconds on the monotonic clock, which no correction of the phone's time moves. React Native counts
 * them from the phone's start, as Android does the time stamps of touches; the reactions rest on that.
 */
export const agora = (): number => performance.now();

/**
 * Makes a view tell each finger that lands on it, with the instant that the phone's touch screen gave it. What lies
 * inside the view must let touches through: they belong to the view where the first of the fingers landed.
 */
export function aoPousar(contar: (pouso: Pouso) => void): ViewProps {
  return {
    onTouchStart: ({ nativeEvent: { timestamp, locationX, locationY } }: GestureResponderEvent) =>
      contar({ instante: timestamp, x: locationX, y: locationY }),
  };
}

const ECRA_LENTO_MS = 1000 / 60;

/**
 * Tells when a text that was just put on the screen could first be seen. To be called before it is drawn.
 *
 * React Native doesn't report that. It draws the change in the next frame, which Android shows one to two refreshes
 * later; the earlier of these is told. So a reaction reads up to a refresh too long (17 ms at 60 Hz), but not too short:
 * a busy app hears late of its frames, and what it hears then doesn't count.
 */
export function aoAparecer(_texto: unknown, contar: (instante: number) => void): () => void {
  const oMaisTardar = agora() + 2 * ECRA_LENTO_MS;
  let pedido = requestAnimationFrame(() => {
    pedido = requestAnimationFrame((instante) => contar(Math.min(instante, oMaisTardar)));
  });
  return () => cancelAnimationFrame(pedido);
}

/** Runs `fazer` after `ms`, unless the function that it returns is called first. */
export function esperar(ms: number, fazer: () => void): () => void {
  const espera = setTimeout(fazer, ms);
  return () => clearTimeout(espera);
}
