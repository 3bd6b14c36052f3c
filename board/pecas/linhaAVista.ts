import { type Elemento, endOf, isLine, samplePoints } from '@/catalogue/diagrama';
import { TRACO } from '../ferramentas/notacao';
import { entre, type XY } from '../geometria/medidas';
import { bordaDe, lugarDe, type NoEcra } from '../geometria/noEcra';
import { PONTA_POR_LARGURA } from './pontaDeSeta';

/** What shows of an arrow's shaft at the least, in scene units. */
const HASTE_MINIMA = 6;

const distancia = (a: XY, b: XY) => Math.hypot(a.x - b.x, a.y - b.y);

const ao = ({ x, y }: XY, u: XY, distancia: number): XY => ({ x: x + u.x * distancia, y: y + u.y * distancia });

/**
 * The two ends of a line as it is drawn among the elements of its step, in the scene. Over a player or a ball it would
 * strike out a letter: from above it shows from rim to rim. Head and some shaft always show, on a run of a metre beyond
 * its true end.
 */
export function linhaAVista(e: Elemento, passo: readonly Elemento[], ecra: NoEcra): [XY, XY] {
  const { view, w2s } = ecra.f;
  const [inicio, fim] = [lugarDe(e, passo, ecra), w2s(endOf(e))];
  if (view !== 'cima' || !isLine(e.t) || e.t === 'zone') return [inicio, fim];
  const verdadeiro = w2s([e.x, e.y]);
  const comprimento = distancia(fim, verdadeiro);
  if (comprimento < 0.5) return [inicio, fim];

  const ponta = PONTA_POR_LARGURA * TRACO[e.t].largura;
  const minimo = ponta + HASTE_MINIMA;
  const rumo = { x: (fim.x - verdadeiro.x) / comprimento, y: (fim.y - verdadeiro.y) / comprimento };
  // From a ball that lies on its player's rim, a short line would turn round to reach its end.
  const chega = (fim.x - inicio.x) * rumo.x + (fim.y - inicio.y) * rumo.y >= minimo;
  const alvo = chega ? fim : ao(inicio, rumo, minimo);
  const total = distancia(alvo, inicio);
  const u = { x: (alvo.x - inicio.x) / total, y: (alvo.y - inicio.y) / total };

  let [de, ate] = [0, total];
  for (const peca of passo) {
    const borda = bordaDe(peca, ecra);
    if (!borda) continue;
    const { x, y } = lugarDe(peca, passo, ecra);
    const aoLongo = (x - inicio.x) * u.x + (y - inicio.y) * u.y;
    const deLado = (x - inicio.x) * u.y - (y - inicio.y) * u.x;
    const meiaCorda = Math.sqrt(Math.max(0, borda ** 2 - deLado ** 2));
    // A ball at his feet lies on the rim itself.
    if (Math.hypot(aoLongo, deLado) < borda + 0.01) de = Math.max(de, aoLongo + meiaCorda);
    if (Math.hypot(aoLongo - total, deLado) < borda) ate = Math.min(ate, aoLongo - meiaCorda);
  }
  if (!ecra.pxPorUnidade) return [ao(inicio, u, entre(de, 0, Math.max(0, comprimento - ponta))), fim];
  return [ao(inicio, u, de), ao(inicio, u, Math.max(ate, de + minimo))];
}

/** The points through which a line is drawn. */
export function percursoAVista(e: Elemento, passo: readonly Elemento[], ecra: NoEcra): XY[] {
  if (e.t === 'arc' && ecra.f.view !== 'cima') return samplePoints(e).map(ecra.f.w2s);
  const [a, b] = linhaAVista(e, passo, ecra);
  return e.t === 'zone' ? [a, { x: b.x, y: a.y }, b, { x: a.x, y: b.y }, a] : [a, b];
}
