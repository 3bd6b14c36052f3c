import { abrir } from './abrir.apoio';
import type { Gesto, Momento } from './gestos.apoio';

/** What a coach gives an athlete, and what an athlete does on their own. */
async function darTreino({ store, acaso, n, livro, user }: Momento): Promise<unknown> {
  const atleta = acaso.um(await store.listAtletas());
  if (!atleta || !user) return null;
  if (user.tipo === 'treinador') {
    const title = `Treino ${n}`;
    livro.treinos.add(title);
    await store.enfileirarAtribuicao({ atletaId: atleta.id, title });
    return livro.guardados.set(title, atleta.id);
  }
  const { id } = await store.iniciarRotina(atleta.id, `rotina-${n}`, 3);
  await store.concluirRotina(id);
  return livro.guardados.set(id, atleta.id);
}

/** Does a training of the list, or removes it. */
async function tratarTreino({ store, api, acaso, livro, user }: Momento): Promise<unknown> {
  if (!user) return null;
  const papel = user.tipo === 'treinador' ? 'coach' : 'athlete';
  const pedir = papel === 'coach' ? api.apiCoachAssignments : api.apiMyAssignments;
  abrir({ store, api }, async (token, db, pedidaEm) => {
    const { assignments } = await pedir(token);
    await store.guardarAtribuicoesCache(papel, assignments, pedidaEm, db);
  });
  const treino = acaso.um((await store.atribuicoesCache(papel)).filter(({ status }) => status !== 'completed'));
  if (!treino) return null;
  if (papel === 'coach' && acaso.sim(0.3)) {
    await store.enfileirarOpAtribuicao('delete', treino.id);
    await store.removerAtribuicaoCache(treino.id);
    return livro.retirados.add(treino.title);
  }
  await store.enfileirarOpAtribuicao('complete', treino.id);
  await store.aplicarConclusaoCache(treino.id, papel === 'coach' ? 'treinador' : 'atleta');
  return livro.feitos.add(treino.title);
}

/** Takes back one that the server's list doesn't have yet. */
async function retirarTreino({ store, acaso, livro }: Momento): Promise<unknown> {
  const treino = acaso.um(await store.atribuicoesEmEspera([]));
  if (!treino?.client_op_id) return null;
  // Nobody expects the training any more: an app that is ended here may or may not have taken it back.
  livro.guardados.delete(treino.title);
  await store.retirarAtribuicao(treino.client_op_id);
  return livro.retirados.add(treino.title);
}

export const TREINOS: readonly Gesto[] = [
  darTreino,
  darTreino,
  darTreino,
  darTreino,
  tratarTreino,
  tratarTreino,
  tratarTreino,
  retirarTreino,
];
