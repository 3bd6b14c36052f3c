export { AtletasLigados } from './ligacoes/AtletasLigados';
export { Plantel } from './plantel/Plantel';
