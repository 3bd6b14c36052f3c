import { type Elemento, isLine } from '@/catalogue/diagrama';
import type { XY } from '../geometria/medidas';
import { alcanceDoDedo, corpoDe, escalaDaPeca, lugarDe, type NoEcra } from '../geometria/noEcra';
import { medidasDe, type SafeBox } from '../geometria/templates';
import { caixaDoTexto } from '../pecas/caixaDoTexto';
import { desenhoDaPeca } from '../pecas/desenhoDaPeca';
import { percursoAVista } from '../pecas/linhaAVista';

/** A finger on a step: where it is in the scene, and what it finds there. */
export interface Apontado extends NoEcra {
  passo: readonly Elemento[];
  ponto: XY;
}

const distancia = (a: XY, b: XY) => Math.hypot(a.x - b.x, a.y - b.y);

/** The element with the smallest measure below the limit; of two with the same, the earlier. */
function oMenor(elementos: readonly Elemento[], medir: (e: Elemento) => number, limite = Number.POSITIVE_INFINITY) {
  let melhor: Elemento | undefined;
  let menor = limite;
  for (const e of elementos) {
    const medida = medir(e);
    if (medida < menor) [melhor, menor] = [e, medida];
  }
  return melhor;
}

function ateAoSegmento(p: XY, a: XY, b: XY) {
  const [dx, dy] = [b.x - a.x, b.y - a.y];
  const t = ((p.x - a.x) * dx + (p.y - a.y) * dy) / (dx * dx + dy * dy || 1);
  const perto = Math.min(1, Math.max(0, t));
  return distancia(p, { x: a.x + dx * perto, y: a.y + dy * perto });
}

/** The distance to a box with fully rounded ends, so that a square one is a disc. */
function ateACaixa({ x, y }: XY, caixa: SafeBox) {
  const { w, h, cx, cy } = medidasDe(caixa);
  const r = Math.min(w, h) / 2;
  const fora = Math.hypot(Math.max(0, Math.abs(x - cx) - w / 2 + r), Math.max(0, Math.abs(y - cy) - h / 2 + r));
  return Math.max(0, fora - r);
}

/** How far the finger is from what is drawn of an element. */
function ateAoDesenho(e: Elemento, { passo, ponto, ...ecra }: Apontado) {
  if (isLine(e.t)) {
    const pontos = percursoAVista(e, passo, ecra);
    return Math.min(...pontos.slice(1).map((b, i) => ateAoSegmento(ponto, pontos[i] ?? b, b)));
  }
  const { view } = ecra.f;
  const lugar = lugarDe(e, passo, ecra);
  const escala = escalaDaPeca(e, ecra);
  const rot = view === 'cima' ? ((e.rot ?? 0) * Math.PI) / 180 : 0;
  const [dx, dy] = [(ponto.x - lugar.x) / escala, (ponto.y - lugar.y) / escala];
  const naPeca = { x: dx * Math.cos(rot) + dy * Math.sin(rot), y: dy * Math.cos(rot) - dx * Math.sin(rot) };
  const caixas = e.t === 'text' ? desenhoDaPeca(e, ecra).palavras.map(caixaDoTexto) : [corpoDe(e.t, view)];
  return Math.min(...caixas.map((caixa) => ateACaixa(naPeca, caixa))) * escala;
}

const ateAoLugar = (e: Elemento, { passo, ponto, ...ecra }: Apontado) => distancia(ponto, lugarDe(e, passo, ecra));

/** The nearest element that the finger surely means. A line counts by its start. */
export const maisPerto = (onde: Apontado, elementos = onde.passo) =>
  oMenor(elementos, (e) => ateAoLugar(e, onde), alcanceDoDedo(onde).certo);

/** Whatever is drawn nearest: a piece, or a line at any of its points. */
export function desenhadoMaisPerto(onde: Apontado, elementos = onde.passo) {
  const { largo } = alcanceDoDedo(onde);
  return oMenor(elementos, (e) => {
    const [doDesenho, doLugar] = [ateAoDesenho(e, onde), ateAoLugar(e, onde)];
    const aoAlcance = doDesenho === 0 || (isLine(e.t) ? doDesenho : doLugar) < largo;
    // On two pictures at once, the finger means the one whose middle is nearer.
    return aoAlcance ? doDesenho + doLugar / 1e6 : Number.POSITIVE_INFINITY;
  });
}

/** Of what begins at the same point as `e`, the one whose picture lies under the finger. */
export const sobODedo = (e: Elemento, onde: Apontado) =>
  oMenor(
    onde.passo.filter(({ x, y, z }) => x === e.x && y === e.y && z === e.z),
    (outro) => ateAoDesenho(outro, onde),
  );
