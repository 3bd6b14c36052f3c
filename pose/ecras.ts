export { CameraDiagnostico } from './diagnostico/CameraDiagnostico';
export { SpikeImpulsao } from './salto/SpikeImpulsao';
