import type { Elemento } from './elementos';
import { eSeta, fases } from './movimento';

// What the tests of all built-in drawings measure; each brings its own limits.

export const JOGADORES = ['gk', 'att', 'mate', 'coach', 'joker'];

type Lugar = Pick<Elemento, 'x' | 'y'>;
export type Medida = (p: Lugar, q: Lugar) => number;

/** In metres, as the drawing is stored. */
export const distancia: Medida = (p, q) => Math.round(Math.hypot(p.x - q.x, p.y - q.y) * 100) / 100;

export const parados = (passo: readonly Elemento[]) => passo.filter((e) => !eSeta(e));

/** Where everything stands once the first `quantas` arrows, or all, are played. */
export const depoisDasSetas = (passo: readonly Elemento[], quantas?: number) =>
  fases(parados(passo), passo.filter(eSeta).slice(0, quantas)).fim;

/** How far an arrow may start from the player who runs, from the ball, and from the player who dribbles it. */
interface Alcances {
  corrida: number;
  bola: number;
  condutor: number;
}

/** The arrows that don't start at what they move, where that is after the arrows before them. */
export const setasSoltas = (passo: readonly Elemento[], alcances: Alcances, medir = distancia) =>
  passo.filter(eSeta).filter((seta, i) => {
    const pecas = depoisDasSetas(passo, i);
    const perto = (tipos: string[], alcance: number) =>
      pecas.some((peca) => tipos.includes(peca.t) && medir(peca, seta) <= alcance);
    if (seta.t === 'move') return !perto(JOGADORES, alcances.corrida);
    return !perto(['ball'], alcances.bola) || (seta.t === 'drib' && !perto(JOGADORES, alcances.condutor));
  });
