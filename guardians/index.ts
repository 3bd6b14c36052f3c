export { EscolarEntradas } from './consentimentos/EscolarEntradas';
export { useEducandos } from './educandos';

/** For `usePeca`. */
export const carregarClubesComAcesso = async () => (await import('./ecras')).ClubesComAcesso;
export const carregarMeusFisios = async () => (await import('./ecras')).MeusFisios;
