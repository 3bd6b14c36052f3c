export { useBibliotecaAPostos } from './biblioteca/bibliotecaAPostos';
export { TreinoDeEscolha } from './biblioteca/TreinoDeEscolha';
export { carregarCatalogo, carregarDesenho, carregarRotinas, VERSAO_DO_CATALOGO } from './carregar';
export type { CategoriaLivre, ExercicioDeRotina, Rotina } from './conteudo';
export * from './taxonomia';
export { useCatalogoVisivel } from './visibilidade';
