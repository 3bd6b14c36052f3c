import { emCentesimos } from './deOrigem';
import type { Diagrama } from './diagrama';
import type { Elemento } from './elementos';

const JOGADORES = ['mate', 'att', 'gk', 'coach', 'joker'];
const BOLA = ['ball'];

/** How far from a piece an arrow may start and still move it. */
const ALCANCE = 1.6;
/** A dribble that starts nearer than this to the end of the last one carries it on. */
const CONTINUA = 0.3;
/** How far short of the ball a dribbling player stops. */
const ATRAS_DA_BOLA = 0.6;

interface Fase {
  inicio: Elemento[];
  setas: Elemento[];
}

const fimDe = (seta: Elemento) => ({ x: seta.x2 ?? seta.x, y: seta.y2 ?? seta.y });

// Positions are decimal fractions: unrounded, 3.3 - 3 would be less than 0.3.
const distancia = (p: { x: number; y: number }, q: { x: number; y: number }) =>
  Math.round(Math.hypot(p.x - q.x, p.y - q.y) * 1e6) / 1e6;

/** Of equally near pieces the later one wins. */
function maisProximo(pecas: Elemento[], tipos: string[], seta: Elemento) {
  let achado = -1;
  let menor = ALCANCE;
  pecas.forEach((peca, i) => {
    const d = distancia(peca, seta);
    if (tipos.includes(peca.t) && d <= menor) {
      achado = i;
      menor = d;
    }
  });
  return achado;
}

/** Plays one arrow on the pieces; `bola` is the index of the ball that it moved, or -1. */
function aplicar(pecas: Elemento[], seta: Elemento): { pecas: Elemento[]; bola: number } {
  const fim = fimDe(seta);
  const mover = (lista: Elemento[], i: number, para: { x: number; y: number }) =>
    lista.map((peca, k) => (k === i ? { ...peca, ...para } : peca));

  switch (seta.t) {
    case 'pass':
    case 'shot':
    case 'arc': {
      const bola = maisProximo(pecas, BOLA, seta);
      return { pecas: mover(pecas, bola, fim), bola };
    }
    case 'move':
      return { pecas: mover(pecas, maisProximo(pecas, JOGADORES, seta), fim), bola: -1 };
    case 'drib': {
      const bola = maisProximo(pecas, BOLA, seta);
      const recuo = bola < 0 ? 0 : ATRAS_DA_BOLA;
      const comprimento = Math.hypot(fim.x - seta.x, fim.y - seta.y) || 1;
      const jogador = {
        x: emCentesimos(fim.x - ((fim.x - seta.x) * recuo) / comprimento),
        y: emCentesimos(fim.y - ((fim.y - seta.y) * recuo) / comprimento),
      };
      return { pecas: mover(mover(pecas, maisProximo(pecas, JOGADORES, seta), jogador), bola, fim), bola };
    }
    default:
      return { pecas, bola: -1 };
  }
}

/** Cuts the arrows into phases: a new one begins wherever a ball would be played a second time. */
export function fases(estaticos: Elemento[], setas: Elemento[]): { fases: Fase[]; fim: Elemento[] } {
  const lista: Fase[] = [];
  let posicoes = estaticos;
  let movidas = new Map<number, Elemento>();

  for (const seta of setas) {
    const depois = aplicar(posicoes, seta);
    const anterior = movidas.get(depois.bola);
    const continua = anterior?.t === 'drib' && seta.t === 'drib' && distancia(fimDe(anterior), seta) < CONTINUA;
    let fase = lista.at(-1);
    if (!fase || (anterior && !continua)) {
      fase = { inicio: posicoes, setas: [] };
      lista.push(fase);
      movidas = new Map();
    }
    fase.setas.push(seta);
    if (depois.bola >= 0) movidas.set(depois.bola, seta);
    posicoes = depois.pecas;
  }
  return { fases: lista, fim: posicoes };
}

export const eSeta = (e: Elemento) => e.x2 !== undefined && e.t !== 'zone';

/** Turns a drawing of one step, with all its arrows at once, into steps that play them one after the other. */
export function comMovimento(desenho: Diagrama): Diagrama {
  const [passo, ...outros] = desenho.steps;
  if (!passo || outros.length || !passo.some(eSeta)) return desenho;

  const estaticos = passo.filter((e) => !eSeta(e));
  const { fases: partes, fim } = fases(estaticos, passo.filter(eSeta));
  let id = Math.max(0, ...passo.map((e) => e.id)) + 1;
  const renumerar = (elementos: Elemento[]) => elementos.map((e) => ({ ...e, id: id++ }));
  const [primeira, ...seguintes] = partes;
  return {
    ...desenho,
    steps: [
      [...estaticos, ...(primeira?.setas ?? [])],
      ...seguintes.map((fase) => renumerar([...fase.inicio, ...fase.setas])),
      renumerar(fim),
    ],
  };
}
