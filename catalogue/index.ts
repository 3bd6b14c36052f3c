export { useBibliotecaAPostos } from './biblioteca/bibliotecaAPostos';
export { TreinoDeEscolha } from './biblioteca/TreinoDeEscolha';
export { carregarCatalogo, carregarDesenho, carregarRotinas, VERSAO_DO_CATALOGO } from './carregar';
export type { CategoriaLivre, EntradaDoCatalogo, ExercicioDeRotina, GrupoDeRotinas, Rotina } from './conteudo';
export type { Diagrama } from './diagrama/diagrama';
export * from './taxonomia';
export { useCatalogoVisivel } from './visibilidade';
