import type { Atleta } from '@/data/tipos';
import type { Acaso } from './relogio';
import type { App } from './telefone';

type Store = App['store'];
/** Something that a person does on a phone. `n` is a number that nobody else has written. */
export type Gesto = (store: Store, n: number, acaso: Acaso) => Promise<unknown>;

const DIA = '2026-01-05';
const alvo = { targetType: 'group', targetRef: null } as const;

const umAtleta = async (store: Store, acaso: Acaso): Promise<Atleta | undefined> => acaso.um(await store.listAtletas());

const itemDoPlano = (n: number, ordem: number) => ({
  ordem,
  exerciseId: 'base-1',
  autonomo: false,
  sets: 3,
  restSec: null,
  durationSec: 600,
  notes: `${n}-${ordem}`,
  params: { paramsVersion: 1, reps: ordem },
});

const exercicio = (n: number) => ({
  nome: `Exercício ${n}`,
  categoria: 'tecnica',
  fase: 'formacao',
  escalaoMin: 'Sub-13',
  escalaoMax: 'Sénior',
  duracaoMin: 10,
  intensidade: 3,
  material: '',
  descricao: '',
});

const mesociclo = (n: number) => ({ nome: `Bloco ${n}`, inicio: DIA, fim: DIA, foco: '' });

const plano = (n: number) => ({
  nome: `Plano ${n}`,
  escalao: 'Sub-13',
  fase: 'formacao',
  origin: 'manual' as const,
  ...alvo,
});

export const GESTOS: Record<string, Gesto> = {
  criarAtleta: (store, n) => store.createAtleta({ nome: `Atleta ${n}`, dataNascimento: '2012-03-04' }),
  async mudarAtleta(store, n, acaso) {
    const atleta = await umAtleta(store, acaso);
    if (atleta) await store.updateAtleta(atleta.id, { nome: `Atleta ${n}`, dataNascimento: atleta.dataNascimento });
  },
  async apagarAtleta(store, _, acaso) {
    const atleta = await umAtleta(store, acaso);
    if (atleta && atleta.user_id === null && acaso.sim(0.3)) await store.deleteAtleta(atleta.id);
  },
  async treinar(store, n, acaso) {
    const atleta = await umAtleta(store, acaso);
    if (!atleta) return;
    await store.saveResultado({
      atletaId: atleta.id,
      atletaNome: atleta.nome,
      drill: 'gonogo',
      levelId: 'facil',
      speed: 0,
      modo: 'cronometrada',
      targetMode: 'temporizado',
      duracaoMs: 0,
      pontos: n,
      acertos: 1,
      erros: 0,
      falsosPositivos: 0,
    });
  },
  async medir(store, n, acaso) {
    const atleta = await umAtleta(store, acaso);
    if (atleta) await store.createMedicao({ atletaId: atleta.id, tipo: 'peso', valor: n + 0.1, medidoEm: DIA });
  },
  async apagarMedicao(store, _, acaso) {
    const atleta = await umAtleta(store, acaso);
    const medicao = atleta && acaso.um(await store.listMedicoes(atleta.id));
    if (medicao) await store.deleteMedicao(medicao.id);
  },
  criarMesociclo: (store, n) => store.createMesociclo(mesociclo(n)),
  async mudarMesociclo(store, n, acaso) {
    const um = acaso.um(await store.listMesociclos());
    if (um) await (acaso.sim(0.2) ? store.deleteMesociclo(um.id) : store.updateMesociclo(um.id, mesociclo(n)));
  },
  criarExercicio: (store, n) => store.createExercicio(exercicio(n)),
  async mudarExercicio(store, n, acaso) {
    const um = acaso.um((await store.listExercicios()).filter((e) => e.origem === 'custom'));
    if (um) await (acaso.sim(0.2) ? store.deleteExercicio(um.id) : store.updateExercicio(um.id, exercicio(n)));
  },
  async criarPlano(store, n) {
    const { id } = await store.createSessionPlan(plano(n));
    await store.replaceSessionPlanItems(id, [itemDoPlano(n, 1), itemDoPlano(n, 2)]);
  },
  async mudarPlano(store, n, acaso) {
    const um = acaso.um(await store.listSessionPlans());
    if (!um) return;
    if (acaso.sim(0.2)) return store.deleteSessionPlan(um.id);
    const itens = (await store.listSessionPlanItems(um.id)).filter(() => acaso.sim(0.7));
    await store.updateSessionPlan(um.id, plano(n));
    await store.replaceSessionPlanItems(um.id, [
      ...itens.map(({ id }, i) => ({ id, ...itemDoPlano(n, i) })),
      itemDoPlano(n, itens.length),
    ]);
  },
  async marcarSessao(store, n, acaso) {
    const um = acaso.um(await store.listSessionPlans());
    if (um) await store.createSessionInstanceFromPlan(um.id, { ...alvo, presencas: [`p${n}`], date: DIA });
  },
  async darSessao(store, n, acaso) {
    const sessao = acaso.um(await store.listSessionInstances());
    if (!sessao) return;
    if (acaso.sim(0.2)) return store.deleteSessionInstance(sessao.id);
    await store.updateSessionInstance(sessao.id, { ...sessao, presencas: [`p${n}`] });
    const item = acaso.um(await store.listSessionInstanceItems(sessao.id));
    if (item) await store.updateSessionInstanceItemExec(item.id, { done: 'sim', notasExec: `n${n}` });
  },
};
