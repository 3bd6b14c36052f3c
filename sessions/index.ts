export { AQUECIMENTO_SUGERIDO } from './aquecimento';
