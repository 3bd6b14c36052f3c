/** A press that has moved further than this is a drag, or was thought better of. */
const LONGE_PX = 10;

let premido: { botao: Element; dedo: number; x: number; y: number } | null = null;

// A phone gives a press to what the finger came down on, also when something that has just arrived moves it away. The
// browser would give it to whatever lies there by the time that the finger lifts.
addEventListener(
  'pointerdown',
  ({ target, pointerId: dedo, clientX: x, clientY: y }) => {
    const botao = target instanceof Element ? target.closest('[tabindex]') : null;
    botao?.setPointerCapture(dedo);
    premido = botao && { botao, dedo, x, y };
  },
  true,
);
addEventListener(
  'pointermove',
  ({ clientX, clientY }) => {
    if (!premido || Math.hypot(clientX - premido.x, clientY - premido.y) <= LONGE_PX) return;
    const { botao, dedo } = premido;
    if (botao.hasPointerCapture(dedo)) botao.releasePointerCapture(dedo);
    premido = null;
  },
  true,
);
