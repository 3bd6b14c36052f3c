export { DrillsHub } from './DrillsHub';
export { GlobalRanking } from './GlobalRanking';
export { GoNoGo } from './GoNoGo';
export { Rankings } from './Rankings';
export { ReacaoSimples } from './ReacaoSimples';
export { Simon } from './Simon';
