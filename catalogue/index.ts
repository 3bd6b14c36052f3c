export { useBibliotecaAPostos } from './biblioteca/bibliotecaAPostos';

// Big content: each loads when it is first needed.
export const carregarCatalogo = () => import('./conteudo');
export const carregarDesenhos = () => import('./desenhosDaPlataforma');
export const carregarRotinas = () => import('./conteudo');
