export { carregarPorEnviar } from './carregarPorEnviar';
export { nossoResultado } from './registos/jogo';
export { SEM_NOME, tituloDoJogo } from './registos/nomes';
