import { useCarregarLocal } from '@/shell/carregar';
import { useCatalogoVisivel } from '../visibilidade';

const lerBiblioteca = () => import('../ecras').then((ecras) => ecras.lerBiblioteca());

/** For a screen that leads to the library: reads ahead what it shows, so that its first exercises are there at once. */
export function useBibliotecaAPostos(): void {
  useCatalogoVisivel();
  useCarregarLocal(['exercicios'], lerBiblioteca);
}
