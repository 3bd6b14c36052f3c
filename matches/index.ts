export { carregarPorEnviar } from './carregarPorEnviar';
export { SEM_NOME, tituloDoJogo } from './registos/nomes';
export { nossoResultado } from './registos/nossoResultado';
