import { useCarregarLocal } from '@/shell/carregar';

const lerPlantel = () => import('../ecras').then((ecras) => ecras.lerPlantel());

/** For a screen that leads to the squad: reads ahead what it shows, so that its first rows are there at once. */
export function usePlantelAPostos(): void {
  useCarregarLocal(['plantel'], lerPlantel);
}
