export { Prancheta } from './editor/Prancheta';
export { PranchetaSpike } from './teste/PranchetaSpike';
