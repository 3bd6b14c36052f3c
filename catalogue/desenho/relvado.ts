/*
 * Turns the pitch measures of a drawing into a list of primitives for the ground, background
 * first, then the grass stripes, then the lines. Points in metres go through `em` into the frame
 * `q`, and bare lengths are multiplied by `q.s`. The template 'quadrado' leaves early with a plain
 * background and one dashed square; the others get the full pitch, whose two ends come from one
 * helper run in opposite directions.
 */
import type { Diagrama } from '../diagrama/diagrama';
import { caminho, type Primitiva } from './primitivas';
import { dimensoesDe, LARGURA, noQuadro, type Quadro } from './quadro';

const BRANCO = '#EAF3EC';
const RELVA = { escura: '#0a3019', clara: '#0f3d22' } as const;

/** The grass and the lines on it. */
export function relvado(diagrama: Diagrama, q: Quadro): Primitiva[] {
  const d = dimensoesDe(diagrama);
  const em = (x: number, y: number) => noQuadro(q, x, y);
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
  if (diagrama.template === 'quadrado')
    return [fundo, { ...linha(true, [-6, 1], [6, 1], [6, 9], [-6, 9]), dash: '8 6', op: 0.55 }];

  // Angles are in radians from the +y direction, because x takes the sine: 0 points up the pitch,
  // PI / 2 towards +x. 24 segments need 25 points, so both ends are met exactly.
  const arco = (cx: number, cy: number, r: number, de: number, ate: number) =>
    linha(
      false,
      ...Array.from({ length: 25 }, (_, i): [number, number] => {
        const angulo = de + ((ate - de) * i) / 24;
        return [cx + r * Math.sin(angulo), cy + r * Math.cos(angulo)];
      }),
    );
  const faixas = Array.from({ length: 10 }, (_, i): Primitiva => {
    const { x, y } = em(-d.W / 2, (i * d.L) / 10);
    return { k: 'rect', x, y, w: d.W * q.s, h: (d.L / 10) * q.s, fill: i % 2 ? RELVA.clara : RELVA.escura };
  });
  const marca = (y: number): Primitiva => ({ k: 'circulo', cx: em(0, y).x, cy: em(0, y).y, r: 2, fill: BRANCO });

  /** `s` is 1 for the near end and -1 for the far one. */
  const topo = (origem: number, s: 1 | -1): Primitiva[] => {
    const y = (metros: number) => origem + s * metros;
    const area = (largura: number, profundidade: number) =>
      linha(
        false,
        [-largura / 2, y(0)],
        [-largura / 2, y(profundidade)],
        [largura / 2, y(profundidade)],
        [largura / 2, y(0)],
      );
    // Half the angle of the arc that shows outside the penalty area. For f11 it is acos((16.5 -
    // 11) / 9.15), about 0.93 rad or 53°. An area edge further from the spot than `arc` would give
    // NaN.
    const abertura = Math.acos((d.paD - d.spot) / d.arc);
    const frente = s === 1 ? 0 : Math.PI;
    // The sign turns the quarter circles into the pitch at both ends: near, the left one runs from
    // 0 to PI / 2; far, from PI back to PI / 2.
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
