/*
 * Joins the built-in drawings of both catalogues into one map, built once when the module loads,
 * with `comMovimento` applied to each drawing. Lookups by id read that map and give null for an
 * unknown id.
 */
import type { Diagrama } from './diagrama/diagrama';
import { comMovimento } from './diagrama/movimento';
import { EXERCICIOS_DE_CAMPO, type ExercicioDeCampo } from './field/exerciciosDeCampo';
import { DESENHOS_GR } from './gr/desenhosGr';

export function montarDesenhos(
  campo: readonly ExercicioDeCampo[],
  guardaRedes: Readonly<Record<string, Diagrama>>,
): ReadonlyMap<string, Diagrama> {
  // If both sources used the same id, the later goalkeeper entry would win in the Map.
  const desenhos = [...campo.map((e) => [e.id, e.desenho] as const), ...Object.entries(guardaRedes)];
  return new Map(desenhos.map(([id, desenho]) => [id, comMovimento(desenho)]));
}

/** The built-in drawings by exercise, ready to play. */
export const DESENHOS_DA_PLATAFORMA = montarDesenhos(EXERCICIOS_DE_CAMPO, DESENHOS_GR);

export function desenhoDaPlataforma(id: string): Diagrama | null {
  return DESENHOS_DA_PLATAFORMA.get(id) ?? null;
}
