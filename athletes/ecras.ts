export { AtletasNoTelefone } from './AtletasNoTelefone';
