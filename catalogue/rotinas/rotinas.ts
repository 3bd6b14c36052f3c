import { CATEGORIAS_CAMPO_LIVRES, ROTINAS_CAMPO } from './rotinasCampo.dados';
import { CATEGORIAS_LIVRES, ROTINAS_LIVRES } from './rotinasGr.dados';
import type { CategoriaLivre, PosicaoDaRotina, Rotina } from './tipos';

export type { CategoriaLivre, ExercicioDeRotina, Rotina } from './tipos';
export { CATEGORIAS_LIVRES, ROTINAS_LIVRES };

interface GrupoDeRotinas {
  info: CategoriaLivre;
  rotinas: Rotina[];
}

const POSICOES: readonly string[] = ['def', 'med', 'ala', 'av'] satisfies PosicaoDaRotina[];

/** Looks in both lists in every edition: a stored run of either kind must still find its routine. */
export function rotinaByKey(key: string): Rotina | null {
  return [...ROTINAS_LIVRES, ...ROTINAS_CAMPO].find((r) => r.key === key) ?? null;
}

export function categoriaLivreInfo(id: string): CategoriaLivre {
  return [...CATEGORIAS_LIVRES, ...CATEGORIAS_CAMPO_LIVRES].find((c) => c.id === id) ?? CATEGORIAS_LIVRES[0];
}

/** The groups of the athlete's list. Only the field routines know positions; an unknown position sees them all. */
export function rotinasAgrupadas(deCampo = false, posicao?: string | null): GrupoDeRotinas[] {
  const categorias: readonly CategoriaLivre[] = deCampo ? CATEGORIAS_CAMPO_LIVRES : CATEGORIAS_LIVRES;
  const rotinas: readonly Rotina[] = deCampo ? ROTINAS_CAMPO : ROTINAS_LIVRES;
  const filtra = deCampo && !!posicao && POSICOES.includes(posicao);
  return categorias
    .map((info) => ({
      info,
      rotinas: rotinas.filter((r) => r.categoria === info.id && (!filtra || !r.posicao || r.posicao === posicao)),
    }))
    .filter((grupo) => grupo.rotinas.length > 0);
}
