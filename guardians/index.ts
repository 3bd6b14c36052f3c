export { EscolarEntradas } from './consentimentos/EscolarEntradas';
export { useEducandos } from './educandos';
export { ClubesComAcesso } from './ligacoes/ClubesComAcesso';
