export { EscolarEntradas } from './EscolarEntradas';
