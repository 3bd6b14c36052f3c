import { criarAudiencia } from '@/data/criarAudiencia';
import { frameMovido, janelaDe, semelhanca } from './enquadramento';
import type { Frame } from './frame';
import type { DoisDedos } from './gestos';
import type { SafeBox } from './templates';

/** ViewBox units that are drawn beyond each edge of the canvas, for a gesture to pull in. */
export const SOBRA = 140;
/** Fingers that were still for this long get a sharp picture. */
export const REPOUSO_MS = 160;

interface Desenhado {
  frame: Frame;
  largura: number;
  altura: number;
}

/** Whether the picture drawn for `de`, scaled and shifted to look like `para`, still fills the window. */
function aindaCobre(de: Frame, para: Frame, { x0, y0, x1, y1 }: SafeBox) {
  const { escala, x, y } = semelhanca(de, para);
  const cobre = (min: number, max: number, desvio: number) =>
    (min - SOBRA) * escala + desvio <= min && (max + SOBRA) * escala + desvio >= max;
  return cobre(x0, x1, x) && cobre(y0, y1, y);
}

/**
 * The view while a gesture zooms and pans it. The finished picture is moved as a whole, and `desenhar` asks for a new
 * one only when an edge would show, when the fingers rest, and when they lift.
 */
export function criarVistaEmMovimento(inicial: Desenhado, desenhar: (frame: Frame) => void) {
  let desenhado = inicial;
  let inicio = inicial.frame;
  /** Where the gesture has taken the view, while that is not what is drawn. */
  let adiantado: Frame | undefined;
  let pedido: Frame | undefined;
  let repouso: ReturnType<typeof setTimeout> | undefined;
  const { ouvir, avisar } = criarAudiencia();

  function assentar() {
    clearTimeout(repouso);
    if (!adiantado || adiantado === pedido) return;
    pedido = adiantado;
    desenhar(adiantado);
  }

  function adiantar(frame: Frame | undefined) {
    adiantado = frame;
    avisar();
  }

  const gestos: DoisDedos = {
    comecar() {
      inicio = adiantado ?? desenhado.frame;
    },
    mover(movimento) {
      const { frame, largura, altura } = desenhado;
      const movido = frameMovido(inicio, movimento, largura, altura);
      adiantar(movido);
      if (!aindaCobre(frame, movido, janelaDe(largura, altura))) return assentar();
      clearTimeout(repouso);
      repouso = setTimeout(assentar, REPOUSO_MS);
    },
    acabar: assentar,
  };

  return {
    gestos,
    /** The canvas tells what it shows. A frame that no gesture asked for (a refit) overrules the gesture so far. */
    mostra(agora: Desenhado, vemDeUmGesto: boolean) {
      desenhado = agora;
      if (!vemDeUmGesto) {
        clearTimeout(repouso);
        inicio = agora.frame;
      }
      if (!vemDeUmGesto || agora.frame === adiantado) adiantar(undefined);
    },
    adiantado: () => adiantado,
    subscrever: ouvir,
  };
}
