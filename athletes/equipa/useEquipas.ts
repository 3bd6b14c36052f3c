import { type CargaGuardada, usePrimeiroDoTelefone } from '@/shell/usePrimeiroDoTelefone';
import { buscarEquipa, buscarEquipas, type EquipaVista, type LinhaDeEquipa, lerEquipa, lerEquipas } from './leituras';

/** The account's teams, also without network. */
export const useEquipas = (): CargaGuardada<LinhaDeEquipa[]> =>
  usePrimeiroDoTelefone('equipas', lerEquipas, (token) => buscarEquipas(token).then(() => true));

/** One team with its members and trainings, by either of its references; nothing while `ref` is empty. */
export const useEquipa = (ref: string): CargaGuardada<EquipaVista> =>
  usePrimeiroDoTelefone(
    `equipa ${ref}`,
    () => lerEquipa(ref),
    (token) => buscarEquipa(token, ref),
  );
