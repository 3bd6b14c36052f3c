import type { ModDims, Ponto } from '@/catalogue/diagrama';
import { entre, type PontoDoMundo, VB_H, VB_W, type XY } from './medidas';

/** Stands high behind one corner, aimed so that the corner, the goal and the penalty area fill the picture. */
export interface Camera {
  /** The eye. */
  readonly C: Ponto;
  /** The focal length, in viewBox units. */
  readonly f: number;
  /** Radians; negative looks down. */
  readonly pit: number;
  readonly side: -1 | 1;
  /** Forward, right and up. */
  readonly F: Ponto;
  readonly R: Ponto;
  readonly U: Ponto;
  /** The row of the picture on which the horizon lies. */
  readonly horizon: number;
}

interface NaCamara {
  x: number;
  y: number;
  /** The depth in front of the eye. */
  z: number;
}

export const NEAR = 0.45;

const pontosDeMira = ({ W, paW, paD, gw, gh, gaW, gaD, spot }: ModDims, side: number): Ponto[] => [
  [(side * W) / 2, 0, 0],
  [0, spot, 0],
  ...[-0.5, 0.5].flatMap((metade): Ponto[] => [
    [metade * paW, paD, 0],
    [metade * paW, 0, 0],
    [metade * gw, 0, gh],
    [metade * gaW, gaD, 0],
  ]),
];

function leque(angulos: number[]) {
  const [min, max] = [Math.min(...angulos), Math.max(...angulos)];
  return { meio: (min + max) / 2, abertura: max - min };
}

const focalQueAbarca = (lado: number, abertura: number) => lado / 2 / Math.tan(Math.max(0.18, abertura / 2));

export function makeCamera(mod: ModDims, side: -1 | 1, zoom = 1): Camera {
  const C: Ponto = [side * (mod.W / 2 + 0.15 * mod.W), -0.26 * mod.W, 0.235 * mod.W];
  const miras = pontosDeMira(mod, side).map(([x, y, z]) => {
    const [dx, dy] = [x - C[0], y - C[1]];
    return { dx, dy, dz: z - C[2], distancia: Math.hypot(dx, dy) || 1 };
  });
  const rumoMedio = Math.atan2(
    miras.reduce((soma, m) => soma + m.dy / m.distancia, 0),
    miras.reduce((soma, m) => soma + m.dx / m.distancia, 0),
  );
  const desvios = miras.map((m) => Math.atan2(m.dy, m.dx) - rumoMedio);
  const rumos = leque(desvios.map((a) => Math.atan2(Math.sin(a), Math.cos(a))));
  const elevacoes = leque(miras.map((m) => Math.atan2(m.dz, m.distancia)));

  const yaw = rumoMedio + rumos.meio;
  const pit = elevacoes.meio;
  const f =
    Math.min(focalQueAbarca(VB_W, 1.1 * rumos.abertura), focalQueAbarca(VB_H, 1.12 * elevacoes.abertura)) * zoom;
  const [c, s, cp, sp] = [Math.cos(yaw), Math.sin(yaw), Math.cos(pit), Math.sin(pit)];
  return {
    C,
    f,
    pit,
    side,
    F: [cp * c, cp * s, sp],
    R: [s, -c, 0],
    U: [-c * sp, -s * sp, cp],
    horizon: VB_H / 2 + f * Math.tan(pit),
  };
}

export function toCam({ C, R, U, F }: Camera, [x, y, z = 0]: PontoDoMundo): NaCamara {
  const aoLongoDe = (eixo: Ponto) => (x - C[0]) * eixo[0] + (y - C[1]) * eixo[1] + (z - C[2]) * eixo[2];
  return { x: aoLongoDe(R), y: aoLongoDe(U), z: aoLongoDe(F) };
}

export const naImagem = ({ f }: Camera, { x, y, z }: NaCamara): XY => ({
  x: VB_W / 2 + (f * x) / z,
  y: VB_H / 2 - (f * y) / z,
});

/** Meaningless for a point behind the eye: callers test the depth first. */
export const project = (camera: Camera, p: PontoDoMundo) => naImagem(camera, toCam(camera, p));

function ateAoPlanoProximo(p: NaCamara, outro: NaCamara): NaCamara {
  if (p.z >= NEAR) return p;
  const t = (NEAR - p.z) / (outro.z - p.z);
  return { x: p.x + (outro.x - p.x) * t, y: p.y + (outro.y - p.y) * t, z: NEAR };
}

/** The part of a segment that lies in front of the camera, in the picture. */
export function clipSegment(camera: Camera, a: PontoDoMundo, b: PontoDoMundo): [XY, XY] | undefined {
  const [p, q] = [toCam(camera, a), toCam(camera, b)];
  if (p.z < NEAR && q.z < NEAR) return undefined;
  return [naImagem(camera, ateAoPlanoProximo(p, q)), naImagem(camera, ateAoPlanoProximo(q, p))];
}

/** The point of a horizontal plane that the picture shows there; the sky reads as far away. */
export function planeAt({ C, F, R, U, f, pit, horizon }: Camera, sx: number, sy: number, height = 0): Ponto {
  const olho = Math.max(0.5, C[2] - height);
  const d = (f * olho) / (Math.cos(pit) * Math.max(4, sy - horizon));
  const x = ((sx - VB_W / 2) * d) / f;
  const y = -olho / Math.cos(pit) - Math.tan(pit) * d;
  const noEixo = (i: 0 | 1) => C[i] + d * F[i] + x * R[i] + y * U[i];
  return [noEixo(0), noEixo(1), height];
}

/** ViewBox units per metre of ground at a row of the picture. */
export const ppmAt = ({ C, pit, horizon }: Camera, sy: number) =>
  entre((Math.cos(pit) ** 2 * (sy - horizon)) / C[2], 6, 600);
