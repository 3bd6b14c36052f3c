import type { ModDims } from '../diagrama/campo';
import type { Diagrama, Passo } from '../diagrama/diagrama';
import { type Elemento, rotuloDe, samplePoints } from '../diagrama/elementos';
import { caminho, type PontoDoDesenho, type Primitiva } from './primitivas';
import { dimensoesDe, LARGURA, noQuadro, type Quadro } from './quadro';
import { type EstiloDeLinha, estiloDaLinha, larguraDaNota, OURO, simbolo, temSimbolo } from './simbolos';

/** A thing on the pitch: shapes around their own point, and where that point is. Lines are placed already. */
export interface Figura {
  chave: string;
  x: number;
  y: number;
  escala: number;
  rot: number;
  ps: readonly Primitiva[];
}

const ONDA = 4;
const PONTA = 9;
const PONTOS_POR_ONDA = 12;

function ondular(a: PontoDoDesenho, b: PontoDoDesenho): PontoDoDesenho[] {
  const comprimento = Math.hypot(b.x - a.x, b.y - a.y);
  const ondas = Math.floor((comprimento - PONTA) / 12);
  if (ondas < 1) return [a, b];
  const u = { x: (b.x - a.x) / comprimento, y: (b.y - a.y) / comprimento };
  const pontos = Array.from({ length: ondas * PONTOS_POR_ONDA + 1 }, (_, i) => {
    const frente = ((comprimento - PONTA) * i) / (ondas * PONTOS_POR_ONDA);
    const lado = ONDA * Math.sin((2 * Math.PI * i) / PONTOS_POR_ONDA);
    return { x: a.x + u.x * frente - u.y * lado, y: a.y + u.y * frente + u.x * lado };
  });
  return [...pontos, b];
}

function seta(pontos: PontoDoDesenho[], { cor, largura, tracejado }: EstiloDeLinha): Primitiva[] {
  const fim = pontos.at(-1);
  const antes = pontos.at(-2);
  if (!fim || !antes) return [];
  const angulo = Math.atan2(fim.y - antes.y, fim.x - antes.x);
  const atras = (abertura: number, distancia: number) => ({
    x: fim.x - Math.cos(angulo + abertura) * distancia,
    y: fim.y - Math.sin(angulo + abertura) * distancia,
  });
  const ponta = PONTA + largura;
  const haste = caminho([...pontos.slice(0, -1), atras(0, ponta * 0.6)]);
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

const JOGADORES = ['gk', 'att', 'mate', 'joker', 'coach'];
const RAIO_DO_JOGADOR = 20;

/** Beside the player who has it, so that the letter stays readable. */
function lugarDaBola(bola: Elemento, passo: Passo, q: Quadro): PontoDoDesenho {
  const lugar = noQuadro(q, bola.x, bola.y);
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
  return [a(raio), a(Math.max(comprimento, raio + 2 * PONTA))];
}

/** How far a ball in the air swings out to the side, seen from above, for each metre that it rises. */
const DESVIO_POR_METRO = 0.4;

function pontosDaLinha(e: Elemento, passo: Passo, q: Quadro): PontoDoDesenho[] {
  const [a, b] = pontas(e, passo, q);
  if (estiloDaLinha(e.t)?.ondulado) return ondular(a, b);
  const comprimento = Math.hypot(b.x - a.x, b.y - a.y) || 1;
  // Always towards the goal line, so that a cross looks lifted from either side.
  const lado = b.x >= a.x ? 1 : -1;
  const normal = { x: ((b.y - a.y) / comprimento) * lado, y: ((a.x - b.x) / comprimento) * lado };
  return samplePoints({ ...e, z: 0, z2: 0 }).map(([, , z], i, todos) => {
    const t = i / (todos.length - 1);
    const desvio = z * DESVIO_POR_METRO * q.s;
    return { x: a.x + (b.x - a.x) * t + normal.x * desvio, y: a.y + (b.y - a.y) * t + normal.y * desvio };
  });
}

const NO_LUGAR = { x: 0, y: 0, escala: 1, rot: 0 };

function figuraDe(e: Elemento, passo: Passo, q: Quadro, d: ModDims): Omit<Figura, 'chave'> {
  const { x, y } = noQuadro(q, e.x, e.y);
  if (e.t === 'zone') {
    const b = noQuadro(q, e.x2 ?? e.x, e.y2 ?? e.y);
    const canto = { x: Math.min(x, b.x), y: Math.min(y, b.y), w: Math.abs(b.x - x), h: Math.abs(b.y - y) };
    const fill = 'rgba(230,197,124,.12)';
    return { ...NO_LUGAR, ps: [{ k: 'rect', ...canto, fill, stroke: OURO, sw: 1.8, dash: '7 5' }] };
  }
  if (e.t === 'angle') {
    const postes = [-d.gw / 2, d.gw / 2].map((poste) => noQuadro(q, poste, 0));
    const cone = caminho([{ x, y }, ...postes], true);
    const fill = 'rgba(70,190,113,.17)';
    return { ...NO_LUGAR, ps: [{ k: 'linha', d: cone, fill, stroke: '#46BE71', sw: 1.6, dash: '7 5' }] };
  }
  const estilo = estiloDaLinha(e.t);
  if (estilo) return { ...NO_LUGAR, ps: seta(pontosDaLinha(e, passo, q), estilo) };
  if (!temSimbolo(e.t)) return { ...NO_LUGAR, ps: [] };

  const figura = { x, y, escala: q.escala, rot: e.rot ?? 0, ps: simbolo(e.t, rotuloDe(e)) };
  if (e.t === 'ball') return { ...figura, ...lugarDaBola(e, passo, q) };
  if (e.t !== 'text') return figura;
  const folga = (larguraDaNota(e.lbl) * q.escala) / 2 + 3;
  return { ...figura, x: Math.max(folga, Math.min(LARGURA - folga, x)) };
}

const CAMADAS = [['zone', 'angle'], [], JOGADORES, ['move', 'drib', 'pass', 'shot', 'arc'], ['ball'], ['text']];
const camadaDe = (t: string) => {
  const camada = CAMADAS.findIndex((tipos) => tipos.includes(t));
  return camada < 0 ? 1 : camada;
};

/**
 * What stands and moves on the pitch in one step, the notes on top. On the way to the next step, `agora` holds the same
 * elements with the pieces where they are by now; the arrows stay as they were.
 */
export function figurasDe(passo: Passo, diagrama: Diagrama, q: Quadro, agora: Passo = passo): Figura[] {
  const d = dimensoesDe(diagrama);
  return passo
    .map((e, i) => {
      const figura = estiloDaLinha(e.t) ? figuraDe(e, passo, q, d) : figuraDe(agora[i] ?? e, agora, q, d);
      return { chave: `${i}`, camada: camadaDe(e.t), ...figura };
    })
    .sort((a, b) => a.camada - b.camada);
}
