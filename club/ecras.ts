export { Secretaria } from './secretaria/Secretaria';
export { PaginaDoClube } from './pagina/PaginaDoClube';
export { ClubeScreen } from './pessoal/ClubeScreen';
