import {
  type Elemento,
  endOf,
  isLine,
  MIN_LINE,
  makeLine,
  makePiece,
  moveElement,
  type Passo,
  type Ponto,
  pointOf,
  snapAxis,
} from '@/catalogue/diagrama';
import { criarAudiencia } from '@/data/criarAudiencia';
import { type FerramentaId, pecaDaFerramenta } from '../ferramentas/ferramentas';
import { enquadrar, noTerreno, paraViewBox } from '../geometria/enquadramento';
import type { Frame } from '../geometria/frame';
import type { UmDedo } from '../geometria/gestos';
import { entre, type XY } from '../geometria/medidas';
import { lugarDe } from '../geometria/noEcra';
import { type Achado, type Agarrado, achar } from './achar';
import { type Edicao, juntar, novoId, tirar, trocar } from './edicao';

/** Canvas points that a finger may slip and still be tapping. */
const LIMIAR = 12;
const TOQUE_LONGO_MS = 420;
/** What is dragged stops so many points before the edge of what is in sight: beyond it, nobody would find it again. */
const BORDA = 18;

/** The board as the finger finds it, and what the finger can do to it. */
export interface Mesa {
  frame(): Frame;
  largura: number;
  altura: number;
  /** How many canvas points the header covers at the top. */
  cabecalho: number;
  passos: readonly Passo[];
  atual: number;
  ferramenta: FerramentaId;
  selecao: number | null;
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

interface Gesto extends Achado {
  /** Where the finger landed, on the canvas and in the scene. */
  px: XY;
  vb: XY;
  frame: Frame;
  passo: number;
}

const afastou = ({ px }: Gesto, { x, y }: XY) => Math.hypot(x - px.x, y - px.y) >= LIMIAR;

const noMesmoSitio = (a: Elemento, b: Elemento) => [pointOf, endOf].every((de) => de(a).join() === de(b).join());

/** In perspective the ground ends before the sky. In the other views all that is in sight may be used. */
const podeFicar = ({ view, mod }: Frame, ...pontos: Ponto[]) =>
  view !== 'persp' || pontos.every((p) => noTerreno(mod, p));

/** The last point on the straight way from `de` to `ate` that will do. */
function ateOndePode(de: XY, ate: XY, pode: (q: XY) => boolean): XY {
  if (pode(ate)) return ate;
  const em = (t: number) => ({ x: de.x + (ate.x - de.x) * t, y: de.y + (ate.y - de.y) * t });
  let [bom, mau] = [0, 1];
  for (let i = 0; i < 12; i++) {
    const meio = (bom + mau) / 2;
    if (pode(em(meio))) bom = meio;
    else mau = meio;
  }
  return em(bom);
}

/** The line with its end at a scene point; what the view can't tell stays. */
function comFimEm(e: Elemento, frame: Frame, q: XY, snap: boolean): Elemento {
  const fim: [number, number, number] = [...endOf(e)];
  const ponto = frame.s2w(q, fim);
  for (const eixo of frame.axes()) fim[eixo] = snapAxis(eixo, ponto[eixo], snap);
  const [x2, y2, z2] = fim;
  return { ...e, x2, y2, z2 };
}

function comprimentoDe(e: Elemento) {
  const [a, b] = [pointOf(e), endOf(e)];
  return Math.hypot(b[0] - a[0], b[1] - a[1], b[2] - a[2]);
}

/** One finger on the editor's canvas: it places, draws, drags, erases and opens. */
export function criarDedo(inicial: Mesa) {
  let mesa = inicial;
  let gesto: Gesto | undefined;
  let emCurso: EmCurso | undefined;
  let toqueLongo: ReturnType<typeof setTimeout> | undefined;
  const { ouvir, avisar } = criarAudiencia();

  const naCena = (frame: Frame, { x, y }: XY) => frame.toScene(paraViewBox(x, y, mesa.largura, mesa.altura));
  const noEcra = (f: Frame) => ({ f, pxPorUnidade: enquadrar(mesa.largura, mesa.altura).k });

  /**
   * How far the finger takes something along: it stops short of the edge of what is in sight, unless it landed nearer.
   */
  const aVista = ({ px }: Gesto, { x, y }: XY): XY => ({
    x: entre(x, Math.min(px.x, BORDA), Math.max(px.x, mesa.largura - BORDA)),
    y: entre(y, Math.min(px.y, mesa.cabecalho + BORDA), Math.max(px.y, mesa.altura - BORDA)),
  });

  function mostrar(agora: EmCurso | undefined) {
    emCurso = agora;
    avisar();
  }

  function cancelar() {
    clearTimeout(toqueLongo);
    gesto = undefined;
    mostrar(undefined);
  }

  /** `e` taken as far as the finger has gone: so a raised ball stays under it, and reaches the ground. */
  function levado(e: Elemento, { e: noInicio, estava, soOFim }: Agarrado, gesto: Gesto, ponto: XY) {
    const { frame, vb } = gesto;
    const de = pointOf(noInicio);
    const em = (q: XY) =>
      soOFim ? comFimEm(e, frame, q, mesa.grelha) : moveElement(e, frame, de, frame.s2w(q, de), noInicio, mesa.grelha);
    const pode = (q: XY) => {
      const levada = em(q);
      if (soOFim) return podeFicar(frame, endOf(levada)) && comprimentoDe(levada) >= MIN_LINE;
      return podeFicar(frame, pointOf(levada), endOf(levada));
    };
    const dedo = naCena(frame, aVista(gesto, ponto));
    return em(ateOndePode(estava, { x: estava.x + dedo.x - vb.x, y: estava.y + dedo.y - vb.y }, pode));
  }

  /** The line that the finger draws, in the scene. Nothing where there is no ground to begin on. */
  function riscado(gesto: Gesto, ponto: XY) {
    const { frame, vb, passo, origem } = gesto;
    const base = origem && pointOf(origem);
    if (!base && !podeFicar(frame, frame.s2w(vb))) return undefined;
    const de = origem ? lugarDe(origem, mesa.passos[passo] ?? [], noEcra(frame)) : vb;
    return {
      de,
      ate: ateOndePode(de, naCena(frame, aVista(gesto, ponto)), (q) => podeFicar(frame, frame.s2w(q, base))),
    };
  }

  function pousar(px: XY) {
    cancelar();
    if (!mesa.apresentar && !mesa.editavel) return;
    const frame = mesa.frame();
    const vb = naCena(frame, px);
    gesto = { px, vb, frame, passo: mesa.atual };
    if (mesa.apresentar) return;
    const onde = { ...noEcra(frame), passo: mesa.passos[mesa.atual] ?? [], ponto: vb };
    Object.assign(gesto, achar(onde, mesa.ferramenta, mesa.selecao));
    const { premir } = gesto;
    if (!premir) return;
    toqueLongo = setTimeout(() => {
      gesto = undefined;
      mesa.abrirPeca(premir);
    }, TOQUE_LONGO_MS);
  }

  function mover(ponto: XY) {
    // A finger that drags goes on dragging, also back near where it landed.
    if (!gesto || mesa.apresentar || !(emCurso || afastou(gesto, ponto))) return;
    clearTimeout(toqueLongo);
    const { arrasto, passo } = gesto;
    if (arrasto) {
      const elemento = levado(arrasto.e, arrasto, gesto, ponto);
      // On the grid, many a move leaves it where it is.
      if (emCurso?.tipo === 'arrasto' && noMesmoSitio(emCurso.elemento, elemento)) return;
      mostrar({ tipo: 'arrasto', passo, elemento });
    } else if (isLine(mesa.ferramenta)) {
      const linha = riscado(gesto, ponto);
      if (linha) mostrar({ tipo: 'rascunho', ...linha });
    }
  }

  function levantar(ponto: XY) {
    const [feito, arrastou] = [gesto, !!emCurso || (!!gesto && afastou(gesto, ponto))];
    cancelar();
    if (!feito) return;
    if (mesa.apresentar) return mesa.apontar(ponto.x, arrastou);
    const { arrasto, toque, passo } = feito;
    if (arrastou && arrasto) {
      mesa.editar(
        passo,
        trocar(arrasto.e.id, (atual) => levado(atual, arrasto, feito, ponto)),
      );
      mesa.selecionar(arrasto.e.id);
    } else if (arrastou && isLine(mesa.ferramenta)) riscar(mesa.ferramenta, feito, ponto);
    else if (!arrastou && toque) tocar(toque, passo);
    else largarNoVazio(feito);
  }

  function tocar(e: Elemento, passo: number) {
    const apaga = mesa.ferramenta === 'erase';
    if (apaga) mesa.editar(passo, tirar(e.id));
    mesa.selecionar(apaga ? null : e.id);
  }

  function riscar(t: Parameters<typeof makeLine>[0], feito: Gesto, ponto: XY) {
    const { frame, vb, origem } = feito;
    const riscada = riscado(feito, ponto);
    const de = origem ? pointOf(origem) : frame.s2w(vb);
    const linha = riscada && makeLine(t, de, frame.s2w(riscada.ate, de), mesa.grelha);
    if (!linha) return;
    const id = novoId(mesa.passos);
    // A line from a piece begins exactly there, off the grid too.
    mesa.editar(mesa.atual, juntar({ ...linha, ...(origem && { x: de[0], y: de[1], z: de[2] }), id }));
    mesa.selecionar(id);
  }

  function largarNoVazio({ frame, vb }: Gesto) {
    if (mesa.ferramenta === 'select') return mesa.selecionar(null);
    const peca = pecaDaFerramenta(mesa.ferramenta);
    const lugar = frame.s2w(vb);
    if (!peca || !podeFicar(frame, lugar)) return;
    mesa.editar(mesa.atual, juntar({ ...makePiece(peca.t, lugar, mesa.grelha, peca.pos), id: novoId(mesa.passos) }));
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
