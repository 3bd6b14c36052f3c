import type { OuvinteDoRato } from '@/platform/rato.tipos';
import type { Movimento } from './enquadramento';
import type { XY } from './medidas';

/** A touch that is alone on the canvas, in canvas points. Each `pousar` ends in one `levantar` or one `cancelar`. */
export interface UmDedo {
  pousar(ponto: XY): void;
  mover(ponto: XY): void;
  levantar(ponto: XY): void;
  /** A second finger came, or the system took the touch: what it moved is to be put back. */
  cancelar(): void;
}

/** Zoom and pan, by two fingers or by the mouse. */
export interface DoisDedos {
  /** The moves that follow count from the view as it is now. */
  comecar(): void;
  mover(movimento: Movimento): void;
  acabar(): void;
}

export interface OuvinteDeGestos {
  umDedo?: UmDedo;
  vista: DoisDedos;
  /** The number of fingers that are down, whenever it changes. */
  aoContar?(dedos: number): void;
}

/** The wheel has no end of its own: it has ended when it was still for this long. */
const RODA_PARADA_MS = 150;

function parDe([a, b]: readonly XY[]) {
  if (!a || !b) return undefined;
  return { distancia: Math.hypot(b.x - a.x, b.y - a.y), meio: { x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 } };
}

/** Sorts fingers and mouse into the gesture of one finger, and zoom and pan. `ouvinte` gives the current listeners. */
export function criarGestos(ouvinte: () => OuvinteDeGestos) {
  let contados = 0;
  let sozinho = false;
  let aMoverAVista = false;
  let pinca: ReturnType<typeof parDe>;
  let roda: ReturnType<typeof setTimeout> | undefined;

  function cancelarDedo() {
    if (sozinho) ouvinte().umDedo?.cancelar();
    sozinho = false;
  }
  function comecarVista() {
    clearTimeout(roda);
    cancelarDedo();
    aMoverAVista = true;
    ouvinte().vista.comecar();
  }
  function acabarVista() {
    clearTimeout(roda);
    if (aMoverAVista) ouvinte().vista.acabar();
    aMoverAVista = false;
  }

  /** The fingers that are down, after one of them has landed, moved or lifted. The last one's lift is `levantar`. */
  function tocar(dedos: readonly XY[]) {
    const [primeiro] = dedos;
    if (!primeiro) return;
    if (dedos.length !== contados) return recontar(dedos, primeiro);
    if (sozinho) return ouvinte().umDedo?.mover(primeiro);
    const agora = parDe(dedos);
    if (!pinca || !agora || pinca.distancia < 1) return;
    const { meio, distancia } = pinca;
    const [dx, dy] = [agora.meio.x - meio.x, agora.meio.y - meio.y];
    ouvinte().vista.mover({ fator: agora.distancia / distancia, centro: meio, dx, dy });
  }

  function recontar(dedos: readonly XY[], primeiro: XY) {
    const primeiroToque = contados === 0;
    contados = dedos.length;
    pinca = parDe(dedos);
    if (pinca) comecarVista();
    else acabarVista();
    ouvinte().aoContar?.(contados);
    if (pinca || !primeiroToque) return;
    sozinho = true;
    ouvinte().umDedo?.pousar(primeiro);
  }

  function cancelar() {
    cancelarDedo();
    acabarVista();
    pinca = undefined;
    if (contados > 0) ouvinte().aoContar?.(0);
    contados = 0;
  }

  function levantar(ponto: XY) {
    if (sozinho) ouvinte().umDedo?.levantar(ponto);
    sozinho = false;
    cancelar();
  }

  const rato: OuvinteDoRato = {
    roda(fator, centro) {
      comecarVista();
      ouvinte().vista.mover({ fator, centro, dx: 0, dy: 0 });
      roda = setTimeout(acabarVista, RODA_PARADA_MS);
    },
    agarrar: comecarVista,
    arrastar: (dx, dy) => ouvinte().vista.mover({ fator: 1, centro: { x: 0, y: 0 }, dx, dy }),
    largar: acabarVista,
  };

  return { tocar, levantar, cancelar, rato };
}
