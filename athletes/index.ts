export { EscolarEntradaTreinador } from './EscolarEntradaTreinador';
export { NivelCard } from './NivelCard';
