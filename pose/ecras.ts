export { PoseSpike } from './alvos/PoseSpike';
export { Analises } from './analises/Analises';
export { AnaliseCaptura } from './captura/AnaliseCaptura';
export { CameraDiagnostico } from './diagnostico/CameraDiagnostico';
export { SpikeImpulsao } from './salto/SpikeImpulsao';
export { Telestracao } from './telestracao/Telestracao';
