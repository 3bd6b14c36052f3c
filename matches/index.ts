export { JogosPorEnviar } from './JogosPorEnviar';
export { SEM_NOME, tituloDoJogo } from './registos/nomes';
