export { EscolarEntradas } from './EscolarEntradas';
export { ClubesComAcesso } from './ligacoes/ClubesComAcesso';
