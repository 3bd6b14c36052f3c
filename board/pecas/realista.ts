/*
 * Builds the lifelike drawings of the pieces as lists of plain shapes, where a later shape covers
 * the earlier ones. Each kind of piece gives functions for its view from above (`deCima`) and
 * upright (`dePe`), which `desenhosPorTipo` gathers into `realista`. People are composed from the
 * two body builders and a kit, while ball and cone are drawn here by hand. `registoAUsar` decides
 * beforehand whether such a figure or the plain symbol is wanted.
 */
import type { Diagrama } from '@/catalogue/diagrama';
import { BRANCO, KIT, type Kit, OBJ } from './cores';
import type { OpcoesDoCorpo } from './corpo';
import { corpoDeCima } from './corpoDeCima';
import { corpoDeFrente } from './corpoDeFrente';
import { desenhosPorTipo } from './desenhosPorTipo';
import { disco, elipse, etiqueta, forma, placa, REDONDO, risco } from './formas';
import type { Primitiva } from './primitiva';

/** Symbols or realistic figures. */
export type Registo = Diagrama['style'];

/** On fewer screen pixels than these a figure is a smudge, and its symbol is drawn. */
export const LOD_PX = 60;

/**
 * Without a height the default equals the limit, so 'real' is kept; at 59 pixels it gives way to
 * 'sym', at 60 it stays. A missing `registo` counts as 'sym'.
 */
export const registoAUsar = (registo: Registo | undefined, alturaPx = LOD_PX): Registo =>
  registo === 'real' && alturaPx >= LOD_PX ? 'real' : 'sym';

const GOMO = '#1c2620';

/**
 * One outer patch and its seam are drawn at the top and repeated every 72 degrees, five times
 * round. The highlight stays outside these groups and comes last, so it is neither turned nor
 * covered.
 */
export const bola = (): Primitiva[] => [
  disco(9, OBJ.bola, { stroke: '#1a241d', sw: 1.2 }),
  forma('M0 -3.9L3.7 -1.2L2.3 3.2L-2.3 3.2L-3.7 -1.2Z', GOMO),
  ...[0, 72, 144, 216, 288].map(
    (rot): Primitiva => ({
      k: 'grupo',
      rot,
      ps: [forma('M0 -8.9L2.7 -8.4L1.7 -5.5L-1.7 -5.5L-2.7 -8.4Z', GOMO), risco('M0 -3.9V-5.5', GOMO, 1)],
    }),
  ),
  risco('M-6 -5.6A8.2 8.2 0 0 1 -2.6 -7.8', 'rgba(255,255,255,.85)', 1.6, REDONDO),
];

const CONE = { base: '#C9601F', corpo: '#F08033', faixa: '#F7F9F6' };
const doCone = (opacidade: number, sw: number) => ({ stroke: `rgba(6,16,10,${opacidade})`, sw });

const coneDePe = () => [
  elipse(0, 0, 14, 3.6, 'rgba(0,0,0,.32)'),
  placa([-13, -3, 26, 4], 1.5, CONE.base, doCone(0.45, 1.1)),
  forma('M-8.5 -2.8L-2.7 -29.4Q0 -33.2 2.7 -29.4L8.5 -2.8Q0 -1 -8.5 -2.8Z', CONE.corpo, doCone(0.45, 1.1)),
  forma('M-6.2 -13Q0 -11.8 6.2 -13L5.2 -18.6Q0 -17.6 -5.2 -18.6Z', CONE.faixa),
  forma('M-4.3 -22.5Q0 -21.7 4.3 -22.5L3.6 -26Q0 -25.4 -3.6 -26Z', CONE.faixa, { op: 0.8 }),
  risco('M-5.5 -6L-2 -27', 'rgba(255,255,255,.35)', 1.4, REDONDO),
];

/**
 * The ellipses must go from large to small, or the wide ones would hide the top. Their centres
 * creep from -0.5 to -1.6, which tilts the cone a little.
 */
const coneDeCima = () => [
  elipse(1, 2, 13, 10, 'rgba(0,0,0,.28)'),
  placa([-11, -9.5, 22, 19], 4, CONE.base, doCone(0.5, 1.2)),
  placa([-11, -2, 22, 4], 0, 'rgba(0,0,0,.14)'),
  elipse(0, -0.5, 7.8, 6.4, '#E9752B', doCone(0.4, 1)),
  elipse(0, -1, 5.2, 4.2, CONE.faixa),
  elipse(0, -1.4, 3, 2.4, CONE.corpo),
  elipse(0, -1.6, 1.2, 1, '#8a4210'),
];

/**
 * A label replaces the kind's letter only when it is given: the default steps in for undefined,
 * not for an empty string.
 */
const jogador = (kit: Kit, letra: string, opcoes?: OpcoesDoCorpo) => ({
  deCima: (rotulo = letra) => [...corpoDeCima(kit, opcoes), etiqueta(rotulo, '#F4F7F2', 27, 11)],
  dePe: (rotulo = letra) => [...corpoDeFrente(kit, opcoes), etiqueta(rotulo, '#F4F7F2', 18)],
});

const GUARDA_REDES: OpcoesDoCorpo = { gk: true, gloves: true, hair: '#3a2c1c' };
const TREINADOR: OpcoesDoCorpo = {
  longs: true,
  bib: true,
  arms: 'cross',
  board: true,
  cap: '#141b16',
  contorno: '#7F9888',
};

/** The realistic figure of a kind of piece; empty for the kinds that only have their symbol. */
export const realista = desenhosPorTipo({
  gk: {
    // The goalkeeper faces the field, the others his goal.
    deCima: () => [{ k: 'grupo', rot: 180, ps: corpoDeCima(KIT.gk, GUARDA_REDES) }],
    dePe: () => corpoDeFrente(KIT.gk, GUARDA_REDES),
  },
  att: jogador(KIT.att, 'A', { stripe: true }),
  mate: jogador(KIT.mate, 'J', { aro: BRANCO }),
  joker: jogador(KIT.joker, 'N'),
  coach: { deCima: () => corpoDeCima(KIT.coach, TREINADOR), dePe: () => corpoDeFrente(KIT.coach, TREINADOR) },
  ball: { deCima: () => [elipse(1, 2.5, 9, 7, 'rgba(0,0,0,.32)'), ...bola()], dePe: bola },
  cone: { deCima: coneDeCima, dePe: coneDePe },
});
