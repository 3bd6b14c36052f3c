export { ConsentPendingBanner } from './ConsentPendingBanner';
export {
  buscarEquipa,
  lerEquipa,
  lerEquipasDoAdjunto,
} from './equipa/leituras';
export {
  guardarPapel,
  lerPapel,
  type Papel,
  podeApagarJogo,
  podeConvocar,
  podeOperar,
  podeRegistar,
} from './equipa/papeis';
export { useEquipa, useEquipas } from './equipa/useEquipas';
export { EscolarEntradaTreinador } from './ficha/EscolarEntradaTreinador';
export { NivelCard } from './nivel/NivelCard';
export { usePlantelAPostos } from './plantel/usePlantelAPostos';
export { Restricao } from './Restricao';
export { textoDaPosicao } from './textoDaPosicao';
export { textoDoEstadoClinico } from './textoDoEstadoClinico';
export { useConsentimento } from './useConsentimento';
export { useEstadoClinico } from './useEstadoClinico';
export { useRestricoes } from './useRestricoes';

/** For `usePeca`. */
export const carregarCargaSemanal = async () => (await import('./ecras')).CargaSemanalCard;
