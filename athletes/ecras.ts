export { AtletaAvaliacao } from './avaliacoes/AtletaAvaliacao';
export { Avaliacoes } from './avaliacoes/Avaliacoes';
export { Desenvolvimento } from './desenvolvimento/Desenvolvimento';
export { Equipa } from './equipa/Equipa';
export { Ficha } from './ficha/Ficha';
export { AtletasLigados } from './ligacoes/AtletasLigados';
export { Plantel } from './plantel/Plantel';
