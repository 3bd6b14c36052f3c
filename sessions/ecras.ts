export { Sessoes } from './Sessoes';
