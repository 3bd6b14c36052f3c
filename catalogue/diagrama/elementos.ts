import { arredondar, fmt } from './campo';
import { PECAS_DE_MATERIAL } from './deOrigem';

export const PECAS = [
  'gk',
  'ball',
  'att',
  'mate',
  'coach',
  'cone',
  'hurdle',
  'ladder',
  'ghost',
  'text',
  'angle',
  'post',
  'steps3',
  'minigoal',
  ...PECAS_DE_MATERIAL,
] as const;
export const LINHAS = ['move', 'drib', 'pass', 'shot', 'arc', 'zone'] as const;
export const POSICOES = ['def', 'med', 'ala', 'av'] as const;

export type TipoDePeca = (typeof PECAS)[number];
export type TipoDeLinha = (typeof LINHAS)[number];
export type Posicao = (typeof POSICOES)[number];
export type Ponto = readonly [x: number, y: number, z: number];

export const NOME_DA_POSICAO: Record<Posicao, string> = { def: 'Defesa', med: 'Médio', ala: 'Ala', av: 'Avançado' };
export const LETRA_DA_POSICAO: Record<Posicao, string> = { def: 'D', med: 'M', ala: 'AL', av: 'AV' };

/**
 * A piece, or a line when it has `x2`. In metres: `x` across the pitch from the centre of the goal, `y` out from the
 * goal line, `z` above the ground.
 */
export interface Elemento {
  id: number;
  /** A stored drawing may hold kinds that this version doesn't know; they are kept. */
  t: TipoDePeca | TipoDeLinha | (string & {});
  x: number;
  y: number;
  z: number;
  x2?: number;
  y2?: number;
  z2?: number;
  alturaDeclarada?: number;
  rot?: number;
  lbl?: string;
  pos?: Posicao;
}

/** What a rule on places needs of an element. */
type Colocado = Pick<Elemento, 'x' | 'y'> & Partial<Elemento>;

export const MIN_LINE = 1.2;
export const CONVENCAO_ALTURA = { fracao: 0.26, minimo: 1.2 } as const;
export const ALTURA_DECLARAVEL = { min: 0, max: 3, passo: 0.1 } as const;
export const TEXTO_DA_CONVENCAO =
  `Sem altura declarada, a parábola desenha-se a ${Math.round(CONVENCAO_ALTURA.fracao * 100)}\u00a0% da distância, ` +
  `no mínimo ${fmt(CONVENCAO_ALTURA.minimo)}\u00a0m — só para se ver. Não é uma medida.`;

const esta = (lista: readonly string[], t: string | undefined) => t !== undefined && lista.includes(t);
export const isPiece = (t: string): t is TipoDePeca => esta(PECAS, t);
export const isLine = (t: string): t is TipoDeLinha => esta(LINHAS, t);
export const isAerial = (t: string) => t === 'arc';
export const levaPosicao = (t: string) => t === 'mate' || t === 'att';
export const isPosicao = (pos: unknown): pos is Posicao => typeof pos === 'string' && esta(POSICOES, pos);

export const pointOf = (e: Colocado): Ponto => [e.x, e.y, e.z ?? 0];
export const endOf = (e: Colocado): Ponto => [e.x2 ?? e.x, e.y2 ?? e.y, e.z2 ?? 0];

/** 0 across the pitch, 1 out from the goal line, 2 up. */
export type Eixo = 0 | 1 | 2;
const PASSOS_POR_METRO = [4, 4, 10] as const;

export function snapAxis(eixo: Eixo, valor: number, snap: boolean) {
  const passos = PASSOS_POR_METRO[eixo];
  return arredondar(snap ? Math.round(valor * passos) / passos : valor);
}

export const snapPoint = ([x, y, z]: Ponto, snap: boolean): Ponto => [
  snapAxis(0, x, snap),
  snapAxis(1, y, snap),
  snapAxis(2, z, snap),
];

let proximo = 1;
export const nextId = () => proximo++;
/** To be called with the drawing's largest id plus one before the first new element joins an opened drawing. */
export const resetIds = (inicio = 1) => {
  proximo = inicio;
};

/** What the board itself writes on a new piece. */
export const ROTULO_INICIAL: Partial<Record<TipoDePeca, string>> = { text: 'nota', post: '1.º poste' };

export function makePiece(t: TipoDePeca, ponto: Ponto, snap = true, pos?: Posicao): Elemento {
  const [x, y, z] = snapPoint(ponto, snap);
  const lbl = ROTULO_INICIAL[t];
  return { id: nextId(), t, x, y, z, ...(pos && levaPosicao(t) && { pos }), ...(lbl && { lbl }) };
}

export function makeLine(t: TipoDeLinha, a: Ponto, b: Ponto, snap = true): Elemento | null {
  // Far from the centre, rounding makes a line of exactly the shortest length a hair shorter.
  if (Math.hypot(b[0] - a[0], b[1] - a[1], b[2] - a[2]) < MIN_LINE - 1e-9) return null;
  const [x, y, z] = snapPoint(a, snap);
  const [x2, y2, z2] = snapPoint(b, snap);
  return { id: nextId(), t, x, y, z, x2, y2, z2 };
}

const INICIO = ['x', 'y', 'z'] as const;
const FIM = ['x2', 'y2', 'z2'] as const;

/** Measured from the element as it was when the drag began, so that many small moves don't add up their rounding. */
export function moveElement(
  elemento: Elemento,
  frame: { axes: () => readonly Eixo[] },
  de: Ponto,
  ate: Ponto,
  noInicio: Elemento,
  snap: boolean,
): Elemento {
  const movido = { ...elemento };
  for (const k of frame.axes()) {
    const delta = ate[k] - de[k];
    movido[INICIO[k]] = snapAxis(k, pointOf(noInicio)[k] + delta, snap);
    if (noInicio.x2 !== undefined) movido[FIM[k]] = snapAxis(k, endOf(noInicio)[k] + delta, snap);
  }
  if (movido.z < 0) movido.z = 0;
  if (movido.z2 !== undefined && movido.z2 < 0) movido.z2 = 0;
  return movido;
}

export const findAt = <E extends { id: number }>(elementos: readonly E[], id: number | null | undefined) =>
  id == null ? undefined : elementos.find((e) => e.id === id);

/** A disc takes labels of so many letters. */
const LETRAS_NO_DISCO = 3;
export const temLetrasNoDisco = (t: string) => levaPosicao(t) || t === 'joker';
export const cabeNoDisco = (lbl: string) => lbl.length <= LETRAS_NO_DISCO;

export function rotuloDe(e: Pick<Elemento, 't' | 'lbl' | 'pos'>): string | undefined {
  if (e.lbl) return e.lbl;
  return levaPosicao(e.t) && e.pos ? LETRA_DA_POSICAO[e.pos] : undefined;
}

export const alturaPorConvencao = (a: Ponto, b: Ponto) =>
  Math.max(CONVENCAO_ALTURA.minimo, CONVENCAO_ALTURA.fracao * Math.hypot(b[0] - a[0], b[1] - a[1]));

export function alturaDoDesenho(e: Colocado & { t: string }) {
  if (!isAerial(e.t)) return 0;
  return e.alturaDeclarada ?? alturaPorConvencao(pointOf(e), endOf(e));
}

export function fraseDaAltura(e: Pick<Elemento, 't' | 'alturaDeclarada'>): string | undefined {
  if (!isAerial(e.t)) return undefined;
  return e.alturaDeclarada === undefined ? 'altura não declarada' : `sobe a ${fmt(e.alturaDeclarada)} m`;
}

/** The points of a drawn line: its two ends, or a parabola for a ball in the air. */
export function samplePoints(e: Colocado & { t: string }, n = 28): Ponto[] {
  const a = pointOf(e);
  const b = endOf(e);
  const h = alturaDoDesenho(e);
  const segmentos = h === 0 ? 1 : n;
  return Array.from({ length: segmentos + 1 }, (_, i) => {
    const t = i / segmentos;
    const entre = (k: Eixo) => a[k] + (b[k] - a[k]) * t;
    return [entre(0), entre(1), entre(2) + 4 * h * t * (1 - t)];
  });
}
