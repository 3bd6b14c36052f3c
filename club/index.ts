export { MeusDocumentosEntrada } from './familia/MeusDocumentosEntrada';
