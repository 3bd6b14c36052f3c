/*
 * Joins the content tables into one list in which rows carry their audience. The field exercises
 * come in as an argument and are imported as a type alone, so this module does not pull their code
 * along.
 */
import type { Publico } from '@/data/produto';
import type { ExercicioBase } from '@/data/tipos';
import type { ExercicioDeCampo } from './field/exerciciosDeCampo';
import { GR_BASE } from './gr/grBase.dados';
import { publicoDeOrigem } from './publicos';
import { derivarProativos } from './rotinas/proativos';
import { ROTINAS_LIVRES } from './rotinas/rotinasGr.dados';

export type EntradaDoCatalogo = Readonly<ExercicioBase & { publico: Publico }>;

/** The built-in catalogue: goalkeeper and routine exercises, then these for field players, without their drawings. */
export function montarCatalogo(campo: readonly ExercicioDeCampo[]): readonly EntradaDoCatalogo[] {
  // `GR_BASE` serves twice: as rows, and as the names that `derivarProativos` must not repeat.
  return [
    ...[...GR_BASE, ...derivarProativos(GR_BASE, ROTINAS_LIVRES)].map((e) => ({ ...e, publico: publicoDeOrigem(e) })),
    ...campo.map(({ desenho: _, ...e }) => e),
  ];
}
