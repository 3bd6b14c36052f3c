export { MeusDocumentosEntrada } from './MeusDocumentosEntrada';
