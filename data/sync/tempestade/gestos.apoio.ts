import type { User } from '@/data/tipos';
import { EQUIPAS } from './equipas.apoio';
import type { Livro } from './livro.apoio';
import type { Acaso } from './relogio.apoio';
import type { App } from './telefone.apoio';
import { TREINOS } from './treinos.apoio';

export interface Momento {
  store: App['store'];
  api: App['api'];
  acaso: Acaso;
  livro: Livro;
  /** A number that nobody else has written. */
  n: number;
  user: User | null;
  /** On which phone. */
  quem: string;
}
/** Something that a person does on a phone. */
export type Gesto = (momento: Momento) => Promise<unknown>;

const DIA = '2026-01-05';
const NASCIMENTO = '2002-03-04';
const alvo = { targetType: 'group', targetRef: null } as const;

/** One of a few records, so that people meet on the same ones; null for a new one. */
const umOuNovo = <T>(acaso: Acaso, lista: readonly T[], quantos = 6): T | null =>
  (lista.length >= quantos || acaso.sim(0.5) ? acaso.um(lista) : null) ?? null;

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

async function mexerNumAtleta({ store, acaso, n }: Momento): Promise<unknown> {
  const atleta = umOuNovo(acaso, await store.listAtletas());
  const dados = { nome: `Atleta ${n}`, posicao: `Lugar ${n}` };
  if (!atleta) return store.createAtleta({ ...dados, dataNascimento: NASCIMENTO });
  if (atleta.user_id === null && acaso.sim(0.1)) return store.deleteAtleta(atleta.id);
  return store.updateAtleta(atleta.id, acaso.sim(0.5) ? { nome: dados.nome } : { posicao: dados.posicao });
}

async function treinar({ store, acaso, n, user }: Momento): Promise<unknown> {
  const atleta = acaso.um(await store.listAtletas());
  if (!atleta) return null;
  if (acaso.sim(0.5)) return store.createMedicao({ atletaId: atleta.id, tipo: 'peso', valor: n + 0.1, medidoEm: DIA });
  const medicao = acaso.um(await store.listMedicoes(atleta.id));
  const seu = atleta.user_id === null || atleta.user_id === user?.id;
  if (medicao && seu && acaso.sim(0.3)) return store.deleteMedicao(medicao.id);
  return store.saveResultado({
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
}

async function mexerNumBloco({ store, acaso, n }: Momento): Promise<unknown> {
  const um = umOuNovo(acaso, await store.listMesociclos(), 3);
  if (!um) return store.createMesociclo(mesociclo(n));
  if (acaso.sim(0.1)) return store.deleteMesociclo(um.id);
  if (acaso.sim(0.5))
    return store.updateMesociclo(um.id, acaso.sim(0.5) ? { nome: `Bloco ${n}` } : { foco: `Foco ${n}` });
  // Moves the block's beginning or its end, never past the other.
  const dia = `2026-01-${Math.floor(acaso.entre(10, 30))}`;
  return store.updateMesociclo(
    um.id,
    dia > um.fim || (dia > um.inicio && acaso.sim(0.5)) ? { fim: dia } : { inicio: dia },
  );
}

async function mexerNumExercicio({ store, acaso, n }: Momento): Promise<unknown> {
  const proprios = (await store.listExercicios()).filter((e) => e.origem === 'custom');
  const um = umOuNovo(acaso, proprios, 3);
  if (!um) return store.createExercicio(exercicio(n));
  if (acaso.sim(0.1)) return store.deleteExercicio(um.id);
  return store.updateExercicio(um.id, acaso.sim(0.5) ? { nome: `Exercício ${n}` } : { descricao: `Texto ${n}` });
}

async function mexerNumPlano({ store, acaso, n }: Momento): Promise<void> {
  const um = umOuNovo(acaso, await store.listSessionPlans(), 4);
  if (um && acaso.sim(0.1)) return store.deleteSessionPlan(um.id);
  if (um) await store.updateSessionPlan(um.id, acaso.sim(0.5) ? { nome: `Plano ${n}` } : { escalao: `Sub-${n}` });
  const id = um?.id ?? (await store.createSessionPlan(plano(n))).id;
  const ficam = (await store.listSessionPlanItems(id)).filter(() => acaso.sim(0.8));
  const mudado = acaso.um(ficam);
  const mudanca = acaso.sim(0.5) ? { notes: `${n}` } : { sets: n };
  await store.replaceSessionPlanItems(id, [
    ...ficam.map((item, ordem) => ({ ...item, ...(item === mudado && mudanca), ordem })),
    ...(ficam.length < 3 ? [itemDoPlano(n, ficam.length)] : []),
  ]);
}

const PLANTEL = ['p1', 'p2', 'p3'];

async function darSessao({ store, acaso, n }: Momento): Promise<unknown> {
  const sessao = umOuNovo(acaso, await store.listSessionInstances(), 4);
  if (!sessao) {
    const um = acaso.um(await store.listSessionPlans());
    return um && store.createSessionInstanceFromPlan(um.id, { ...alvo, presencas: [], date: DIA });
  }
  if (acaso.sim(0.1)) return store.deleteSessionInstance(sessao.id);
  const quem = acaso.um(PLANTEL) ?? '';
  await store.updateSessionInstance(sessao.id, { marcas: { [quem]: `f${n}` }, plantel: PLANTEL });
  const item = acaso.um(await store.listSessionInstanceItems(sessao.id));
  return item && store.updateSessionInstanceItemExec(item.id, acaso.sim(0.5) ? { notasExec: `n${n}` } : { cargaKg: n });
}

export const GESTOS: readonly Gesto[] = [
  mexerNumAtleta,
  mexerNumAtleta,
  mexerNumAtleta,
  treinar,
  treinar,
  mexerNumBloco,
  mexerNumBloco,
  mexerNumExercicio,
  mexerNumPlano,
  darSessao,
  darSessao,
  ...EQUIPAS,
  ...TREINOS,
  reparar,
  ({ store }) => store.seedSessionPlansIfNeeded(),
];

/** The athlete recognises an earlier profile as their own, as the home offers. */
async function reparar({ store, api, acaso, user }: Momento): Promise<unknown> {
  const achado = user?.tipo === 'atleta' && acaso.sim(0.3) && (await store.findOrphanCandidate(user.id));
  if (!achado) return null;
  const { orphan, self } = achado;
  if (!orphan.syncedAt) return store.repairOrphanLocal(orphan.id, self.id);
  const token = (await api.getAuth())?.token ?? '';
  return api.apiMergeAtletas(token, orphan.id, self.id).then(
    () => store.seguirFusao(orphan.id, self.id),
    () => null,
  );
}

/** What onboarding does for an athlete without a profile. */
export async function criarPerfil({ store, acaso, n, user }: Momento): Promise<unknown> {
  if (user?.tipo !== 'atleta' || (await store.getMyAtleta(user.id))) return null;
  const meu = acaso.um(await store.listUnclaimedProfiles());
  const dados = { nome: `Atleta ${n}`, dataNascimento: NASCIMENTO, userId: user.id };
  return store.createSelfProfile(dados, meu && acaso.sim(0.7) ? { adopt: meu.id } : { createNew: true });
}
