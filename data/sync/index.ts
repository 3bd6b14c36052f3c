import { criarAudiencia } from '@/data/criarAudiencia';
import { getSetting, haPlanosPorEnviar, listDeletions, markAllUnsynced } from '@/data/store';
import { type Corrida, comecarCorrida, noSeuTurno } from './corrida';
import { gravarDesenhos } from './desenhos';
import { enviarLapides, enviarLinhas } from './enviar';
import { despejarFilas } from './filas';
import { receber, receberBiblioteca, receberCatalogo, resetSyncState } from './receber';
import { fecharRuns } from './runs';
import { reconstruirSalasOffline } from './salas';

export { markDirty, runSyncNow, setSyncRunner, syncNow } from '@/data/agenda';
export { pendingFromPush } from './enviar';
export { resetSyncState } from './receber';

/** How many rows a run sent and received. */
export interface ContasDaCorrida {
  pushed: number;
  pulled: number;
  /** Why the athlete's rows stayed on the phone, when they did. */
  retidas?: 'semPerfil' | 'porAutorizar';
  /** What the server refused or didn't get, by id: teams, trainings, removals. They wait for another run. */
  falhas?: ReadonlyMap<string, unknown>;
}

const aEsperaDeNovidades = criarAudiencia();
const aEsperaDeEnvios = criarAudiencia();
const aEsperaDeRecusas = criarAudiencia();

/** Calls its listener after each pull that brought or removed something, whoever asked for the run. */
export const aoReceber = aEsperaDeNovidades.ouvir;

/** Calls its listener at the end of each run that took something out of a queue, also one that failed afterwards. */
export const aoEnviar = aEsperaDeEnvios.ouvir;

/**
 * Calls its listener at the end of each run of which the coach has to be told: trainings were refused for good, or went
 * to a part of their team. `tirarRecusadas` and `tirarIncompletas` give them.
 */
export const aoRecusarTreinos = aEsperaDeRecusas.ouvir;

const porqueRetidas = async ({ db }: Corrida) =>
  (await getSetting('syncPending', db)) === '1' ? 'porAutorizar' : 'semPerfil';

async function receberEAvisar(corrida: Corrida) {
  const recebido = await receber(corrida);
  // Screens hear of it before any other request: an edit on one that still shows the former row would write the pulled
  // one away.
  if (recebido.mudou) aEsperaDeNovidades.avisar();
  return recebido;
}

/** The order is fixed: what the queues name must be on the server before them. */
async function trocar(corrida: Corrida): Promise<ContasDaCorrida> {
  // A plan goes with all its exercises: first those that another phone has changed or added meanwhile.
  const antes = (await haPlanosPorEnviar(corrida.db)) ? (await receberEAvisar(corrida)).pulled : 0;
  // What is deleted from here on may still be among the rows that go up: it waits for the next run.
  const apagados = await listDeletions(corrida.db);
  const pushed = await enviarLinhas(corrida);
  await enviarLapides(corrida, apagados);
  const recebido = await receberEAvisar(corrida);
  // What comes again counts once.
  const pulled = Math.max(antes, recebido.pulled);
  const exercicios = await Promise.all([receberCatalogo(corrida).catch(() => false), receberBiblioteca(corrida)]);
  if (exercicios.includes(true)) aEsperaDeNovidades.avisar();
  // When the athlete's rows must stay on the phone, so must the queues: they tell as much of the athlete's trainings.
  if (pushed === null && corrida.user.tipo === 'atleta') {
    return { pushed: 0, pulled, retidas: await porqueRetidas(corrida) };
  }
  // Rows that had to wait for the pull go before the queues, which may name them.
  const depois = recebido.haMais ? await enviarLinhas(corrida) : 0;
  await despejarFilas(corrida);
  await gravarDesenhos(corrida);
  await reconstruirSalasOffline(corrida);
  await fecharRuns(corrida);
  if (pushed === null || depois === null) {
    return { pushed: pushed ?? 0, pulled, retidas: await porqueRetidas(corrida) };
  }
  return { pushed: pushed + depois, pulled };
}

const correr = (corrida: Corrida): Promise<ContasDaCorrida> =>
  trocar(corrida)
    .then((contas) => (corrida.falhas.size ? { ...contas, falhas: corrida.falhas } : contas))
    .finally(() => {
      if (corrida.enviou || corrida.recusou) aEsperaDeEnvios.avisar();
      if (corrida.recusou) aEsperaDeRecusas.avisar();
    });

/**
 * Brings this phone and the server into agreement. The run starts after whatever is under way, so it carries all that
 * was written before the call. It fails when the push, the pull or a write on the phone fails.
 */
export const runSync = (token: string): Promise<ContasDaCorrida> =>
  noSeuTurno(async () => correr(await comecarCorrida(token)));

/**
 * Fetches everything again, and then sends everything: the other way round, old rows would go over changes that this
 * phone has missed.
 */
export const reenviarTudo = (token: string): Promise<ContasDaCorrida> =>
  noSeuTurno(async () => {
    const corrida = await comecarCorrida(token);
    await corrida.gravar(resetSyncState);
    const { pulled } = await receberEAvisar(corrida);
    await corrida.gravar(markAllUnsynced);
    const contas = await correr(corrida);
    return { ...contas, pulled: Math.max(pulled, contas.pulled) };
  });
