import type { Publico } from '@/data/produto';

const POR_CATEGORIA: Readonly<Record<string, Publico>> = {
  tecnica: 'gr',
  especifico: 'gr',
  tecnica_campo: 'campo',
  finalizacao: 'campo',
  jogos_reduzidos: 'campo',
  tatica: 'campo',
};

/** Built-in exercises that serve other players than the rest of their category. */
export const PUBLICO_POR_EXERCICIO: Readonly<Record<string, Publico>> = {
  'base-aq-2': 'gr',
  'base-aq-6': 'gr',
  'base-ag-2': 'gr',
  'base-ag-3': 'gr',
  'base-ag-4': 'gr',
  'base-ag-6': 'gr',
  'base-ag-7': 'gr',
  'base-ag-8': 'gr',
  'base-pli-2': 'gr',
  'base-pw-saida-lateral-explosiva': 'gr',
  'base-pw-saida-explosiva-da-posicao-de-base': 'gr',
  'base-mob-3': 'gr',
  'base-pw-aterragem-suave-drop': 'ambos',
  'base-pw-sentar-levantar-explosivo': 'ambos',
};

/** Whom a goalkeeper or routine exercise of the built-in catalogue serves. */
export function publicoDeOrigem(exercicio: { id: string; categoria: string }): Publico {
  return PUBLICO_POR_EXERCICIO[exercicio.id] ?? POR_CATEGORIA[exercicio.categoria] ?? 'ambos';
}

/** Whether an id belongs to the built-in exercises for field players. */
export const eDeCampo = (id: string) => /^base-(tc|fi|jr|pt|aqc|agc|pvc|plc|frc|mbc)-/.test(id);

/**
 * Whom a stored exercise serves; null for an own one that doesn't say. Built-in rows carry no audience until the server
 * changes one, and telling it from the row spares the library the load of the whole catalogue.
 */
export function publicoDe(linha: { id: string; categoria: string; publico?: Publico | null }): Publico | null {
  if (linha.publico) return linha.publico;
  if (!linha.id.startsWith('base-')) return null;
  return eDeCampo(linha.id) ? 'campo' : publicoDeOrigem(linha);
}
