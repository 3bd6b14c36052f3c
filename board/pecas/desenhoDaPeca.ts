import { type Elemento, pointOf, rotuloDe } from '@/catalogue/diagrama';
import { tamanhoLegivel } from '../campo/rotulos';
import { FIG_UNIT, type Frame } from '../geometria/frame';
import { C } from './cores';
import { HALO, letras } from './formas';
import type { Primitiva, Texto } from './primitiva';
import { FIG_ALTURA, type Registo, realista, registoAUsar } from './realista';
import { simbolo } from './simbolo';

/** How a step is looked at. */
export interface Olhar {
  f: Frame;
  registo?: Registo;
  /** Screen points per viewBox unit. Without it figures never give way to symbols, and words keep their size. */
  pxPorUnidade?: number;
}

const TRAZEM_O_ROTULO = ['text', 'post', 'att', 'mate', 'joker'];
/** Letters on a baseline below this stand under the piece. */
const POR_BAIXO = 10;
/** How far capitals rise over their baseline, in font sizes. */
const SUBIDA = 0.75;

const porBaixo = (p: Texto) => p.y > POR_BAIXO;

/** A disc's letters belong to its shape; all others stand free, and may grow. */
const ePalavra = (p: Primitiva, t: string): p is Texto =>
  p.k === 'texto' && (t === 'text' || t === 'post' || porBaixo(p));

const separados = new WeakMap<readonly Primitiva[], { figura: readonly Primitiva[]; palavras: readonly Texto[] }>();

function separar(ps: readonly Primitiva[], t: string) {
  const partes = separados.get(ps) ?? {
    figura: ps.filter((p) => !ePalavra(p, t)),
    palavras: ps.filter((p) => ePalavra(p, t)),
  };
  separados.set(ps, partes);
  return partes;
}

/** Words grow away from their piece: a note about its middle, a post's name upwards, labels downwards, one under the other. */
function legiveis(palavras: readonly Texto[], pontosPorUnidade: number): Texto[] {
  let descida = 0;
  return palavras.map((p) => {
    const tam = tamanhoLegivel(p.tam, pontosPorUnidade);
    const maior = { ...p, tam, ...(p.sw && { sw: (p.sw * tam) / p.tam }) };
    const aMais = tam - p.tam;
    if (!porBaixo(p)) return p.y < 0 ? maior : { ...maior, y: p.y + (aMais * SUBIDA) / 2 };
    const y = p.y + descida + aMais * SUBIDA;
    descida += aMais;
    return { ...maior, y };
  });
}

function figuraDe(e: Elemento, { f, registo, pxPorUnidade }: Olhar, escala: number) {
  const dePe = f.view !== 'cima';
  // The front views zoom by the scene alone: were it left out, no zoom would ever bring their figures.
  const zoom = f.view === 'frente' ? f.scene.k : 1;
  const alturaPx = pxPorUnidade && FIG_ALTURA * escala * zoom * pxPorUnidade;
  const real = registoAUsar(registo, alturaPx) === 'real' ? realista(e.t, dePe, rotuloDe(e)) : [];
  return separar(real.length > 0 ? real : simbolo(e.t, dePe, rotuloDe(e)), e.t);
}

/** All that is drawn of a piece, in its own units. `figura` stays the same list while the piece is moved or zoomed. */
export function desenhoDaPeca(e: Elemento, olhar: Olhar) {
  const { f, pxPorUnidade } = olhar;
  const ponto = pointOf(e);
  const escala = f.pieceScale(ponto);
  const deCima = f.view === 'cima';
  const { figura, palavras: proprias } = figuraDe(e, olhar, escala);
  const jaEscrito = TRAZEM_O_ROTULO.includes(e.t) || proprias.some((p) => p.txt === e.lbl);
  const palavras =
    e.lbl && !jaEscrito ? [...proprias, letras(e.lbl, 36, 12, C.linha, { peso: 600, ...HALO })] : proprias;
  return {
    ...f.w2s(ponto),
    escala,
    // A turn is about the vertical, which only the top view looks along.
    rot: deCima ? (e.rot ?? 0) : 0,
    /** The length of the stem from a raised piece down to the ground. */
    haste: !deCima && ponto[2] > 0.15 ? ponto[2] * FIG_UNIT : 0,
    figura,
    palavras: pxPorUnidade ? legiveis(palavras, escala * f.scene.k * pxPorUnidade) : palavras,
  };
}
