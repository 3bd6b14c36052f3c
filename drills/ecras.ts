export { BleDiagnostico } from './diagnostico/BleDiagnostico';
export { DrillsHub } from './hub/DrillsHub';
export { GlobalRanking } from './rankings/GlobalRanking';
export { Rankings } from './rankings/Rankings';
export { GoNoGo } from './solo/GoNoGo';
export { ReacaoSimples } from './solo/ReacaoSimples';
export { Simon } from './solo/Simon';
