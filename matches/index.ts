export { porPontos } from './porPontos';
export { SEM_NOME, tituloDoJogo } from './registos/nomes';
