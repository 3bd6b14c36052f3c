import { apiMyAssignments } from '@/data/api';
import {
  atribuicoesCache,
  ensureGlobalLibrary,
  getDb,
  guardarAtribuicoesCache,
  listExercicios,
  nowIso,
  removerAtribuicoesBlePorOpIds,
  seedExerciciosIfNeeded,
} from '@/data/store';
import { useCarregar, useCarregarLocal } from '@/shell/carregar';
import { usePrimeiroDoTelefone } from '@/shell/usePrimeiroDoTelefone';
import type { Biblioteca } from './regras';

let pedidas = 0;
let guardada = 0;

async function buscarTreinos(token: string): Promise<boolean> {
  // Held from the start: an answer that comes after a change of account finds these records closed.
  const db = await getDb();
  const vez = ++pedidas;
  const pedidaEm = nowIso();
  const { assignments, deleted_op_ids } = await apiMyAssignments(token);
  // A list that a newer one has overtaken would bring back what was deleted in between.
  if (vez < guardada) return true;
  guardada = vez;
  await guardarAtribuicoesCache('athlete', assignments, pedidaEm, db);
  await removerAtribuicoesBlePorOpIds(deleted_op_ids ?? [], db);
  return true;
}

async function lerTreinos() {
  const treinos = await atribuicoesCache('athlete');
  return treinos.length ? treinos : null;
}

/** The athlete's trainings. With none on the phone, only the server can tell that there are none. */
export const useTreinos = () => usePrimeiroDoTelefone('meusTreinos', lerTreinos, buscarTreinos);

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
