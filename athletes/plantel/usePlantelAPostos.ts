import { esperarRegistos } from '@/data/esperarRegistos';
import type { Auth } from '@/data/tipos';
import { useCarregar, useCarregarLocal } from '@/shell/carregar';
import { levarEquipas } from '../equipa/leituras';
import { buscarEstadosClinicos } from '../estadosClinicos';

const lerPlantel = () => import('../ecras').then((ecras) => ecras.lerPlantel());

/** The next screen may open on a pitch without network. */
const levarParaOCampo = async ({ token }: Auth) => {
  // The restrictions of athletes who aren't on the phone yet would not be kept.
  await esperarRegistos();
  await Promise.all([levarEquipas(token), buscarEstadosClinicos(token)]);
  return true;
};

/**
 * For a screen that leads to the squad: reads ahead what it shows, so that its first rows are there at once, and fetches
 * what a pitch without network takes.
 */
export function usePlantelAPostos(): void {
  useCarregarLocal(['plantel'], lerPlantel);
  useCarregar(['paraOCampo'], levarParaOCampo, { semPressa: true });
}
