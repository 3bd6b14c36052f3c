export { observacoesApresentadas } from './observacoes/observacoes';
