import { MENOR_REACAO_MS } from '../motor/medicao';

/** Whoever touches the dark arena this shortly before a light must keep off it for as long before a touch counts. */
const SOSSEGO_MS = 250;

interface Luz {
  /** When its first frame was drawn; null until that is told, which may be after a touch. */
  vista: number | null;
  /** The arena was touched shortly before. */
  inquieta: boolean;
  /** The light took the place of one that nobody had answered. */
  seguida: boolean;
  porJulgar: number[];
}

/**
 * Tells an answer to a light from a finger that taps without pause. A refused touch leaves the light up; `tarde` says
 * that it was meant for the light before.
 */
export function criarJuiz(responder: (instante: number) => void, recusar: (tarde: boolean) => void) {
  let luz: Luz | null = null;
  /** The last touch in the dark, or of a finger that hasn't let go since. */
  let emVao = Number.NEGATIVE_INFINITY;

  function responde(instante: number, { vista, inquieta }: Luz): boolean {
    if (vista === null || instante - vista < MENOR_REACAO_MS) return false;
    return !inquieta || instante - Math.max(vista, emVao) >= SOSSEGO_MS;
  }

  function tocou(instante: number): void {
    if (luz?.vista === null) luz.porJulgar.push(instante);
    else if (luz && responde(instante, luz)) {
      luz = null;
      responder(instante);
    } else {
      const tarde = !!luz?.seguida && !luz.inquieta && instante - (luz.vista ?? instante) < MENOR_REACAO_MS;
      // The finger landed in the dark, and the app heard of it after the frame.
      if (luz && instante < luz.vista) luz.inquieta ||= luz.vista - instante <= SOSSEGO_MS;
      if (!luz || luz.inquieta) emVao = Math.max(emVao, instante);
      if (luz) recusar(tarde);
    }
  }

  function apagou(): void {
    emVao = Math.max(emVao, ...(luz?.porJulgar ?? []));
    luz = null;
  }

  return {
    tocou,
    apagou,
    /** A light is put up, in place of any before it. */
    acendeu(): void {
      const seguida = luz !== null;
      apagou();
      luz = { vista: null, inquieta: false, seguida, porJulgar: [] };
    },
    /** The first frame of the light was drawn. */
    apareceu(instante: number): void {
      if (luz?.vista !== null) return;
      luz.vista = instante;
      luz.inquieta = instante - emVao <= SOSSEGO_MS;
      luz.porJulgar.splice(0).forEach(tocou);
    },
  };
}
