import { type Elemento, isLine, isPiece, type Passo, pointOf } from '@/catalogue/diagrama';
import { TRACO } from '../ferramentas/notacao';
import type { Frame } from '../geometria/frame';
import type { XY } from '../geometria/medidas';
import { finuraDe } from '../geometria/noEcra';
import type { TemplateId } from '../geometria/templates';
import { coneDeAngulo } from '../pecas/coneDeAngulo';
import { C } from '../pecas/cores';
import { emCadaLugar, emPoucasFormas } from '../pecas/emPoucasFormas';
import { forma, REDONDO, risco } from '../pecas/formas';
import { percursoAVista } from '../pecas/linhaAVista';
import { percursoDoTraco } from '../pecas/percursoDoTraco';
import { caminho, type Primitiva } from '../pecas/primitiva';
import { simbolo } from '../pecas/simbolo';
import { fundo } from './fundo';
import { marcacoes } from './marcacoes';

function linha(e: Elemento, passo: Passo, f: Frame): Primitiva[] {
  if (!isLine(e.t) || e.t === 'zone') return [];
  const { cor, largura, tracejado } = TRACO[e.t];
  const percurso = percursoDoTraco(percursoAVista(e, passo, { f }), { ...TRACO[e.t], finura: finuraDe(f) });
  if (!percurso) return [];
  const haste = risco(percurso.d, cor, largura, { dash: tracejado, ...REDONDO });
  return percurso.ponta ? [haste, forma(`M${percurso.ponta}Z`, cor)] : [haste];
}

/** What lies on the ground, or shows how high a piece is above it. */
function noChao(e: Elemento, passo: Passo, f: Frame): Primitiva[] {
  if (e.t === 'angle') return coneDeAngulo(e.x, e.y, { f });
  if (e.t === 'zone') {
    const { fundo = 'none', cor, largura } = TRACO.zone;
    return [forma(caminho(percursoAVista(e, passo, { f })), fundo, { stroke: cor, sw: largura * finuraDe(f) })];
  }
  if (!isPiece(e.t) || !e.z || f.view === 'cima') return [];
  return [risco(caminho([f.w2s(pointOf(e)), f.w2s([e.x, e.y])]), C.linha, 1.4, { op: 0.5 })];
}

/** Shapes that are placed together. */
interface Camada {
  transform?: string;
  ps: readonly Primitiva[];
}

/** The pieces of one size and turn, whichever they are, lie in one layer. */
function pecas(passo: Passo, f: Frame): Camada[] {
  const camadas = new Map<string, Map<readonly Primitiva[], XY[]>>();
  for (const e of passo) {
    if (!isPiece(e.t)) continue;
    const ponto = pointOf(e);
    const natural = f.pieceScale(ponto);
    // In perspective hardly two pieces are equally far away: their scales are rounded, so that more of them share a
    // layer.
    const escala = f.camera ? Math.ceil(natural * 10) / 10 : natural;
    const rot = f.view === 'cima' ? (e.rot ?? 0) : 0;
    const transform = `rotate(${rot}) scale(${escala})`;
    const camada = camadas.get(transform) ?? new Map<readonly Primitiva[], XY[]>();
    camadas.set(transform, camada);
    const figura = simbolo(e.t, f.view !== 'cima');
    const lugares = camada.get(figura) ?? [];
    camada.set(figura, lugares);
    const { x, y } = f.w2s(ponto);
    const [cos, sen] = [Math.cos((rot * Math.PI) / 180) / escala, Math.sin((rot * Math.PI) / 180) / escala];
    lugares.push({ x: x * cos + y * sen, y: y * cos - x * sen });
  }
  return [...camadas].map(([transform, figuras]) => ({
    transform,
    ps: [...figuras].flatMap(([figura, lugares]) => emCadaLugar(figura, lugares)),
  }));
}

const campos = new Map<TemplateId, { medidas: string; ps: readonly Primitiva[] }>();

/** The empty pitch of a template, drawn anew only when its measures change: a sheet that opens again finds it. */
function campoVazio(f: Frame, ladoCanto: number): readonly Primitiva[] {
  const medidas = JSON.stringify([f.mod, ladoCanto]);
  const sabido = campos.get(f.template);
  if (sabido?.medidas === medidas) return sabido.ps;
  const ps = emPoucasFormas([...fundo(f), ...marcacoes(f, { ladoCanto })]);
  campos.set(f.template, { medidas, ps });
  return ps;
}

/**
 * One step as a template would show it, for a picture in which no letter can be read. A sheet shows a dozen of these, of up
 * to forty pieces: what looks the same is one shape.
 */
export function emMiniatura(f: Frame, passo: Passo, ladoCanto: number): Camada[] {
  return [
    { ps: campoVazio(f, ladoCanto) },
    { ps: emPoucasFormas(passo.flatMap((e) => noChao(e, passo, f))) },
    ...pecas(passo, f),
    { transform: `scale(${finuraDe(f)})`, ps: emPoucasFormas(passo.flatMap((e) => linha(e, passo, f))) },
  ].filter(({ ps }) => ps.length > 0);
}
