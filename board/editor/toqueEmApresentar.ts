interface Toque {
  arrastou: boolean;
  doisDedos: boolean;
  /** Of the canvas. */
  largura: number;
}

interface ToqueNoPasso extends Toque {
  x: number;
  atual: number;
  total: number;
}

export const eToque = ({ arrastou, doisDedos, largura }: Toque) => !arrastou && !doisDedos && largura > 0;

/** The right half goes forward and the left half back, never round the ends. */
export function passoPorToque(toque: ToqueNoPasso): number | null {
  if (!eToque(toque)) return null;
  const destino = toque.atual + (toque.x >= toque.largura / 2 ? 1 : -1);
  return destino >= 0 && destino < toque.total ? destino : null;
}

/** While the steps play, a tap only stops them. */
export function toqueEmApresentar(toque: ToqueNoPasso & { aReproduzir: boolean }) {
  return toque.aReproduzir
    ? { destino: null, pararReproducao: eToque(toque) }
    : { destino: passoPorToque(toque), pararReproducao: false };
}
