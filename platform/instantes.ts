import type { GestureResponderEvent, ViewProps } from 'react-native';
import type { Pouso } from './instantes.tipos';

/** Instants are milliseconds on the monotonic clock, which no correction of the phone's time moves. */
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

/**
 * Tells when a text that was just put on the screen could first be seen. To be called before it is drawn: the change
 * goes into the next frame, and that one is on the screen when the frame after it begins.
 */
export function aoAparecer(_texto: unknown, contar: (instante: number) => void): () => void {
  let pedido = requestAnimationFrame(() => {
    pedido = requestAnimationFrame(contar);
  });
  return () => cancelAnimationFrame(pedido);
}

/** Runs `fazer` after `ms`, unless the function that it returns is called first. */
export function esperar(ms: number, fazer: () => void): () => void {
  const espera = setTimeout(fazer, ms);
  return () => clearTimeout(espera);
}
