export {
  buscarEquipa,
  buscarEquipas,
  type EquipaVista,
  type LinhaDeEquipa,
  lerEquipa,
  lerEquipas,
  lerEquipasDoAdjunto,
} from './equipa/leituras';
export type { LinhaDeMembro } from './equipa/membros';
export {
  guardarPapel,
  lerPapel,
  limparCodigo,
  marcaDoPapel,
  type Papel,
  podeApagarJogo,
  podeConvocar,
  podeEditarEquipa,
  podeOperar,
  podeRegistar,
} from './equipa/papeis';
export { useEquipa, useEquipas } from './equipa/useEquipas';
export { CargaSemanalCard } from './ficha/CargaSemanalCard';
export { EscolarEntradaTreinador } from './ficha/EscolarEntradaTreinador';
export { imcDe } from './medicoes';
export { NivelCard } from './nivel/NivelCard';
export { usePlantelAPostos } from './plantel/usePlantelAPostos';
export { textoDaPosicao } from './textoDaPosicao';
