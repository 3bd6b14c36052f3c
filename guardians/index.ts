export { EscolarEntradas } from './consentimentos/EscolarEntradas';
export { ClubesComAcesso } from './ligacoes/ClubesComAcesso';
