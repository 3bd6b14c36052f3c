export { Banco } from './banco/Banco';
export { FaltamRegistos } from './banco/FaltamRegistos';
export { DiaDeJogo } from './dia/DiaDeJogo';
export { Ficha } from './ficha/Ficha';
export { CalendarioImportar } from './importar/CalendarioImportar';
export { Jogo } from './jogo/Jogo';
export { Jogos } from './jogo/Jogos';
export { Onze } from './onze/Onze';
