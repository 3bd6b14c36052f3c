import {
  type Elemento,
  endOf,
  isLine,
  makeLine,
  makePiece,
  moveElement,
  type Passo,
  pointOf,
} from '@/catalogue/diagrama';
import { criarAudiencia } from '@/data/criarAudiencia';
import { type FerramentaId, pecaDaFerramenta } from '../ferramentas/ferramentas';
import { paraViewBox } from '../geometria/enquadramento';
import type { Frame } from '../geometria/frame';
import type { UmDedo } from '../geometria/gestos';
import type { XY } from '../geometria/medidas';
import { type Edicao, juntar, novoId, tirar, trocar } from './edicao';
import { maisPerto, raioDaPeca } from './maisPerto';

/** Canvas points that a finger may slip and still be tapping. */
const LIMIAR = 12;
const TOQUE_LONGO_MS = 420;
/** How far a touch reaches, in radii of a piece. */
const ALCANCE = 1.35;

/** The board as the finger finds it, and what the finger can do to it. */
export interface Mesa {
  frame(): Frame;
  largura: number;
  altura: number;
  passos: readonly Passo[];
  atual: number;
  ferramenta: FerramentaId;
  grelha: boolean;
  apresentar: boolean;
  editavel: boolean;
  editar(passo: number, edicao: Edicao): void;
  selecionar(id: number | null): void;
  abrirPeca(e: Elemento): void;
  /** A touch has ended while presenting. */
  apontar(x: number, arrastou: boolean): void;
}

/** What follows the finger. The drawing hears of it only at the lift, so a cancelled gesture has nothing to undo. */
export type EmCurso = { tipo: 'arrasto'; passo: number; elemento: Elemento } | { tipo: 'rascunho'; de: XY; ate: XY };

interface Gesto {
  /** Where the finger landed, on the canvas and in the scene. */
  px: XY;
  vb: XY;
  frame: Frame;
  passo: number;
  /** The element under it, as it was then. */
  mover?: Elemento;
}

const afastou = ({ px }: Gesto, { x, y }: XY) => Math.hypot(x - px.x, y - px.y) >= LIMIAR;

const noMesmoSitio = (a: Elemento, b: Elemento) => [pointOf, endOf].every((de) => de(a).join() === de(b).join());

/** One finger on the editor's canvas: it places, draws, drags, erases and opens. */
export function criarDedo(inicial: Mesa) {
  let mesa = inicial;
  let gesto: Gesto | undefined;
  let emCurso: EmCurso | undefined;
  let toqueLongo: ReturnType<typeof setTimeout> | undefined;
  const { ouvir, avisar } = criarAudiencia();

  const naCena = (frame: Frame, { x, y }: XY) => frame.toScene(paraViewBox(x, y, mesa.largura, mesa.altura));

  function mostrar(agora: EmCurso | undefined) {
    emCurso = agora;
    avisar();
  }

  function cancelar() {
    clearTimeout(toqueLongo);
    gesto = undefined;
    mostrar(undefined);
  }

  /** The element's own point goes as far as the finger has: so a raised ball stays under it, and reaches the ground. */
  function levado(e: Elemento, noInicio: Elemento, { frame, vb }: Gesto, ponto: XY) {
    const de = pointOf(noInicio);
    const [estava, dedo] = [frame.w2s(de), naCena(frame, ponto)];
    const ate = frame.s2w({ x: estava.x + dedo.x - vb.x, y: estava.y + dedo.y - vb.y }, de);
    return moveElement(e, frame, de, ate, noInicio, mesa.grelha);
  }

  function pousar(px: XY) {
    cancelar();
    if (!mesa.apresentar && !mesa.editavel) return;
    const frame = mesa.frame();
    const vb = naCena(frame, px);
    const elementos = mesa.apresentar ? [] : (mesa.passos[mesa.atual] ?? []);
    const mover = maisPerto(elementos, frame, vb, ALCANCE * raioDaPeca(frame));
    gesto = { px, vb, frame, passo: mesa.atual, mover };
    if (!mover || mesa.ferramenta === 'erase') return;
    toqueLongo = setTimeout(() => {
      gesto = undefined;
      mesa.abrirPeca(mover);
    }, TOQUE_LONGO_MS);
  }

  function mover(ponto: XY) {
    // Once it drags it goes on dragging, also back near where it landed.
    if (!gesto || mesa.apresentar || !(emCurso || afastou(gesto, ponto))) return;
    clearTimeout(toqueLongo);
    const { mover: e, passo, frame, vb } = gesto;
    if (e) {
      const elemento = levado(e, e, gesto, ponto);
      // On the grid, many a move leaves it where it is.
      if (emCurso?.tipo === 'arrasto' && noMesmoSitio(emCurso.elemento, elemento)) return;
      mostrar({ tipo: 'arrasto', passo, elemento });
    } else if (isLine(mesa.ferramenta)) mostrar({ tipo: 'rascunho', de: vb, ate: naCena(frame, ponto) });
  }

  function levantar(ponto: XY) {
    const [feito, arrastava] = [gesto, emCurso?.tipo === 'arrasto'];
    cancelar();
    if (!feito) return;
    if (mesa.apresentar) return mesa.apontar(ponto.x, afastou(feito, ponto));
    const { mover: e, passo } = feito;
    if (!e) return largarNoVazio(feito, ponto);
    if (arrastava || afastou(feito, ponto)) {
      mesa.editar(
        passo,
        trocar(e.id, (atual) => levado(atual, e, feito, ponto)),
      );
    } else if (mesa.ferramenta === 'erase') {
      mesa.editar(passo, tirar(e.id));
      return mesa.selecionar(null);
    }
    mesa.selecionar(e.id);
  }

  function largarNoVazio(feito: Gesto, ponto: XY) {
    const { ferramenta, grelha, atual } = mesa;
    if (ferramenta === 'select') return mesa.selecionar(null);
    const { frame, vb } = feito;
    const id = novoId(mesa.passos);
    const peca = pecaDaFerramenta(ferramenta);
    if (peca) return mesa.editar(atual, juntar({ ...makePiece(peca.t, frame.s2w(vb), grelha, peca.pos), id }));
    if (!isLine(ferramenta) || !afastou(feito, ponto)) return;
    const linha = makeLine(ferramenta, frame.s2w(vb), frame.s2w(naCena(frame, ponto)), grelha);
    if (!linha) return;
    mesa.editar(atual, juntar({ ...linha, id }));
    mesa.selecionar(id);
  }

  return {
    umDedo: { pousar, mover, levantar, cancelar } satisfies UmDedo,
    usar(agora: Mesa) {
      // The phone was turned: what the finger held would go wherever it now happens to be.
      if (gesto && (agora.largura !== mesa.largura || agora.altura !== mesa.altura)) cancelar();
      mesa = agora;
    },
    emCurso: () => emCurso,
    ouvir,
  };
}

export type Dedo = ReturnType<typeof criarDedo>;
