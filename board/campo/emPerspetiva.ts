/*
 * Draws the near half of the pitch, the goal, one corner flag and the three flights of a corner as
 * a perspective camera sees them. Points stay in world metres until the helpers project them, and
 * the helpers differ in what they do near the camera: lines are cut, while fills and labels are
 * left out whole. `camera.side` chooses the corner, and everything that belongs to it takes its
 * sign from there. The flights come after the goal, so they are drawn over it.
 */
import type { ModDims, Ponto } from '@/catalogue/diagrama';
import { type Camera, clipSegment, NEAR, ppmAt, project, toCam } from '../geometria/camara';
import { entre, type PontoDoMundo, type XY } from '../geometria/medidas';
import { caminho, type Traco } from '../pecas/primitiva';
import {
  ABAIXO,
  ACIMA,
  arcoDoCanto,
  area,
  BOJO,
  bandeira,
  CAMPO,
  CONTORNO,
  caixaDe,
  LADOS,
  type Marca,
  mancha,
  meiaLua,
  REDE,
  type Rotulo,
  rotulo,
  traco,
  voo,
} from './vocabulario';

const LINHA_DO_CAMPO: Traco = { stroke: CAMPO.linha, sw: 2.4, op: 0.85, cap: 'round' };

/** Segment by segment, so that what passes behind the camera is cut off and not thrown across the picture. */
function linha3d(camera: Camera, pontos: readonly PontoDoMundo[], estilo: Traco) {
  // `slice(1)` shifts the index, so `pontos[i]` is the point before `fim`. A segment that clips to
  // nothing adds an empty path, and the others remain separate strokes in one mark.
  const pedacos = pontos.slice(1).map((fim, i) => caminho(clipSegment(camera, pontos[i] ?? fim, fim) ?? []));
  return traco(pedacos.join(''), estilo);
}

function poligono3d(camera: Camera, pontos: readonly PontoDoMundo[], fill: string, op?: number): Marca[] {
  // The corners are projected without clipping, so a single one closer than `NEAR` drops the whole
  // fill.
  if (pontos.some((p) => toCam(camera, p).z < NEAR)) return [];
  const vertices = pontos.map((p) => project(camera, p));
  return [mancha(caminho(vertices, true), fill, op)];
}

function rotulo3d(camera: Camera, txt: string, p: PontoDoMundo, estilo?: Partial<Rotulo>): Marca[] {
  if (toCam(camera, p).z < 0.6) return [];
  return [rotulo(txt, project(camera, p), { tam: 14, op: 0.9, ...CONTORNO, ...estilo })];
}

function linhasDoCampo(camera: Camera, mod: ModDims): Marca[] {
  const { W, L } = mod;
  // Only the lines from the goal line to halfway are built, and only the corner arc on the
  // camera's side.
  const atravessada = (y: number) => LADOS.map((s): PontoDoMundo => [(s * W) / 2, y]);
  const lateral = (s: number) => [0, L / 2].map((y): PontoDoMundo => [(s * W) / 2, y]);
  const linhas = [
    atravessada(0),
    ...LADOS.map(lateral),
    atravessada(L / 2),
    area(mod.paW, mod.paD),
    area(mod.gaW, mod.gaD),
    meiaLua(mod),
    arcoDoCanto(mod, camera.side, 10),
  ];
  const marca = project(camera, [0, mod.spot]);
  return [
    ...linhas.map((pontos) => linha3d(camera, pontos, LINHA_DO_CAMPO)),
    { k: 'circulo', cx: marca.x, cy: marca.y, r: 4, fill: CAMPO.linha },
  ];
}

function baliza(camera: Camera, { gw, gh, gd }: ModDims): Marca[] {
  const pe = (s: number): Ponto => [(s * gw) / 2, 0, 0];
  const topo = (s: number): Ponto => [(s * gw) / 2, 0, gh];
  const atras = (s: number): Ponto => [(s * gw) / 2, -gd, 0];
  // In this order the stroke runs up one post, over the bar and down the other; the fills close
  // the same four points along the ground.
  const boca = [pe(-1), topo(-1), topo(1), pe(1)];
  // The box takes in the back feet of the net as well as the mouth, and is raised by 4 to cover
  // the bar's thickness.
  const caixa = caixaDe([...boca, ...LADOS.map(atras)].map((p) => project(camera, p)));
  return [
    ...poligono3d(camera, boca, 'rgba(255,255,255,.05)'),
    ...poligono3d(camera, boca, REDE, 0.7),
    ...poligono3d(camera, [topo(-1), topo(1), atras(1), atras(-1)], 'rgba(255,255,255,.07)'),
    {
      ...linha3d(camera, boca, { stroke: CAMPO.baliza, sw: 6, cap: 'round', join: 'round' }),
      ocupa: [{ ...caixa, y0: caixa.y0 - 4 }],
    },
    ...LADOS.map((s) => linha3d(camera, [topo(s), atras(s)], { stroke: CAMPO.baliza, sw: 3, op: 0.7 })),
  ];
}

function bandeirola(camera: Camera, { W }: ModDims): Marca[] {
  const x = camera.side * (W / 2 - 0.15);
  const topo = project(camera, [x, 0.15, 1.5]);
  // The flag is 0.4 metres wide at the scale of the pole's top, but kept between 12 and 70: at 50
  // units to the metre it is 20, at 20 it would be 8 and becomes 12.
  const tamanho = entre(0.4 * ppmAt(camera, topo.y), 12, 70);
  const haste = [0, 1.5].map((z): Ponto => [x, 0.15, z]);
  return [
    linha3d(camera, haste, { stroke: CAMPO.linha, sw: 3 }),
    bandeira(topo, -camera.side * tamanho, 0.36 * tamanho, 0.9),
  ];
}

function trajetorias(camera: Camera, { W, gw, spot }: ModDims): Marca[] {
  const s = camera.side;
  // The near post's name goes under the goal and the far one's over it: fleeing the same way, they could change places.
  const alvos: [nome: string, alvo: Ponto, bojo: number, foge: XY][] = [
    ['1.º poste', [(s * gw) / 2, 0.4, 1.6], BOJO.primeiroPoste, ABAIXO],
    ['zona do penálti', [0, spot, 2], BOJO.penalti, ACIMA],
    ['2.º poste', [(-s * gw) / 2, 0.4, 1.6], BOJO.segundoPoste, ACIMA],
  ];
  const estilo = { stroke: CAMPO.dourado, sw: 2.6, dash: '11 8', op: 0.8 };
  // The flights leave from 0.4 inside both lines at the corner. Each name stands 0.7 above its
  // target, so that of the penalty zone is placed at a height of 2.7 before it flees.
  return alvos.flatMap(([nome, alvo, bojo, foge]) => [
    linha3d(camera, voo([s * (W / 2 - 0.4), 0.4, 0.11], alvo, bojo, 24), estilo),
    ...rotulo3d(camera, nome, [alvo[0], alvo[1], alvo[2] + 0.7], { foge }),
  ]);
}

/**
 * The penalty area's name goes to the side away from the corner, 3 metres in from the area's edge,
 * where the flights don't start.
 */
export function emPerspetiva(camera: Camera, mod: ModDims): Marca[] {
  const estilo = { fill: CAMPO.linha, tam: 13 };
  return [
    ...linhasDoCampo(camera, mod),
    ...baliza(camera, mod),
    ...bandeirola(camera, mod),
    ...trajetorias(camera, mod),
    ...rotulo3d(camera, 'pequena área', [0, mod.gaD + 0.9], { ...estilo, foge: ABAIXO }),
    ...rotulo3d(camera, 'grande área', [-camera.side * (mod.paW / 2 - 3), mod.paD + 1.2], { ...estilo, foge: ACIMA }),
  ];
}
