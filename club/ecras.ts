export { Secretaria } from './secretaria/Secretaria';
