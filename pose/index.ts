export { type ObservacaoApresentada, observacoesApresentadas } from './observacoes/observacoes';
