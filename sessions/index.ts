// Big content: loads when it is first needed.
export const carregarPlanosBase = () => import('./planosBase.dados');
