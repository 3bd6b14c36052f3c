export * from './aquecimento';
export * from './minutos';
export * from './presencas';
export * from './semana';
export * from './sessaoDaEquipa';

// Big content: loads when it is first needed.
export const carregarPlanosBase = () => import('./planosBase.dados');
