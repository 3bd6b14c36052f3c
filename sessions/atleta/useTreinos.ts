import { atribuicoesCache, ensureGlobalLibrary, listExercicios, seedExerciciosIfNeeded } from '@/data/store';
import { useCarregar, useCarregarLocal } from '@/shell/carregar';
import { usePrimeiroDoTelefone } from '@/shell/usePrimeiroDoTelefone';
import { buscarTreinos } from '../buscarTreinos';
import type { Biblioteca } from './regras';

async function lerTreinos() {
  const treinos = await atribuicoesCache('athlete');
  return treinos.length ? treinos : null;
}

/** The athlete's trainings. With none on the phone, only the server can tell that there are none. */
export const useTreinos = () =>
  usePrimeiroDoTelefone('meusTreinos', lerTreinos, (token) => buscarTreinos('athlete', token));

async function lerBiblioteca(): Promise<Biblioteca> {
  await seedExerciciosIfNeeded();
  return new Map((await listExercicios()).map(({ id, descricao, material }) => [id, { descricao, material }]));
}

/** Nothing waits for it: until it is there, and when it fails, items show only what they carry themselves. */
export function useBiblioteca(): Biblioteca | undefined {
  const { dados, recarregar } = useCarregarLocal(['descricoesDosExercicios'], lerBiblioteca);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the answer doesn't depend on who is told of it.
  useCarregar(['bibliotecaGlobal'], async () => {
    const novos = await ensureGlobalLibrary();
    if (novos) await recarregar();
    return novos;
  });
  return dados;
}
