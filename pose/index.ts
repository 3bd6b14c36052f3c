export { lerAchado } from './lerAchado';
export { lerMedida } from './lerMedida';
export { observacoesApresentadas } from './observacoes/observacoes';
