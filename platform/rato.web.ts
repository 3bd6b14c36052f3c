import type { OuvinteDoRato } from './rato.tipos';

const BOTAO_DIREITO = 2;
const PONTOS_POR_LINHA = 33;

/** A notch of the wheel is some 100 points; a trackpad's pinch comes as a wheel with Ctrl, in much smaller steps. */
function fatorDaRoda({ deltaY, deltaMode, ctrlKey }: WheelEvent) {
  const pontos = deltaMode === WheelEvent.DOM_DELTA_PIXEL ? deltaY : deltaY * PONTOS_POR_LINHA;
  return Math.exp(Math.min(0.4, Math.max(-0.4, -pontos * (ctrlKey ? 0.01 : 0.002))));
}

/** Gives a view the wheel and the right button, and keeps the page from scrolling, zooming or selecting over it. */
export function ouvirRato(vista: unknown, ouvinte: OuvinteDoRato): () => void {
  if (!(vista instanceof HTMLElement)) return () => {};
  Object.assign(vista.style, { touchAction: 'none', userSelect: 'none' });
  const fim = new AbortController();
  const { signal } = fim;
  let inicio: MouseEvent | undefined;

  const rodou = (evento: WheelEvent) => {
    evento.preventDefault();
    if (inicio) return;
    const { left, top } = vista.getBoundingClientRect();
    ouvinte.roda(fatorDaRoda(evento), { x: evento.clientX - left, y: evento.clientY - top });
  };
  const premiu = (evento: MouseEvent) => {
    if (evento.button !== BOTAO_DIREITO && !evento.shiftKey) return;
    // Elements further up would take this press for a finger's.
    evento.stopPropagation();
    evento.preventDefault();
    inicio = evento;
    ouvinte.agarrar();
  };
  const moveu = ({ clientX, clientY }: MouseEvent) => {
    if (inicio) ouvinte.arrastar(clientX - inicio.clientX, clientY - inicio.clientY);
  };
  const largou = () => {
    if (!inicio) return;
    inicio = undefined;
    ouvinte.largar();
  };

  vista.addEventListener('wheel', rodou, { signal, passive: false });
  vista.addEventListener('mousedown', premiu, { signal });
  vista.addEventListener('contextmenu', (evento) => evento.preventDefault(), { signal });
  // The click that follows a lift would press whatever a long press has just opened under the finger.
  vista.addEventListener('touchend', (evento) => evento.cancelable && evento.preventDefault(), { signal });
  window.addEventListener('mousemove', moveu, { signal });
  window.addEventListener('mouseup', largou, { signal });
  window.addEventListener('blur', largou, { signal });
  return () => fim.abort();
}
