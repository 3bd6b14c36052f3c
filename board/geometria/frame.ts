import type { Eixo, ModDims, Ponto, Vista } from '@/catalogue/diagrama';
import { type Camera, makeCamera, naImagem, planeAt, ppmAt, toCam } from './camara';
import { entre, type PontoDoMundo, VB_H, VB_W, type XY } from './medidas';
import { type Elevation, isSideCut, medidasDe, type SafeBox, TEMPLATES, type TemplateId } from './templates';

/** Scene units per metre at which a standing piece is drawn at scale 1. */
export const FIG_UNIT = 57.8;
export const PLAN_S_MIN = 1.4;
export const PLAN_S_MAX = 420;
export const FOCAL_MIN = 0.6;
export const FOCAL_MAX = 7;
export const SCENE_K_MIN = 0.5;
export const SCENE_K_MAX = 9;

/** What zoom and pan change. The top view zooms by `plan.s`, the front views by the scene, the perspective by `focal`. */
export interface ViewState {
  /** Scene units per metre, the scene point of the world's origin, and whether the pitch is turned a quarter. */
  readonly plan: { s: number; ox: number; oy: number; rot: boolean };
  /** A scene point q shows in the viewBox at q × k + (tx, ty). */
  readonly scene: { k: number; tx: number; ty: number };
  readonly focal: number;
}

interface Enquadrado extends ViewState {
  readonly mod: ModDims;
  readonly template: TemplateId;
  readonly safe: SafeBox;
}

interface Projecao {
  /** World to scene. */
  w2s(p: PontoDoMundo): XY;
  /** Scene to world; what the view can't tell comes from `base`. */
  s2w(q: XY, base?: PontoDoMundo): Ponto;
  /** ViewBox units per metre. */
  ppm(): number;
  /** The world axes that a drag moves. */
  axes(): readonly Eixo[];
  pieceScale(p: PontoDoMundo): number;
}

/** The mapping between metres and the drawing; everything that the board draws or hits goes through it. */
export interface Frame extends Enquadrado, Projecao {
  readonly view: Vista;
  readonly elev?: Elevation;
  readonly camera?: Camera;
  /** ViewBox to scene. */
  toScene(v: XY): XY;
  /** Metres; 0 outside the top view. */
  gridStep(): number;
  /** The feet of the left and the right post, where the template offers them. */
  posts(): [XY, XY] | undefined;
}

const ORIGEM: Ponto = [0, 0, 0];
const SEM_ZOOM: ViewState = { plan: { s: 10, ox: 500, oy: 60, rot: false }, scene: { k: 1, tx: 0, ty: 0 }, focal: 1 };

function deCima({ plan: { s, ox, oy, rot }, scene }: ViewState): Projecao {
  return {
    w2s: ([x, y]) => ({ x: ox + (rot ? y : x) * s, y: oy + (rot ? x : y) * s }),
    s2w(q, [, , z = 0] = ORIGEM) {
      const [coluna, linha] = [(q.x - ox) / s, (q.y - oy) / s];
      return rot ? [linha, coluna, z] : [coluna, linha, z];
    },
    ppm: () => s * scene.k,
    axes: () => [0, 1],
    pieceScale: () => entre(s / 26, 0.42, 2.6),
  };
}

function deFrente({ scene, template }: Enquadrado, { fpm, groundY, centerX, sideX }: Elevation): Projecao {
  const corte = isSideCut(template);
  return {
    w2s: ([x, y, z = 0]) => ({ x: corte ? sideX + y * fpm : centerX + x * fpm, y: groundY - z * fpm }),
    s2w(q, [x, y] = ORIGEM) {
      const z = Math.max(0, (groundY - q.y) / fpm);
      return corte ? [x, (q.x - sideX) / fpm, z] : [(q.x - centerX) / fpm, y, z];
    },
    ppm: () => fpm * scene.k,
    axes: () => (corte ? [1, 2] : [0, 2]),
    pieceScale: () => fpm / FIG_UNIT,
  };
}

function emPerspetiva({ scene }: ViewState, camera: Camera): Projecao {
  return {
    w2s(p) {
      const visto = toCam(camera, p);
      return naImagem(camera, { ...visto, z: Math.max(0.5, visto.z) });
    },
    s2w: (q, [, , z = 0] = ORIGEM) => planeAt(camera, q.x, q.y, z),
    ppm: () => ppmAt(camera, Math.max(camera.horizon + 40, 480)) * scene.k,
    axes: () => [0, 1],
    pieceScale: (p) => entre((camera.f * Math.cos(camera.pit)) / Math.max(1, toCam(camera, p).z) / FIG_UNIT, 0.18, 4),
  };
}

function projecaoDe(enquadrado: Enquadrado): Projecao & Pick<Frame, 'elev' | 'camera'> {
  const modelo = TEMPLATES[enquadrado.template];
  if (modelo.view === 'cima') return deCima(enquadrado);
  if (modelo.view === 'frente') {
    const elev = modelo.elev(enquadrado.mod, enquadrado.safe);
    return { elev, ...deFrente(enquadrado, elev) };
  }
  const camera = makeCamera(enquadrado.mod, modelo.side, enquadrado.focal);
  return { camera, ...emPerspetiva(enquadrado, camera) };
}

/**
 * How far apart the grid's lines are, in metres, by how much the drawing spans with a margin of 200 units all round.
 */
function passoDaGrelha(s: number) {
  const extensao = (VB_W + 400) / s;
  if (extensao > 70) return 10;
  if (extensao > 26) return 5;
  return extensao > 10 ? 1 : 0.5;
}

export function createFrame({ mod, template, safe, plan, scene, focal }: Enquadrado): Frame {
  const enquadrado = { mod, template, safe, plan, scene, focal };
  const { view, posts } = TEMPLATES[template];
  const projecao = projecaoDe(enquadrado);
  return {
    ...enquadrado,
    ...projecao,
    view,
    toScene: (v) => ({ x: (v.x - scene.tx) / scene.k, y: (v.y - scene.ty) / scene.k }),
    gridStep: () => (view === 'cima' ? passoDaGrelha(plan.s) : 0),
    posts: () => (posts ? [projecao.w2s([-mod.gw / 2, 0]), projecao.w2s([mod.gw / 2, 0])] : undefined),
  };
}

/** The top view at the scale `s` that shows a ground point at the scene point `q`. */
export function planoCom(s: number, rot: boolean, [x, y]: PontoDoMundo, q: XY): ViewState {
  return { ...SEM_ZOOM, plan: { s, ox: q.x - (rot ? y : x) * s, oy: q.y - (rot ? x : y) * s, rot } };
}

export function fitView(mod: ModDims, template: TemplateId, safe: SafeBox): ViewState {
  const modelo = TEMPLATES[template];
  const { w, h, cx, cy } = medidasDe(safe);
  if (modelo.view === 'frente') return SEM_ZOOM;
  if (modelo.view === 'persp') {
    const k = Math.min(w / VB_W, h / VB_H);
    return { ...SEM_ZOOM, scene: { k, tx: cx - (VB_W * k) / 2, ty: cy - (VB_H * k) / 2 } };
  }
  const plan = modelo.plan(mod);
  const centro = { x: cx, y: cy };
  if (plan.rot) return planoCom(Math.min(w / (mod.L + 4), h / (mod.W + 4)), true, [0, mod.L / 2], centro);
  const s = Math.min(w / plan.xSpan, h / (plan.yTo - plan.yFrom));
  return planoCom(s, false, [0, (plan.yFrom + plan.yTo) / 2], centro);
}

/** The template as it first shows in that box. */
export const frameAjustado = (mod: ModDims, template: TemplateId, safe: SafeBox) =>
  createFrame({ mod, template, safe, ...fitView(mod, template, safe) });

/** `pivot` is a viewBox point, and stays in place; the perspective scales about its own centre instead. */
export function zoomAt(frame: Frame, factor: number, pivot: XY = { x: VB_W / 2, y: VB_H / 2 }): ViewState {
  const { plan, scene, focal } = frame;
  if (frame.view === 'persp') return { plan, scene, focal: entre(focal * factor, FOCAL_MIN, FOCAL_MAX) };
  const q = frame.toScene(pivot);
  if (frame.view === 'cima') return planoCom(entre(plan.s * factor, PLAN_S_MIN, PLAN_S_MAX), plan.rot, frame.s2w(q), q);
  const k = entre(scene.k * factor, SCENE_K_MIN, SCENE_K_MAX);
  return { plan, scene: { k, tx: pivot.x - q.x * k, ty: pivot.y - q.y * k }, focal };
}

/** By viewBox units. */
export function panBy({ view, plan, scene, focal }: Frame, dx: number, dy: number): ViewState {
  if (view === 'cima') return { plan: { ...plan, ox: plan.ox + dx, oy: plan.oy + dy }, scene, focal };
  return { plan, scene: { ...scene, tx: scene.tx + dx, ty: scene.ty + dy }, focal };
}
