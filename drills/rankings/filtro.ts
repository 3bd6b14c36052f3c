import { DRILLS, type Drill, encontrarDrill } from '../catalogo';
import { DEFAULT_SPEED_INDEX, SPEED_LEVELS, TARGET_MODES } from '../niveis';

/** The table that a ranking shows: a drill, and the places of its level, speed and target mode in their lists. */
export interface Filtro {
  drill: Drill;
  nivel: number;
  speed: number;
  modo: number;
}

const lugar = (lista: readonly { id: string }[], id: string | undefined) =>
  Math.max(
    0,
    lista.findIndex((item) => item.id === id),
  );

/** Reads the parameters of a ranking's address; what names nothing gives way to the first choice. */
export function lerFiltro(pedido: { drill?: string; levelId?: string; speed?: string; tm?: string }): Filtro {
  const drill = encontrarDrill(pedido.drill ?? '') ?? (DRILLS[0] as Drill);
  const speed = Number.parseInt(pedido.speed ?? '', 10);
  return {
    drill,
    nivel: lugar(drill.levels, pedido.levelId),
    speed: SPEED_LEVELS[speed] ? speed : DEFAULT_SPEED_INDEX,
    modo: lugar(TARGET_MODES, pedido.tm),
  };
}

/** The level that the filter names. */
export const nivelDe = ({ drill, nivel }: Filtro) => drill.levels[nivel] ?? { id: '', label: '' };
