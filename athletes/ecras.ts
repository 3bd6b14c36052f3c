export { Equipa } from './equipa/Equipa';
export { Ficha } from './ficha/Ficha';
export { AtletasLigados } from './ligacoes/AtletasLigados';
export { Plantel } from './plantel/Plantel';
