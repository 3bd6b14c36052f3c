export { type Drill, type DrillId, drillById, encontrarDrill } from './catalogo';
export type * from './contrato.dados';
export * from './escada';
export { type Ambiente, criarEstado, type Motor } from './motor/motor';
export { useMotor } from './motor/useMotor';
export * from './niveis';
