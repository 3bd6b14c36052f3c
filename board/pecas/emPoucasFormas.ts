import type { XY } from '../geometria/medidas';
import { KIT } from './cores';
import { roda } from './formas';
import type { Primitiva, Traco } from './primitiva';

/** What a net and a goalkeeper's gold come down to in a few pixels. */
const LISO: Partial<Record<string, string>> = {
  'url(#oq-net)': 'rgba(255,255,255,.04)',
  'url(#oq-gold)': KIT.gk.main,
};

function placa(x: number, y: number, w: number, h: number, rx = 0) {
  const r = Math.min(rx, w / 2, h / 2);
  if (!r) return `M${x} ${y}h${w}v${h}h${-w}Z`;
  const canto = (dx: number, dy: number) => `a${r} ${r} 0 0 1 ${dx} ${dy}`;
  const [lado, altura] = [w - 2 * r, h - 2 * r];
  return `M${x + r} ${y}h${lado}${canto(r, r)}v${altura}${canto(-r, r)}h${-lado}${canto(-r, -r)}v${-altura}${canto(r, -r)}Z`;
}

/** A shape's outline as path data; none for letters, which nobody could read. */
function contornoDe(p: Primitiva): string {
  if (p.k === 'linha') return p.d;
  if (p.k === 'circulo') return roda(p.cx ?? 0, p.cy ?? 0, p.r);
  if (p.k === 'elipse') return roda(p.cx ?? 0, p.cy ?? 0, p.rx, p.ry);
  return p.k === 'rect' ? placa(p.x, p.y, p.w, p.h, p.rx) : '';
}

type Forma = Traco & { k: 'linha'; d: string };

/**
 * A drawing for a picture a few pixels large: one shape for each look, in the order in which the looks first appear.
 * Each shape costs a phone a view of its own.
 */
export function emPoucasFormas(ps: readonly Primitiva[]): Forma[] {
  const porAspeto = new Map<string, Forma>();
  for (const p of ps) {
    const d = contornoDe(p);
    if (!d) continue;
    const { fill = '', stroke, sw, op, dash, cap, join }: Traco = p;
    const pintura = { fill: LISO[fill] ?? fill, stroke, sw, op, dash, cap, join };
    const aspeto = Object.values(pintura).join();
    porAspeto.set(aspeto, { k: 'linha', ...pintura, d: (porAspeto.get(aspeto)?.d ?? '') + d });
  }
  return [...porAspeto.values()];
}

/** For each command, which of its numbers lie across and which down. */
const EIXOS: Partial<Record<string, string>> = { M: 'xy', L: 'xy', H: 'x', V: 'y', A: '-----xy' };

/** Makes path data relative, so that the shape begins wherever the pen is. */
export function aPartirDaqui(d: string): string {
  const aqui = { x: 0, y: 0 };
  let inicio = { ...aqui };
  return d.replace(/([MLHVAZ])([^MLHVAZ]*)/gi, (_, letra: string, resto: string) => {
    const comando = letra.toUpperCase();
    const eixos = EIXOS[comando];
    if (!eixos) Object.assign(aqui, inicio);
    const numeros = (resto.match(/-?[\d.]+/g) ?? []).map((escrito, i) => {
      const n = Number(escrito);
      const eixo = eixos?.[i % eixos.length];
      if (eixo !== 'x' && eixo !== 'y') return n;
      const desvio = letra === comando ? n - aqui[eixo] : n;
      aqui[eixo] += desvio;
      return Number(desvio.toFixed(2));
    });
    if (comando === 'M') inicio = { ...aqui };
    return letra.toLowerCase() + numeros.join(' ');
  });
}

const soltas = new WeakMap<readonly Primitiva[], Forma[]>();

/** One figure in many places, as few shapes as it has looks. */
export function emCadaLugar(figura: readonly Primitiva[], lugares: readonly XY[]): Forma[] {
  const formas = soltas.get(figura) ?? emPoucasFormas(figura).map((p) => ({ ...p, d: aPartirDaqui(p.d) }));
  soltas.set(figura, formas);
  const postas = lugares.map(({ x, y }) => `M${x.toFixed(1)} ${y.toFixed(1)}`);
  return formas.map((p) => ({ ...p, d: postas.map((lugar) => lugar + p.d).join('') }));
}
