export { PranchetaSpike } from './teste/PranchetaSpike';
