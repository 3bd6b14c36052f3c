import { listAtletas } from '@/data/store';
import { useCarregarLocal } from '@/shell/carregar';
import { nomesDistintos } from './nomesDistintos';

/** `nomesDistintos` for a screen that shows somebody who was chosen before, among all athletes on this phone. */
export const useNomesDistintos = () =>
  nomesDistintos(useCarregarLocal(['nomesDistintos'], () => listAtletas()).dados ?? []);
