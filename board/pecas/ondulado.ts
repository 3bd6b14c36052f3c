import type { XY } from '../geometria/medidas';

const MEIA_ONDA = 26;
/** The last stretch stays straight, so that the arrow head points along the line. */
const RETO_NO_FIM = 14;
const DESVIO = 7;

const escrito = ({ x, y }: XY) => `${x.toFixed(1)} ${y.toFixed(1)}`;

/** The path data of a dribble's wavy line. */
export function ondulado(a: XY, b: XY) {
  const comprimento = Math.hypot(b.x - a.x, b.y - a.y);
  if (comprimento < 20) return `M${a.x} ${a.y}L${b.x} ${b.y}`;
  const [ux, uy] = [(b.x - a.x) / comprimento, (b.y - a.y) / comprimento];
  const ondas = Math.max(2, Math.round((comprimento - RETO_NO_FIM) / MEIA_ONDA));
  const passo = (comprimento - RETO_NO_FIM) / ondas;
  const em = (s: number, lado = 0) => escrito({ x: a.x + ux * s - uy * lado, y: a.y + uy * s + ux * lado });
  const curvas = Array.from(
    { length: ondas },
    (_, i) => ` Q${em((i + 0.5) * passo, i % 2 ? -DESVIO : DESVIO)} ${em((i + 1) * passo)}`,
  );
  return `M${escrito(a)}${curvas.join('')}L${escrito(b)}`;
}
