export { useBibliotecaAPostos } from './biblioteca/bibliotecaAPostos';
export { TreinoDeEscolha } from './biblioteca/TreinoDeEscolha';
export type { CategoriaLivre, EntradaDoCatalogo, ExercicioDeRotina, GrupoDeRotinas, Rotina } from './conteudo';
export type { Diagrama } from './diagrama/diagrama';
export * from './taxonomia';
export { useCatalogoVisivel } from './visibilidade';

/** The one door to the built-in exercises, drawings and routines; they load when first needed. */
export const carregarCatalogo = () => import('./conteudo');
export const carregarDesenhos = carregarCatalogo;
export const carregarRotinas = carregarCatalogo;
