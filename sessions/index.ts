export { AQUECIMENTO_SUGERIDO } from './aquecimento';
export { buscarTreinos } from './buscarTreinos';
