import { cabeNoDisco, type Elemento, pointOf, rotuloDe } from '@/catalogue/diagrama';
import { FIG_UNIT } from '../geometria/frame';
import { alturaDaFigura, escalaDaPeca, letraMinimaNoDisco, type NoEcra, tamanhoLegivel } from '../geometria/noEcra';
import { C } from './cores';
import { HALO, letras } from './formas';
import type { Primitiva, Texto } from './primitiva';
import { type Registo, realista, registoAUsar } from './realista';
import { simbolo } from './simbolo';

/** How a step is looked at. Without `pxPorUnidade` figures never give way to symbols. */
export interface Olhar extends NoEcra {
  registo?: Registo;
}

/** Letters on a baseline below this stand under the piece. */
const POR_BAIXO = 10;
/** How far capitals rise over their baseline, in font sizes. */
const SUBIDA = 0.75;
/** The tag under a standing player: its baseline and its size. */
const ETIQUETA = { y: 20, tam: 12 };

const porBaixo = (p: Texto) => p.y > POR_BAIXO;

/** A disc's letters belong to its shape; all others stand free. */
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

const comLetras = new WeakMap<readonly Primitiva[], { tam: number; figura: readonly Primitiva[] }>();

/** The figure with the letters on its disc no smaller than `tam`. */
function comLetrasDe(tam: number, figura: readonly Primitiva[]) {
  if (!figura.some((p) => p.k === 'texto' && p.tam < tam)) return figura;
  const feita = comLetras.get(figura);
  if (feita?.tam === tam) return feita.figura;
  const nova = figura.map((p) =>
    p.k === 'texto' && p.tam < tam ? { ...p, tam, y: p.y + ((tam - p.tam) * SUBIDA) / 2 } : p,
  );
  comLetras.set(figura, { tam, figura: nova });
  return nova;
}

/** Words grow away from their piece: a note about its middle, a post's name upwards, labels downwards, one under the other. */
function legiveis(palavras: readonly Texto[], olhar: Olhar, escala: number): Texto[] {
  let descida = 0;
  return palavras.map((p) => {
    const tam = tamanhoLegivel(p.tam, olhar, escala);
    const maior = { ...p, tam, ...(p.sw && { sw: (p.sw * tam) / p.tam }) };
    const aMais = tam - p.tam;
    if (!porBaixo(p)) return p.y < 0 ? maior : { ...maior, y: p.y + (aMais * SUBIDA) / 2 };
    const y = p.y + descida + aMais * SUBIDA;
    descida += aMais;
    return { ...maior, y };
  });
}

/** From the front all that lies on the ground is in one row: its notes go in the line below the players' tags. */
function abaixoDasEtiquetas(nota: Texto, olhar: Olhar, escala: number): Texto {
  const aMais = tamanhoLegivel(ETIQUETA.tam, olhar, escala) - ETIQUETA.tam;
  return { ...nota, y: ETIQUETA.y + aMais * SUBIDA + 1.1 * nota.tam };
}

/** A disc whose label is too long for it shows the player's usual letter, and the label goes under it. */
function figuraDe(e: Elemento, olhar: Olhar, escala: number) {
  const dePe = olhar.f.view !== 'cima';
  const real =
    registoAUsar(olhar.registo, alturaDaFigura(escala, olhar)) === 'real' ? realista(e.t, dePe, rotuloDe(e)) : [];
  if (real.length > 0) return separar(real, e.t);
  const temDisco = !dePe && e.t !== 'text' && e.t !== 'post';
  const comNome = temDisco && !cabeNoDisco(e.lbl ?? '');
  return separar(simbolo(e.t, dePe, rotuloDe(comNome ? { ...e, lbl: undefined } : e)), e.t);
}

/** All that is drawn of a piece, in its own units. `figura` stays the same list while the piece is moved. */
export function desenhoDaPeca(e: Elemento, olhar: Olhar) {
  const { f, pxPorUnidade } = olhar;
  const ponto = pointOf(e);
  const escala = escalaDaPeca(e, olhar);
  const deCima = f.view === 'cima';
  const { figura, palavras: proprias } = figuraDe(e, olhar, escala);
  const jaEscrito = [...figura, ...proprias].some((p) => p.k === 'texto' && p.txt === e.lbl);
  const palavras =
    e.lbl && !jaEscrito ? [...proprias, letras(e.lbl, 36, 12, C.linha, { peso: 600, ...HALO })] : proprias;
  const haste = !deCima && ponto[2] > 0.15 ? ponto[2] * FIG_UNIT : 0;
  const aLer = pxPorUnidade ? legiveis(palavras, olhar, escala) : palavras;
  const notaNoChao = pxPorUnidade && e.t === 'text' && f.view === 'frente' && !haste;
  return {
    ...f.w2s(ponto),
    escala,
    // A turn is about the vertical, which only the top view looks along.
    rot: deCima ? (e.rot ?? 0) : 0,
    /** The length of the stem from a raised piece down to the ground. */
    haste,
    figura: comLetrasDe(letraMinimaNoDisco(olhar, escala), figura),
    palavras: notaNoChao ? aLer.map((nota) => abaixoDasEtiquetas(nota, olhar, escala)) : aLer,
  };
}
