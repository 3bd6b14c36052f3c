/** A press that has moved further than this is a drag. */
const ARRASTO_PX = 5;

/** Lets the wheel and a drag move a row that scrolls sideways; returns what ends that. */
export function moverComRato(fila: unknown): (() => void) | undefined {
  if (!(fila instanceof HTMLElement)) return undefined;
  const fim = new AbortController();
  const { signal } = fim;
  let pousado: { x: number; desvio: number } | null = null;
  let arrastou = false;

  const rodar = (e: WheelEvent) => {
    if (Math.abs(e.deltaY) <= Math.abs(e.deltaX)) return;
    const antes = fila.scrollLeft;
    fila.scrollLeft += e.deltaY;
    // At the row's end the wheel goes on with the page.
    if (fila.scrollLeft !== antes) e.preventDefault();
  };
  const pousar = (e: PointerEvent) => {
    arrastou = false;
    pousado = e.pointerType === 'mouse' ? { x: e.clientX, desvio: fila.scrollLeft } : null;
  };
  const mover = (e: PointerEvent) => {
    if (e.buttons === 0) pousado = null;
    if (!pousado) return;
    arrastou ||= Math.abs(e.clientX - pousado.x) > ARRASTO_PX;
    if (arrastou) fila.scrollLeft = pousado.desvio - (e.clientX - pousado.x);
  };
  const naoEscolher = (e: MouseEvent) => {
    if (arrastou) e.stopPropagation();
    arrastou = false;
  };

  fila.addEventListener('wheel', rodar, { signal, passive: false });
  fila.addEventListener('pointerdown', pousar, { signal });
  window.addEventListener('pointermove', mover, { signal });
  fila.addEventListener('click', naoEscolher, { signal, capture: true });
  return () => fim.abort();
}
