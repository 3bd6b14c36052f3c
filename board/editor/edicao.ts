import type { Diagrama, Elemento, Passo } from '@/catalogue/diagrama';

/** A change to one step. Ids may repeat in other steps, so none of these looks beyond its own. */
export type Edicao = (passo: Passo) => Passo;

export const juntar =
  (novo: Elemento): Edicao =>
  (passo) => [...passo, novo];

export const tirar =
  (id: number): Edicao =>
  (passo) =>
    passo.filter((e) => e.id !== id);

export const trocar =
  (id: number, mudar: (e: Elemento) => Elemento): Edicao =>
  (passo) =>
    passo.map((e) => (e.id === id ? mudar(e) : e));

export const noPasso = (desenho: Diagrama, n: number, edicao: Edicao): Diagrama => ({
  ...desenho,
  steps: desenho.steps.map((passo, i) => (i === n ? edicao(passo) : passo)),
});

export const novoId = (passos: readonly Passo[]) => passos.flat().reduce((maior, { id }) => Math.max(maior, id), 0) + 1;

/** Metres from an element to its copy, along both sides of the pitch. */
const DESVIO_DA_COPIA = 0.5;

export const copiaDe = (e: Elemento, id: number): Elemento => ({
  ...e,
  id,
  x: e.x + DESVIO_DA_COPIA,
  y: e.y + DESVIO_DA_COPIA,
});
