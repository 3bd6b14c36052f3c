export { SEM_NOME, tituloDoJogo } from './registos/nomes';
