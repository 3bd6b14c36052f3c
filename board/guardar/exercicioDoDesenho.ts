import { jaNaoExiste } from '@/data/api';
import {
  applyServerDeletion,
  createExercicio,
  type DesenhoPorGravar,
  getExercicio,
  guardarRascunho,
  lerRascunho,
} from '@/data/store';
import type { Gaveta } from './criarRascunho';
import { type RepositorioDeDiagramas, repoApp } from './repositorio';

/**
 * The exercise `ex` as a place for its drawing, on the server and on the phone. One that was removed elsewhere while it is
 * drawn begins anew with the next save, as its form does: `qual` then tells another id.
 */
export function exercicioDoDesenho(ex: string | undefined, nome: string | undefined) {
  let id = ex;
  const aoAbrir = ex ? getExercicio(ex).catch(() => null) : null;
  const repo = repoApp();
  const guardarNoTelefone = (desenho: DesenhoPorGravar | null) =>
    void guardarRascunho('desenho', id ?? '', desenho && { ...desenho, nome });

  const repositorio: Pick<RepositorioDeDiagramas, 'carregar' | 'guardar' | 'noTelefone'> = {
    ...repo,
    async guardar(_, diagrama, esperado) {
      try {
        return await repo.guardar(id ?? '', diagrama, esperado);
      } catch (erro) {
        const removido = jaNaoExiste(erro) ? await aoAbrir : null;
        if (removido?.origem !== 'custom') throw erro;
        const novo = await createExercicio(removido);
        id = novo.id;
        const guardado = await lerRascunho<DesenhoPorGravar>('desenho', removido.id);
        guardarNoTelefone(guardado && { ...guardado, esperado: null });
        await guardarRascunho('desenho', removido.id, null);
        await applyServerDeletion('exercicios', removido.id);
        return repo.guardar(id, diagrama);
      }
    },
  };
  const rascunho: Gaveta = { ler: () => lerRascunho('desenho', id ?? ''), guardar: guardarNoTelefone };
  return { qual: () => id, repositorio, rascunho };
}
