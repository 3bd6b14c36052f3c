export { ClubesComAcesso } from './ClubesComAcesso';
export { EscolarEntradas } from './EscolarEntradas';
