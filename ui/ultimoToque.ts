import type { GestureResponderEvent } from 'react-native';

/** After this long nothing that happens is the press's own doing any more. */
const RECENTE_MS = 1000;

let ultimo = { x: 0, y: 0, em: Number.NEGATIVE_INFINITY };

/** Notes where a press was. One by keyboard or screen reader has no place, and no second one follows it by accident. */
export function notarToque({ nativeEvent: { pageX: x, pageY: y } }: GestureResponderEvent): void {
  if (x !== undefined) ultimo = { x, y, em: Date.now() };
}

/** Where in the window the last press was; null when that is a while ago. */
export const toqueRecente = () => (Date.now() - ultimo.em < RECENTE_MS ? ultimo : null);
