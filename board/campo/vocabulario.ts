import type { ModDims, Passo } from '@/catalogue/diagrama';
import type { Frame } from '../geometria/frame';
import { entre, type PontoDoMundo, type XY } from '../geometria/medidas';
import type { Lado, SafeBox } from '../geometria/templates';
import { caminho, type Primitiva, type Texto, type Traco } from '../pecas/primitiva';

export const CAMPO = { linha: '#EAF3EC', baliza: '#F4F7F2', dourado: '#E6C57C' } as const;
export const REDE = 'url(#oq-net)';
export const CONTORNO = { stroke: 'rgba(6,18,11,.6)', sw: 3 } as const;
export const LADOS = [-1, 1] as const;

export interface Rotulo extends Texto {
  x: number;
  /** Where it goes first when another label is in its place. */
  foge?: XY;
  /** A step of a scale: left out rather than moved. */
  dispensavel?: true;
  /** The ground that it names: left out rather than moved off it. */
  nomeia?: SafeBox;
}

/** A marking; labels keep clear of the boxes that it `ocupa`. */
export type Marca = Rotulo | (Exclude<Primitiva, Texto> & { ocupa?: SafeBox[] });

export const ACIMA: XY = { x: 0, y: -1 };
export const ABAIXO: XY = { x: 0, y: 1 };

/** The ball's place on the ground. */
export type Bola = readonly [x: number, y: number];

export function bolaDoPasso(passo: Passo): Bola | undefined {
  const bola = passo.find((e) => e.t === 'ball');
  return bola && [bola.x, bola.y];
}

export const traco = (d: string, estilo: Traco) => ({ k: 'linha', d, fill: 'none', ...estilo }) as const;

export const mancha = (d: string, fill: string, op?: number): Marca => ({ k: 'linha', d, fill, op });

/** A line painted on the grass. */
export const cal = (d: string, sw: number, estilo?: Traco) =>
  traco(d, { stroke: CAMPO.linha, sw, op: 0.85, ...estilo });

export const guia = (d: string, estilo?: Traco) =>
  traco(d, { stroke: CAMPO.dourado, sw: 1.6, dash: '7 7', op: 0.55, ...estilo });

export const segmento = (x0: number, y0: number, x1: number, y1: number) =>
  caminho([
    { x: x0, y: y0 },
    { x: x1, y: y1 },
  ]);

export const noMundo = (f: Frame, pontos: readonly PontoDoMundo[], fechado = false) =>
  caminho(pontos.map(f.w2s), fechado);

export function rotulo(txt: string, { x, y }: XY, estilo?: Partial<Rotulo>): Rotulo {
  return { k: 'texto', x, y, txt, tam: 13, peso: 700, fill: CAMPO.dourado, op: 0.85, anchor: 'middle', ...estilo };
}

/** The smallest box around some points, for what a marking `ocupa`. */
export function caixaDe(pontos: readonly XY[]): SafeBox {
  const [xs, ys] = [pontos.map(({ x }) => x), pontos.map(({ y }) => y)];
  return { x0: Math.min(...xs), y0: Math.min(...ys), x1: Math.max(...xs), y1: Math.max(...ys) };
}

/** A corner flag that flies from the top of its pole by `largura`, to the left when that is negative. */
export const bandeira = (topo: XY, largura: number, meiaAltura: number, op?: number) =>
  mancha(
    caminho([topo, { x: topo.x + largura, y: topo.y + meiaAltura }, { x: topo.x, y: topo.y + 2 * meiaAltura }], true),
    CAMPO.dourado,
    op,
  );

/** The real 12 cm of a pitch line, within what stays visible and slim. */
export const larguraLinha = (f: Frame) => entre((f.ppm() * 0.12) / f.scene.k, 1.6, 3.4);

/** n + 1 values from 0 to 1. */
const fracoes = (n: number) => Array.from({ length: n + 1 }, (_, i) => i / n);

/** Angle 0 points out into the pitch, π/2 towards +x. */
export const arco = (cx: number, cy: number, r: number, de: number, ate: number, n = 26): PontoDoMundo[] =>
  fracoes(n).map((t) => [cx + r * Math.sin(de + (ate - de) * t), cy + r * Math.cos(de + (ate - de) * t)]);

/** The corners of a box that stands on the goal line, from its left foot round to its right one. */
export const area = (largura: number, fundo: number): PontoDoMundo[] => [
  [-largura / 2, 0],
  [-largura / 2, fundo],
  [largura / 2, fundo],
  [largura / 2, 0],
];

/** The part of the circle about the penalty spot that lies outside the area. */
export function meiaLua({ paD, spot, arc }: ModDims) {
  const a = Math.acos(entre((paD - spot) / arc, -1, 1));
  return arco(0, spot, arc, -a, a);
}

export const arcoDoCanto = ({ W, corner }: ModDims, lado: number, n: number) =>
  arco((lado * W) / 2, 0, corner, 0, (-lado * Math.PI) / 2, n);

export function ladoDaBola({ gw }: ModDims, bola: Bola | undefined): Lado {
  if (!bola) return 0;
  const diferenca = Math.hypot(bola[0] + gw / 2, bola[1]) - Math.hypot(bola[0] - gw / 2, bola[1]);
  if (Math.abs(diferenca) < 0.25) return 0;
  return diferenca < 0 ? -1 : 1;
}

/** The first post is the one on the side of the ball, or of the corner that is taken. */
export function nomesDosPostes(lado: number): [esquerdo: string, direito: string] {
  if (lado === 0) return ['poste', 'poste'];
  return lado < 0 ? ['1.º poste', '2.º poste'] : ['2.º poste', '1.º poste'];
}

/** How high a corner kick rises above the straight line at mid-flight, for each metre that it travels. */
export const BOJO = { primeiroPoste: 0.234, penalti: 0.253, segundoPoste: 0.201 } as const;

export function voo(de: Required<PontoDoMundo>, ate: Required<PontoDoMundo>, bojo: number, n: number): PontoDoMundo[] {
  const altura = bojo * Math.hypot(ate[0] - de[0], ate[1] - de[1]);
  return fracoes(n).map((t) => {
    const noEixo = (i: 0 | 1 | 2) => de[i] + (ate[i] - de[i]) * t;
    return [noEixo(0), noEixo(1), noEixo(2) + 4 * altura * t * (1 - t)];
  });
}
