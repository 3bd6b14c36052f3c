export { carregarPorEnviar } from './carregarPorEnviar';
export { SEM_NOME, tituloDoJogo } from './registos/nomes';
