export { useBibliotecaAPostos } from './biblioteca/bibliotecaAPostos';
export { TreinoDeEscolha } from './biblioteca/TreinoDeEscolha';
export { carregarCatalogo, carregarDesenho, carregarRotinas, VERSAO_DO_CATALOGO } from './carregar';
export type { CategoriaLivre, ExercicioDeRotina, Rotina } from './conteudo';
export { emLinhas } from './emLinhas';
export { publicoDe } from './publicos';
export * from './taxonomia';
export { useCatalogoVisivel } from './visibilidade';
