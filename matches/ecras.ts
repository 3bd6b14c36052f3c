export { Banco } from './banco/Banco';
