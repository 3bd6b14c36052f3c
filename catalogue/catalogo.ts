import type { Publico } from '@/data/produto';
import type { ExercicioBase } from '@/data/tipos';
import { EXERCICIOS_DE_CAMPO, type ExercicioDeCampo } from './field/exerciciosDeCampo';
import { GR_BASE } from './gr/grBase.dados';
import { publicoDeOrigem } from './publicos';
import { derivarProativos } from './rotinas/proativos';
import { ROTINAS_LIVRES } from './rotinas/rotinasGr.dados';

export type EntradaDoCatalogo = Readonly<ExercicioBase & { publico: Publico }>;

/** Field exercises say themselves whom they serve, and leave their drawings to the map of drawings. */
export function montarCatalogo(
  guardaRedes: readonly ExercicioBase[],
  campo: readonly ExercicioDeCampo[],
): readonly EntradaDoCatalogo[] {
  return [
    ...guardaRedes.map((e) => ({ ...e, publico: publicoDeOrigem(e) })),
    ...campo.map(({ desenho: _, ...e }) => e),
  ];
}

/** The built-in exercises, in the order in which the store seeds them. */
export const CATALOGO_BASE = montarCatalogo(
  [...GR_BASE, ...derivarProativos(GR_BASE, ROTINAS_LIVRES)],
  EXERCICIOS_DE_CAMPO,
);

/** The name under which the store is handed the catalogue. */
export const SEED_EXERCICIOS = CATALOGO_BASE;
