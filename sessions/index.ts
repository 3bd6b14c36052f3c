export * from './aquecimento';
export * from './minutos';
export * from './presencas';
export * from './semana';
export * from './sessaoDaEquipa';
