import type { ViewProps } from 'react-native';
import type { Pouso } from './instantes.tipos';
import { telefone } from './telefone.web';

export const agora = (): number => performance.now();

/** Listens to the pointer's own event: a button's press-in comes 50 ms late, and not at all for a second finger. */
export function aoPousar(contar: (pouso: Pouso) => void): ViewProps {
  const onPointerDown = ({ nativeEvent }: { nativeEvent: unknown }) => {
    const { timeStamp, offsetX, offsetY } = nativeEvent as PointerEvent;
    contar({ instante: timeStamp, x: offsetX, y: offsetY });
  };
  return { onPointerDown };
}

/** How long to wait for the browser's own report of a frame before its frame callbacks have to do. */
const ESPERA_PELO_RELATO_MS = 200;
let relatos = 0;

/**
 * Chromium reports when a text was really on the screen, once for each element, so each stimulus needs a new one.
 * Elsewhere the beginning of the following frame stands in for it.
 */
export function aoAparecer(texto: unknown, contar: (instante: number) => void): () => void {
  const nome = `aparecer-${++relatos}`;
  const relata = PerformanceObserver.supportedEntryTypes.includes('element');
  let pedido = 0;
  let espera: ReturnType<typeof setTimeout> | undefined;

  const parar = () => {
    observador.disconnect();
    cancelAnimationFrame(pedido);
    clearTimeout(espera);
  };
  const terminar = (instante: number) => {
    parar();
    contar(instante);
  };
  const observador = new PerformanceObserver((lista) => {
    const relato = (lista.getEntries() as (PerformanceEntry & { identifier: string; renderTime: number })[]).find(
      ({ identifier }) => identifier === nome,
    );
    if (relato) terminar(relato.renderTime);
  });
  if (relata) {
    (texto as HTMLElement).setAttribute('elementtiming', nome);
    observador.observe({ type: 'element' });
  }
  pedido = requestAnimationFrame(() => {
    pedido = requestAnimationFrame((instante) => {
      if (relata) espera = setTimeout(terminar, ESPERA_PELO_RELATO_MS, instante);
      else terminar(instante);
    });
  });
  return parar;
}

export function esperar(ms: number, fazer: () => void): () => void {
  const espera = setTimeout(fazer, ms * telefone.ritmo);
  return () => clearTimeout(espera);
}
