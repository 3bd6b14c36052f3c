import {
  contarItensDasSessoes,
  contarItensDosPlanos,
  listSessionInstances,
  listSessionPlans,
  seedExerciciosIfNeeded,
  seedSessionPlansIfNeeded,
} from '@/data/store';

export type PlanoDaLista = Awaited<ReturnType<typeof lerPlanos>>[number];
export type SessaoDaLista = Awaited<ReturnType<typeof lerSessoes>>[number];

export async function lerPlanos() {
  // A seeding that fails is tried again by the next load; the coach's own plans show meanwhile.
  await seedExerciciosIfNeeded()
    .then(seedSessionPlansIfNeeded)
    .catch(() => {});
  const [planos, itens] = await Promise.all([listSessionPlans(), contarItensDosPlanos()]);
  return planos.map((plano) => ({ ...plano, nItens: itens.get(plano.id) ?? 0 }));
}

/** `plano` is the name of the session's plan; null when that is gone or there never was one. */
export async function lerSessoes() {
  const [sessoes, planos, itens] = await Promise.all([
    listSessionInstances(),
    listSessionPlans(),
    contarItensDasSessoes(),
  ]);
  const nomes = new Map<string | null, string>(planos.map(({ id, nome }) => [id, nome]));
  return sessoes.map((sessao) => ({
    ...sessao,
    plano: nomes.get(sessao.planId) ?? null,
    nItens: itens.get(sessao.id) ?? 0,
  }));
}
