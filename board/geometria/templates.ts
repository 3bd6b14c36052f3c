import type { ModDims, Vista } from '@/catalogue/diagrama';

/** The part of the viewBox into which a template is fitted. */
export interface SafeBox {
  x0: number;
  y0: number;
  x1: number;
  y1: number;
}

/** What a top template shows, in metres; `rot` is the whole pitch with its length across the drawing. */
export type PlanSpec = { rot: true } | { rot: false; xSpan: number; yFrom: number; yTo: number };

export interface Elevation {
  /** ViewBox units per metre. */
  fpm: number;
  groundY: number;
  /** The column of x = 0. */
  centerX: number;
  /** The column of the goal line in the side cut. */
  sideX: number;
  /** The metres of height that are fitted into the box, for a view whose ground lies at its foot. */
  alto?: number;
}

/** -1 is the left, 1 the right, 0 both or neither. */
export type Lado = -1 | 0 | 1;

type Enquadramento =
  | { view: 'cima'; plan: (mod: ModDims) => PlanSpec }
  | { view: 'frente'; elev: (mod: ModDims, safe: SafeBox) => Elevation }
  | { view: 'persp'; side: -1 | 1 };

export const medidasDe = ({ x0, y0, x1, y1 }: SafeBox) => ({
  w: x1 - x0,
  h: y1 - y0,
  cx: (x0 + x1) / 2,
  cy: (y0 + y1) / 2,
});

/** A box too small for a framing's fixed borders must not turn the picture inside out. */
const escalaQueCabe = (naLargura: number, naAltura: number) => Math.max(1, Math.min(naLargura, naAltura));

function goalElev({ gw, gh }: ModDims, safe: SafeBox): Elevation {
  const { w, h, cx } = medidasDe(safe);
  const fpm = escalaQueCabe((0.8 * w) / gw, (0.62 * h) / gh);
  return { fpm, groundY: safe.y0 + (h + gh * fpm) / 2 - 0.06 * h, centerX: cx, sideX: cx };
}

const ALTO_DO_CANTO = 11;
const ALTO_DO_CORTE = 6;

const cornerElev =
  (lado: Lado) =>
  ({ W, gw }: ModDims, safe: SafeBox): Elevation => {
    const { w, h, cx } = medidasDe(safe);
    const lo = -(lado <= 0 ? W : gw) / 2 - 2;
    const hi = (lado >= 0 ? W : gw) / 2 + 2;
    const fpm = escalaQueCabe((w - 40) / (hi - lo), (h - 70) / ALTO_DO_CANTO);
    return { fpm, groundY: safe.y1 - 42, centerX: cx - ((lo + hi) / 2) * fpm, sideX: cx, alto: ALTO_DO_CANTO };
  };

function sideElev({ paD }: ModDims, safe: SafeBox): Elevation {
  const { w, h, cx } = medidasDe(safe);
  const fpm = escalaQueCabe((w - 120) / paD, (h - 90) / ALTO_DO_CORTE);
  return { fpm, groundY: safe.y1 - 46, centerX: cx, sideX: safe.x0 + 80, alto: ALTO_DO_CORTE };
}

const faixa = (xSpan: number, yFrom: number, yTo: number): PlanSpec => ({ rot: false, xSpan, yFrom, yTo });

function template<Id extends string>(id: Id, label: string, posts: boolean, enquadramento: Enquadramento) {
  return { id, label, posts, ...enquadramento };
}
const deCima = <Id extends string>(id: Id, label: string, plan: (mod: ModDims) => PlanSpec, posts = true) =>
  template(id, label, posts, { view: 'cima', plan });
const deFrente = <Id extends string>(id: Id, label: string, elev: typeof goalElev) =>
  template(id, label, false, { view: 'frente', elev });

/** In the order of the chooser. */
export const TEMPLATES = {
  area: deCima('area', 'Grande área', (m) => faixa(m.paW + 6, -m.gd - 1.5, m.paD + 3.5)),
  angulo: deCima('angulo', 'Ângulos', (m) => faixa(m.paW + 6, -m.gd - 1.5, 2 * m.paD + 1)),
  canto: deCima('canto', 'Cantos', (m) => faixa(m.W + 3, -m.gd - 1.5, m.paD + 3)),
  meio: deCima('meio', 'Meio-campo', (m) => faixa(m.W + 4, -3, m.L / 2 + 2)),
  inteiro: deCima('inteiro', 'Campo inteiro', () => ({ rot: true })),
  quadrado: deCima('quadrado', 'Quadrado de trabalho', () => faixa(20, -1, 13), false),
  baliza: deFrente('baliza', 'Baliza · zonas', goalElev),
  alturas: deFrente('alturas', 'Baliza · alturas', goalElev),
  cantoFE: deFrente('cantoFE', 'Canto esq. · trajetórias', cornerElev(-1)),
  cantoFD: deFrente('cantoFD', 'Canto dir. · trajetórias', cornerElev(1)),
  cantoF: deFrente('cantoF', 'Cantos · vista larga', cornerElev(0)),
  perfil: deFrente('perfil', 'Corte lateral', sideElev),
  perspE: template('perspE', 'Canto esquerdo', true, { view: 'persp', side: -1 }),
  perspD: template('perspD', 'Canto direito', true, { view: 'persp', side: 1 }),
};

export type TemplateId = keyof typeof TEMPLATES;
export type Template = (typeof TEMPLATES)[TemplateId];

export const VIEWS: readonly { id: Vista; label: string }[] = [
  { id: 'cima', label: 'De cima' },
  { id: 'frente', label: 'De frente' },
  { id: 'persp', label: 'Perspetiva' },
];

export const templatesOfView = (view: Vista): Template[] => Object.values(TEMPLATES).filter((t) => t.view === view);

export const isSideCut = (id: string) => id === 'perfil';

const isTemplate = (id: string): id is TemplateId => Object.hasOwn(TEMPLATES, id);

/** A stored drawing may name a template that this version doesn't know: it shows in the first one of its view. */
export const templateAMostrar = (id: string, view: Vista): TemplateId =>
  isTemplate(id) ? id : (templatesOfView(view)[0]?.id ?? 'area');
