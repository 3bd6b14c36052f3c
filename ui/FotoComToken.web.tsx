// The browser's image element sends no token.
export { FotoEmMemoria as FotoComToken } from './FotoEmMemoria';
