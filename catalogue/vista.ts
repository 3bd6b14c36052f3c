/*
 * Turns a diagram, measured in metres, into primitives in picture units. `enquadrar` is called
 * first: it fixes one frame for the whole diagram, and the same `Quadro` must go to `relvado` for
 * the grass and to `figurasDe` for each step, or pieces and pitch would not line up. `figurasDe`
 * orders a step's elements by layer and hands each to `figuraDe`, which builds an area, an arrow
 * or a symbol. Arrows pass through `pontas`, which moves their ends, then through `pontosDaLinha`,
 * which bends them, and `seta`, which draws shaft and head.
 */
import { type ModDims, modDims } from './campo';
import type { Diagrama, Passo } from './diagrama';
import { type Elemento, rotuloDe, samplePoints } from './elementos';
import { caminho, type PontoDoDesenho, type Primitiva } from './primitivas';
import { ESTILO_DA_LINHA, type EstiloDeLinha, OURO, simbolo, temSimbolo } from './simbolos';

/** The width of every picture, in units of which a phone's screen has about as many as points. */
export const LARGURA = 400;
/**
 * In the same units as `LARGURA`; a tall stretch of pitch is scaled down until it fits.
 */
const ALTURA_MAXIMA = 520;
/**
 * At this many units per metre a piece is drawn at its own size, with `escala` 1.
 */
const UNIDADES_DO_SIMBOLO = 26;
/** Where a metre takes few units, pieces stay this large, so that their letters can be read on a phone. */
const MENOR_ESCALA = 0.7;

const BRANCO = '#EAF3EC';
export const RELVA = { escura: '#0a3019', clara: '#0f3d22' } as const;

/**
 * In metres: x runs from the pitch's long axis to both sides, y from the near goal line into the
 * field. Behind that line y is negative.
 */
interface Trecho {
  x0: number;
  y0: number;
  x1: number;
  y1: number;
}

/** The stretch of pitch that a picture shows: its upper left corner and how many units a metre takes. */
export interface Quadro {
  /**
   * `x0` and `y0` are in metres, `altura` in units. `escala` is separate from `s`, because it
   * sizes the pieces and has a lower limit.
   */
  x0: number;
  y0: number;
  s: number;
  altura: number;
  escala: number;
}

/** What a template always shows; a drawing that reaches further widens it. */
function trechoDo(template: string, d: ModDims): Trecho {
  // Leaves room behind the goal line for the depth of the goal and 0.8 m more.
  const fundo = -d.gd - 0.8;
  switch (template) {
    case 'quadrado':
      return { x0: -9, y0: -0.2, x1: 9, y1: 10.4 };
    case 'meio':
      return { x0: -d.paW / 2, y0: fundo, x1: d.paW / 2, y1: 2 * d.paD };
    case 'inteiro':
      return { x0: -d.W / 2 - 1, y0: fundo, x1: d.W / 2 + 1, y1: d.L - fundo };
    default:
      return { x0: -d.gaW / 2 - 2, y0: fundo, x1: d.gaW / 2 + 2, y1: d.spot + 1 };
  }
}

/**
 * Metres kept free around each element's points, so that a piece at the edge is not cut off.
 */
const MARGEM = 1.6;

/** One frame for all steps, so that the pitch stands still while the pieces move. */
export function enquadrar(diagrama: Diagrama): Quadro {
  // `trechoDo` builds a new object for each call, so it can be widened in place.
  const t = trechoDo(diagrama.template, dimensoesDe(diagrama));
  for (const e of diagrama.steps.flat())
    for (const [x, y] of [
      [e.x, e.y],
      [e.x2 ?? e.x, e.y2 ?? e.y],
    ] as const) {
      t.x0 = Math.min(t.x0, x - MARGEM);
      t.x1 = Math.max(t.x1, x + MARGEM);
      t.y0 = Math.min(t.y0, y - MARGEM);
      t.y1 = Math.max(t.y1, y + MARGEM);
    }
  // The tighter side decides. The bare 'quadrado' is 18 by 10.6 m: 400 / 18 = 22.2 and 520 / 10.6
  // = 49, so `s` is 22.2, `altura` about 236 and `escala` 22.2 / 26 = 0.85. Where the height
  // decides, the width has room to spare, and `x0` is set so that the stretch stays centred.
  const s = Math.min(LARGURA / (t.x1 - t.x0), ALTURA_MAXIMA / (t.y1 - t.y0));
  return {
    x0: (t.x0 + t.x1 - LARGURA / s) / 2,
    y0: t.y0,
    s,
    altura: (t.y1 - t.y0) * s,
    escala: Math.max(MENOR_ESCALA, s / UNIDADES_DO_SIMBOLO),
  };
}

/**
 * `field` may hold measures for several values of `mod`; just those for the diagram's own are
 * passed on, or undefined.
 */
export const dimensoesDe = (diagrama: Diagrama) => modDims(diagrama.mod, diagrama.field?.[diagrama.mod]);

const noQuadro = (q: Quadro, x: number, y: number): PontoDoDesenho => ({ x: (x - q.x0) * q.s, y: (y - q.y0) * q.s });

/** The grass and the lines on it. */
export function relvado(diagrama: Diagrama, q: Quadro): Primitiva[] {
  const d = dimensoesDe(diagrama);
  const em = (x: number, y: number) => noQuadro(q, x, y);
  // 12 cm wide to scale, but at least 1.2 units, so that lines don't vanish on a whole pitch.
  const sw = Math.max(1.2, 0.12 * q.s);
  const linha = (fechada: boolean, ...pontos: [x: number, y: number][]) => ({
    k: 'linha' as const,
    d: caminho(
      pontos.map(([x, y]) => em(x, y)),
      fechada,
    ),
    stroke: BRANCO,
    sw,
    op: 0.7,
  });
  const fundo: Primitiva = { k: 'rect', x: 0, y: 0, w: LARGURA, h: q.altura, fill: RELVA.clara };
  // This template has no pitch markings, only a dashed area of 12 by 8 m, so the rest is skipped.
  if (diagrama.template === 'quadrado')
    return [fundo, { ...linha(true, [-6, 1], [6, 1], [6, 9], [-6, 9]), dash: '8 6', op: 0.55 }];

  // Angle 0 points along growing y, and a quarter turn more along growing x. The 25 points make 24
  // straight pieces, with both ends included.
  const arco = (cx: number, cy: number, r: number, de: number, ate: number) =>
    linha(
      false,
      ...Array.from({ length: 25 }, (_, i): [number, number] => {
        const angulo = de + ((ate - de) * i) / 24;
        return [cx + r * Math.sin(angulo), cy + r * Math.cos(angulo)];
      }),
    );
  // Ten stripes across the pitch, each a tenth of its length, beginning with a dark one.
  const faixas = Array.from({ length: 10 }, (_, i): Primitiva => {
    const { x, y } = em(-d.W / 2, (i * d.L) / 10);
    return { k: 'rect', x, y, w: d.W * q.s, h: (d.L / 10) * q.s, fill: i % 2 ? RELVA.clara : RELVA.escura };
  });
  const marca = (y: number): Primitiva => ({ k: 'circulo', cx: em(0, y).x, cy: em(0, y).y, r: 2, fill: BRANCO });

  /** `s` is 1 for the near end and -1 for the far one. */
  const topo = (origem: number, s: 1 | -1): Primitiva[] => {
    // Counts metres inwards from this end's goal line. Negative ones lie behind it: for the far
    // end, `y(-d.gd)` is `d.L + d.gd`.
    const y = (metros: number) => origem + s * metros;
    const area = (largura: number, profundidade: number) =>
      linha(
        false,
        [-largura / 2, y(0)],
        [-largura / 2, y(profundidade)],
        [largura / 2, y(profundidade)],
        [largura / 2, y(0)],
      );
    // Half the angle of the arc that sticks out of the penalty area, from where it crosses the
    // front line. With `paD` 16.5, `spot` 11 and `arc` 9.15 it is acos(5.5 / 9.15), about 53
    // degrees. `arc` must not be smaller than the distance to that line, or the result is NaN.
    const abertura = Math.acos((d.paD - d.spot) / d.arc);
    // The direction into the field, seen from this goal.
    const frente = s === 1 ? 0 : Math.PI;
    // The sign turns the quarter circles round at the far end, so that they stay inside the field
    // there too.
    const quarto = (s * Math.PI) / 2;
    const boca = [
      [-d.gw / 2, y(0)],
      [d.gw / 2, y(0)],
      [d.gw / 2, y(-d.gd)],
      [-d.gw / 2, y(-d.gd)],
    ] as [number, number][];
    return [
      area(d.paW, d.paD),
      area(d.gaW, d.gaD),
      marca(y(d.spot)),
      arco(0, y(d.spot), d.arc, frente - abertura, frente + abertura),
      arco(-d.W / 2, y(0), d.corner, frente, frente + quarto),
      arco(d.W / 2, y(0), d.corner, frente - quarto, frente),
      { ...linha(true, ...boca), fill: 'rgba(255,255,255,.16)', sw: sw * 1.6, op: 1 },
    ];
  };
  return [
    { ...fundo, fill: RELVA.escura },
    ...faixas,
    linha(true, [-d.W / 2, 0], [d.W / 2, 0], [d.W / 2, d.L], [-d.W / 2, d.L]),
    linha(false, [-d.W / 2, d.L / 2], [d.W / 2, d.L / 2]),
    arco(0, d.L / 2, d.circ, 0, 2 * Math.PI),
    marca(d.L / 2),
    ...topo(0, 1),
    ...topo(d.L, -1),
  ];
}

/** A thing on the pitch: shapes around their own point, and where that point is. Lines are placed already. */
export interface Figura {
  /**
   * The element's id, the same in each step in which the element has it.
   */
  id: number;
  x: number;
  y: number;
  escala: number;
  rot: number;
  ps: Primitiva[];
}

/**
 * How far a wave swings to each side, in units.
 */
const ONDA = 4;
/**
 * Length of an arrow's head before the line's width is added; a wavy line also runs straight over
 * this last stretch.
 */
const PONTA = 9;

/**
 * One wave takes about 12 units and six points. A length of 33 leaves 24 for waves: two of them,
 * 13 points 2 units apart, and then straight to `b`. Below 21 units no wave fits, and the line
 * stays straight. `|| 1` avoids a division by zero when both ends coincide.
 */
function ondular(a: PontoDoDesenho, b: PontoDoDesenho): PontoDoDesenho[] {
  const comprimento = Math.hypot(b.x - a.x, b.y - a.y);
  const u = { x: (b.x - a.x) / (comprimento || 1), y: (b.y - a.y) / (comprimento || 1) };
  const ondas = Math.floor((comprimento - PONTA) / 12);
  if (ondas < 1) return [a, b];
  const ponto = (i: number) => {
    const ao = ((comprimento - PONTA) * i) / (ondas * 6);
    const desvio = ONDA * Math.sin((i * Math.PI) / 3);
    return { x: a.x + u.x * ao - u.y * desvio, y: a.y + u.y * ao + u.x * desvio };
  };
  return [...Array.from({ length: ondas * 6 + 1 }, (_, i) => ponto(i)), b];
}

function seta(pontos: PontoDoDesenho[], { cor, largura, tracejado }: EstiloDeLinha): Primitiva[] {
  const fim = pontos.at(-1);
  const antes = pontos.at(-2);
  if (!fim || !antes) return [];
  // The last two points give the direction, so a curved line's head follows its end and not the
  // line as a whole.
  const angulo = Math.atan2(fim.y - antes.y, fim.x - antes.x);
  const atras = (abertura: number, distancia: number) => ({
    x: fim.x - Math.cos(angulo + abertura) * distancia,
    y: fim.y - Math.sin(angulo + abertura) * distancia,
  });
  const ponta = PONTA + largura;
  // The shaft ends inside the head, as it would otherwise stick out past the tip. For a width of 3
  // the head is 12 long and the shaft stops 7.2 before the tip.
  const haste = caminho([...pontos.slice(0, -1), atras(0, ponta * 0.6)]);
  // Painted in this order: a dark rim, the coloured shaft on it, then the head over both.
  return [
    { k: 'linha', d: haste, stroke: 'rgba(6,18,11,.55)', sw: largura + 2 },
    { k: 'linha', d: haste, stroke: cor, sw: largura, dash: tracejado },
    {
      k: 'linha',
      d: caminho([fim, atras(-0.42, ponta), atras(0.42, ponta)], true),
      fill: cor,
      stroke: 'rgba(6,18,11,.55)',
      sw: 0.8,
    },
  ];
}

/**
 * These types push a ball aside, give a run its start at the rim and share a layer.
 */
const JOGADORES = ['gk', 'att', 'mate', 'joker', 'coach'];
const RAIO_DO_JOGADOR = 20;

/** Beside the player who has it, so that the letter stays readable. */
function lugarDaBola(bola: Elemento, passo: Passo, q: Quadro): PontoDoDesenho {
  const lugar = noQuadro(q, bola.x, bola.y);
  // The first player in the step who is closer than this decides. At `escala` 1 it is 23 units: a
  // ball 10 to the right of the player moves to 23 on the same side. A ball exactly on the player
  // has no direction and goes straight below.
  const folga = (RAIO_DO_JOGADOR + 3) * q.escala;
  for (const peca of passo) {
    if (!JOGADORES.includes(peca.t)) continue;
    const jogador = noQuadro(q, peca.x, peca.y);
    const distancia = Math.hypot(lugar.x - jogador.x, lugar.y - jogador.y);
    if (distancia >= folga) continue;
    const [dx, dy] = distancia ? [lugar.x - jogador.x, lugar.y - jogador.y] : [0, 1];
    const fator = folga / (distancia || 1);
    return { x: jogador.x + dx * fator, y: jogador.y + dy * fator };
  }
  return lugar;
}

/** A line begins at its ball; a run at the rim of its player, and however short it is, its arrow shows. */
function pontas(e: Elemento, passo: Passo, q: Quadro): [PontoDoDesenho, PontoDoDesenho] {
  const de = noQuadro(q, e.x, e.y);
  const ate = noQuadro(q, e.x2 ?? e.x, e.y2 ?? e.y);
  // The owner is found by exactly equal coordinates, not by nearness. Without one, the line keeps
  // the ends it was drawn with.
  const dono = passo.find(
    ({ t, x, y }) => (e.t === 'move' ? JOGADORES.includes(t) : t === 'ball') && x === e.x && y === e.y,
  );
  if (!dono) return [de, ate];
  if (dono.t === 'ball') return [lugarDaBola(dono, passo, q), ate];
  const raio = RAIO_DO_JOGADOR * q.escala;
  const comprimento = Math.hypot(ate.x - de.x, ate.y - de.y) || 1;
  const a = (distancia: number) => ({
    x: de.x + ((ate.x - de.x) * distancia) / comprimento,
    y: de.y + ((ate.y - de.y) * distancia) / comprimento,
  });
  // At `escala` 1 a run of 25 units goes from 20 to 38, because 18 units must remain outside the
  // rim for the arrow.
  return [a(raio), a(Math.max(comprimento, raio + 2 * PONTA))];
}

/** How far a ball in the air swings out to the side, seen from above, for each metre that it rises. */
const DESVIO_POR_METRO = 0.4;

function pontosDaLinha(e: Elemento, passo: Passo, q: Quadro): PontoDoDesenho[] {
  const [a, b] = pontas(e, passo, q);
  if (ESTILO_DA_LINHA[e.t]?.ondulado) return ondular(a, b);
  const comprimento = Math.hypot(b.x - a.x, b.y - a.y) || 1;
  // Always towards the goal line, so that a cross looks lifted from either side.
  const lado = b.x >= a.x ? 1 : -1;
  // Points across the line, with y negative or zero on whichever side the line goes, since `lado`
  // flips it for lines to the left.
  const normal = { x: ((b.y - a.y) / comprimento) * lado, y: ((a.x - b.x) / comprimento) * lado };
  // Only the height is taken from the samples; the positions are spread evenly between `a` and
  // `b`, which `pontas` may have moved. A height of 2 m at 20 units per metre swings out by 2 *
  // 0.4 * 20 = 16 units. At least two samples are needed for `t`.
  return samplePoints({ ...e, z: 0, z2: 0 }).map(([, , z], i, todos) => {
    const t = i / (todos.length - 1);
    const desvio = z * DESVIO_POR_METRO * q.s;
    return { x: a.x + (b.x - a.x) * t + normal.x * desvio, y: a.y + (b.y - a.y) * t + normal.y * desvio };
  });
}

/**
 * Shares of the letter size: 'mil' at size 19 takes (0.9 + 0.34 + 0.34) * 19, about 30 units.
 */
const larguraDaLetra = (letra: string) => {
  if (" .,:;!'«»ijlftr".includes(letra)) return 0.34;
  return 'mwMW'.includes(letra) ? 0.9 : 0.61;
};
/** About the width of a text in bold letters. */
const larguraDoTexto = (txt: string, tam: number) =>
  tam * [...txt].reduce((soma, letra) => soma + larguraDaLetra(letra), 0);

function figuraDe(e: Elemento, passo: Passo, q: Quadro, d: ModDims): Figura {
  // For shapes whose coordinates are picture units already, so nothing is moved, scaled or turned.
  const parado = { id: e.id, x: 0, y: 0, escala: 1, rot: 0 };
  const { x, y } = noQuadro(q, e.x, e.y);
  if (e.t === 'zone') {
    const b = noQuadro(q, e.x2 ?? e.x, e.y2 ?? e.y);
    // The two corners may come in any order, hence the absolute values here and the minimum below.
    const [w, h] = [Math.abs(b.x - x), Math.abs(b.y - y)];
    const fill = 'rgba(230,197,124,.12)';
    return {
      ...parado,
      ps: [{ k: 'rect', x: Math.min(x, b.x), y: Math.min(y, b.y), w, h, fill, stroke: OURO, sw: 1.8, dash: '7 5' }],
    };
  }
  if (e.t === 'angle') {
    // Both posts stand on the near goal line; with the element's point they form the triangle.
    const postes = [-d.gw / 2, d.gw / 2].map((poste) => noQuadro(q, poste, 0));
    const d1 = caminho([{ x, y }, ...postes], true);
    return {
      ...parado,
      ps: [{ k: 'linha', d: d1, fill: 'rgba(70,190,113,.17)', stroke: '#46BE71', sw: 1.6, dash: '7 5' }],
    };
  }
  const estilo = ESTILO_DA_LINHA[e.t];
  if (estilo) return { ...parado, ps: seta(pontosDaLinha(e, passo, q), estilo) };
  // An unknown type still gets a figure, only without shapes.
  if (!temSimbolo(e.t)) return { ...parado, ps: [] };

  // A label may be pushed into this array below, so `simbolo` has to return a new one each time.
  const ps = simbolo(e.t, rotuloDe(e));
  if (e.t === 'text') {
    const meia = larguraDoTexto(e.lbl ?? 'nota', 19) / 2 + 7;
    const folga = meia * q.escala + 3;
    const fundo: Primitiva = { k: 'rect', x: -meia, y: -14, w: meia * 2, h: 28, rx: 8, fill: 'rgba(6,18,11,.72)' };
    // Keeps a note inside the picture: with a `folga` of 53, x stays between 53 and 347. If the
    // note is wider than the picture, the outer `max` wins and its beginning stays in view.
    const dentro = Math.max(folga, Math.min(LARGURA - folga, x));
    return { ...parado, x: dentro, y, escala: q.escala, ps: [fundo, ...ps] };
  }
  if (e.lbl && !['post', 'att', 'mate', 'joker'].includes(e.t))
    ps.push({ k: 'texto', y: 36, txt: e.lbl, tam: 13, fill: BRANCO, stroke: 'rgba(6,18,11,.75)', sw: 3 });
  const lugar = e.t === 'ball' ? lugarDaBola(e, passo, q) : { x, y };
  return { id: e.id, ...lugar, escala: q.escala, rot: e.rot ?? 0, ps };
}

/**
 * Painted from first to last. The empty second layer takes types that stand in no list: above the
 * areas, below the players.
 */
const CAMADAS = [['zone', 'angle'], [], JOGADORES, Object.keys(ESTILO_DA_LINHA), ['ball'], ['text']];
const camadaDe = (t: string) => {
  const camada = CAMADAS.findIndex((tipos) => tipos.includes(t));
  return camada < 0 ? 1 : camada;
};

/** What stands and moves on the pitch in one step, the notes on top. */
export function figurasDe(passo: Passo, diagrama: Diagrama, q: Quadro): Figura[] {
  const d = dimensoesDe(diagrama);
  // Sorts a copy, as the step belongs to the diagram. Equal layers keep their order, and
  // `figuraDe` gets the whole step to look up neighbours.
  return [...passo].sort((a, b) => camadaDe(a.t) - camadaDe(b.t)).map((e) => figuraDe(e, passo, q, d));
}
