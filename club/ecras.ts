export { MeusDocumentosScreen } from './familia/MeusDocumentosScreen';
export { PaginaDoClube } from './pagina/PaginaDoClube';
export { ClubeScreen } from './pessoal/ClubeScreen';
export { Secretaria } from './secretaria/Secretaria';
export { ClubeEquipas } from './visao/ClubeEquipas';
export { VisaoClube } from './visao/VisaoClube';
