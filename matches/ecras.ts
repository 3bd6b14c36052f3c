export { Banco } from './banco/Banco';
export { CalendarioImportar } from './importar/CalendarioImportar';
export { Jogo } from './jogo/Jogo';
export { Jogos } from './jogo/Jogos';
