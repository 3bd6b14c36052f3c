export { carregarPorEnviar } from './carregarPorEnviar';
export { SEM_NOME, tituloDoJogo } from './registos/nomes';
export { nossoResultado } from './registos/nossoResultado';

/** For the home of those who may record a match on a pitch without network. */
export const levarJogos = async (token: string) => (await import('./ecras')).levarJogos(token);
