import { useCarregarLocal } from '@/shell/carregar';

/** For a screen that leads to the squad: reads ahead what it shows, so that its first rows are there at once. */
export function usePlantelAPostos(): void {
  useCarregarLocal(['plantel'], () => import('../ecras').then((m) => m.lerPlantel()));
}
