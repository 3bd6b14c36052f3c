export { BleDiagnostico } from './diagnostico/BleDiagnostico';
export { DrillsHub } from './hub/DrillsHub';
export { GlobalRanking } from './rankings/GlobalRanking';
export { Rankings } from './rankings/Rankings';
export { SalaReacao } from './sala/SalaReacao';
export { GoNoGo } from './solo/GoNoGo';
export { ReacaoSimples } from './solo/ReacaoSimples';
export { Simon } from './solo/Simon';
