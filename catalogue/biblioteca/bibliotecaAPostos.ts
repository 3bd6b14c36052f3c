import { useCarregarLocal } from '@/shell/carregar';
import { useCatalogoVisivel } from '../visibilidade';

/** For a screen that leads to the library: reads ahead what it shows, so that its first exercises are there at once. */
export function useBibliotecaAPostos(): void {
  useCatalogoVisivel();
  useCarregarLocal(['exercicios'], () => import('../ecras').then((m) => m.lerBiblioteca()));
}
