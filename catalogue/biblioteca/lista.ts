import type { PastaDeExercicios } from '@/data/api';
import { serveAoEscalao } from '@/data/escaloes';
import type { Exercicio } from '@/data/tipos';
import { CATEGORIAS, subcategoriaOrdem } from '../taxonomia';

/** An exercise as the library lists it, with what would otherwise be worked out at each letter typed. */
export interface ItemDaBiblioteca extends Exercicio {
  procura: string;
  ordem: number;
}

/** What the person narrowed the library to; null lets everything through. */
export interface Filtros {
  categoria: string | null;
  fase: string | null;
  escalao: string | null;
  pasta: number | null;
}

export const SEM_FILTROS: Filtros = { categoria: null, fase: null, escalao: null, pasta: null };

const LUGAR_DA_CATEGORIA = new Map(CATEGORIAS.map(({ id }, lugar) => [id, lugar]));

const ordemDe = ({ categoria, subcategoria }: Exercicio) =>
  (LUGAR_DA_CATEGORIA.get(categoria) ?? 99) * 100 + subcategoriaOrdem(subcategoria);

/** Puts the exercises in the library's order: category, subcategory, name. */
export function prepararBiblioteca(exercicios: readonly Exercicio[]): ItemDaBiblioteca[] {
  const { compare } = new Intl.Collator('pt');
  return exercicios
    .map((exercicio) => ({ ...exercicio, procura: exercicio.nome.toLowerCase(), ordem: ordemDe(exercicio) }))
    .sort((a, b) => a.ordem - b.ordem || compare(a.nome, b.nome));
}

export function filtrar(
  itens: readonly ItemDaBiblioteca[],
  texto: string,
  { categoria, fase, escalao, pasta }: Filtros,
  pastas: readonly PastaDeExercicios[],
  mostra: (item: ItemDaBiblioteca) => boolean,
): ItemDaBiblioteca[] {
  const procurado = texto.trim().toLowerCase();
  const naPasta = pastas.find(({ id }) => id === pasta)?.exercicios;
  const guardados = naPasta && new Set(naPasta);
  return itens.filter(
    (item) =>
      item.procura.includes(procurado) &&
      (!categoria || item.categoria === categoria) &&
      (!fase || item.fase === fase) &&
      (!escalao || serveAoEscalao(item, escalao)) &&
      (!guardados || guardados.has(item.id)) &&
      mostra(item),
  );
}

/** The list with one exercise at its top, even if the search or the filters leave that exercise out. */
export function comPrimeiro(lista: ItemDaBiblioteca[], primeiro: ItemDaBiblioteca | undefined): ItemDaBiblioteca[] {
  return primeiro ? [primeiro, ...lista.filter(({ id }) => id !== primeiro.id)] : lista;
}

/** Whether a card stands under a subheading of its own. */
export const abreSubcategoria = (item: ItemDaBiblioteca, anterior: ItemDaBiblioteca | undefined): boolean =>
  !!item.subcategoria && (item.subcategoria !== anterior?.subcategoria || item.categoria !== anterior.categoria);
