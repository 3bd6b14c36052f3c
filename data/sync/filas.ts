import { jaNaoExiste, recusouDeVez, semAcesso } from '@/data/api/cliente';
import {
  apiAddTeamMember,
  apiCreateTeam,
  apiDeleteTeam,
  apiGetTeam,
  apiListTeams,
  apiRemoveTeamMember,
  apiUpdateTeam,
} from '@/data/api/equipas';
import {
  apiAssignTeam,
  apiCoachAssignments,
  apiCompleteAssignment,
  apiCreateAssignment,
  apiDeleteAssignment,
  apiSubmitProactive,
  type NovaAtribuicaoDeEquipa,
} from '@/data/api/treinos';
import type { Db } from '@/data/db';
import {
  type AtribuicaoEquipaPorEnviar,
  type AtribuicaoPorEnviar,
  atribuicoesEquipaPorEnviar,
  atribuicoesPorEnviar,
  conteudo,
  type EquipaLocal,
  eCategoriaPrivada,
  eDaOperacao,
  equipasLocaisPorSincronizar,
  guardarEntrega,
  guardarLista,
  itensDeixados,
  largarAdicaoSemAtleta,
  largarAtribuicaoRecusada,
  marcarAtribuicaoEnviada,
  marcarEquipaSincronizada,
  marcarOpAtribuicaoEnviada,
  marcarOpEquipaEnviada,
  marcarProactiveSincronizado,
  nowIso,
  type OpEquipaPorEnviar,
  opsAtribuicaoPorEnviar,
  opsEquipaPorEnviar,
  planoPorEnviar,
  proactivePorSincronizar,
  type RotinaProativa,
  resolverServerTeamId,
  tentarAddMembro,
  tentarAtribuicao,
  tentarEquipa,
} from '@/data/store';
import type { Corrida } from './corrida';

/**
 * Sends the entries of one queue, oldest first. `enviar` gives what marks the entry as sent, or null when it has to
 * wait; one that fails stays for the next run and holds up none of the others.
 */
async function despejar<T extends { id: string }>(
  corrida: Corrida,
  entradas: readonly T[],
  enviar: (entrada: T) => Promise<((tx: Db) => Promise<void>) | null>,
): Promise<void> {
  for (const entrada of entradas) {
    corrida.confirmar();
    await enviar(entrada)
      .then(async (marcar) => {
        if (!marcar) return;
        await corrida.gravar(marcar);
        corrida.enviou = true;
      })
      .catch((erro) => corrida.falhas.set(entrada.id, erro));
  }
}

/** For operations whose aim is reached when the server no longer has the record. */
async function ouJaNaoExiste(pedido: Promise<unknown>): Promise<void> {
  await pedido.catch((erro) => {
    if (!jaNaoExiste(erro)) throw erro;
  });
}

async function enviarRotina(token: string, rotina: RotinaProativa): Promise<void> {
  const sobre = await conteudo().rotina(rotina.routine_key);
  if (sobre && eCategoriaPrivada(sobre.categoria)) return;
  await apiSubmitProactive(token, {
    id: rotina.id,
    atleta_id: rotina.atleta_id,
    routine_key: rotina.routine_key,
    routine_name: sobre?.nome ?? rotina.routine_key,
    category: sobre?.nomeDaCategoria ?? null,
    rpe: rotina.rpe,
    note: rotina.note,
    exercises_total: rotina.exercises_total,
    exercises_done: rotina.done_idx.length,
    done_at: rotina.done_at ?? nowIso(),
  });
}

async function despejarRotinas(corrida: Corrida): Promise<void> {
  await despejar(corrida, await proactivePorSincronizar(corrida.db), async (rotina) => {
    await enviarRotina(corrida.token, rotina);
    return (tx) => marcarProactiveSincronizado(rotina.id, tx);
  });
}

/** Null while it has to wait: the server copies the plan's items, and the plan may have been saved after the push. */
async function treinoAEnviar(
  { db, gravar }: Corrida,
  { id, title, sessionId, scheduledFor }: Omit<AtribuicaoPorEnviar, 'atletaId'>,
): Promise<NovaAtribuicaoDeEquipa | null> {
  const porEnviar = sessionId !== null && (await planoPorEnviar(sessionId, db));
  const items = await itensDeixados(id, db);
  if (porEnviar && !items) return null;
  if (!(await gravar((tx) => tentarAtribuicao(id, tx)))) return null;
  return {
    title,
    ...(sessionId && { session_id: sessionId }),
    ...(scheduledFor && { scheduled_for: scheduledFor }),
    client_op_id: id,
    ...(items && { items }),
  };
}

type Entrada = Pick<AtribuicaoPorEnviar, 'id' | 'retirada'>;

/**
 * A training that was taken back is sent all the same, and then deleted on the server: under its id it can't arrive
 * twice, and an athlete who got it phone to phone hears that it is gone.
 */
async function apagarSeRetirada({ token }: Corrida, { id, retirada }: Entrada) {
  if (!retirada) return;
  const { assignments } = await apiCoachAssignments(token);
  for (const treino of (assignments ?? []).filter((um) => eDaOperacao(id, um))) {
    await ouJaNaoExiste(apiDeleteAssignment(token, treino.id));
  }
}

/** Gives up a training that was refused for good. Null for one that was taken back and can't arrive any more. */
function ouLargar<T>(corrida: Corrida, { id, retirada }: Entrada, envio: Promise<T>): Promise<T | null> {
  return envio.catch(async (erro) => {
    if (retirada && recusouDeVez(erro)) return null;
    if (recusouDeVez(erro) && (await corrida.gravar((tx) => largarAtribuicaoRecusada(id, tx)))) corrida.recusou = true;
    throw erro;
  });
}

async function despejarAtribuicoes(corrida: Corrida): Promise<void> {
  await despejar(corrida, await atribuicoesPorEnviar(corrida.db), async (entrada) => {
    const treino = await treinoAEnviar(corrida, entrada);
    if (!treino) return null;
    await ouLargar(corrida, entrada, apiCreateAssignment(corrida.token, { atleta_id: entrada.atletaId, ...treino }));
    await apagarSeRetirada(corrida, entrada);
    return (tx) => marcarAtribuicaoEnviada(entrada, tx);
  });
}

async function despejarOpsDeAtribuicoes(corrida: Corrida): Promise<void> {
  await despejar(corrida, await opsAtribuicaoPorEnviar(corrida.db), async ({ id, op, assignmentId, createdAt }) => {
    const { token } = corrida;
    const pedido =
      op === 'complete'
        ? apiCompleteAssignment(token, assignmentId, createdAt)
        : apiDeleteAssignment(token, assignmentId);
    await ouJaNaoExiste(pedido);
    return (tx) => marcarOpAtribuicaoEnviada(id, tx);
  });
}

async function criarEquipa(corrida: Corrida, { localId }: EquipaLocal) {
  // The team is read at the last moment: from here on a change or a removal is queued as an operation of its own.
  const equipa = await corrida.gravar((tx) => tentarEquipa(localId, tx));
  if (!equipa) return null;
  const { team } = await apiCreateTeam(corrida.token, equipa, localId);
  const serverId = team?.id;
  return serverId ? (tx: Db) => marcarEquipaSincronizada(localId, serverId, tx) : null;
}

async function despejarEquipas(corrida: Corrida): Promise<void> {
  // The server would refuse, at every run, a team that another kind of account found on the phone when it signed in.
  if (corrida.user.tipo !== 'treinador') return;
  const equipas = await equipasLocaisPorSincronizar(corrida.db);
  await despejar(
    corrida,
    equipas.map((equipa) => ({ ...equipa, id: equipa.localId })),
    (equipa) => criarEquipa(corrida, equipa),
  );
}

/**
 * Takes back an addition. One that was tried is sent once more first: the server applies it once, so a first try that
 * is still on its way adds nobody later.
 */
async function desfazerAdicao(token: string, equipa: number, op: OpEquipaPorEnviar): Promise<void> {
  const { id, atletaId, memberId } = op;
  if (atletaId && memberId !== null) {
    await apiAddTeamMember(token, equipa, atletaId, id).catch((erro) => {
      if (!recusouDeVez(erro)) throw erro;
    });
  }
  const { team } = await apiGetTeam(token, equipa);
  const membro = team?.members?.find((m) => m.atleta_id === atletaId);
  if (membro) await apiRemoveTeamMember(token, equipa, membro.id);
}

/** Sends the whole team: a service may refuse, or empty, what an edit doesn't name. */
async function editarEquipa(token: string, equipa: number, { id, mudancas }: OpEquipaPorEnviar): Promise<void> {
  const { team } = await apiGetTeam(token, equipa);
  const agora = team && { name: team.name, description: team.description, clubeId: team.clube_id };
  await apiUpdateTeam(token, equipa, { ...agora, ...mudancas }, id);
}

/** An addition whose answer was lost is there already: a service may refuse it the second time. */
async function juntar(token: string, equipa: number, atletaId: string, id: string): Promise<void> {
  await apiAddTeamMember(token, equipa, atletaId, id).catch(async (erro) => {
    const { team } = await apiGetTeam(token, equipa);
    if (!team?.members?.some((m) => m.atleta_id === atletaId)) throw erro;
  });
}

/** Does one operation. One that lacks the athlete or the member it is about counts as done. */
async function operarNaEquipa(token: string, equipa: number, op: OpEquipaPorEnviar): Promise<void> {
  if (op.op === 'addMember' && op.atletaId) await juntar(token, equipa, op.atletaId, op.id);
  if (op.op === 'undoAddMember') await desfazerAdicao(token, equipa, op);
  if (op.op === 'removeMember' && op.memberId) await apiRemoveTeamMember(token, equipa, op.memberId);
  if (op.op === 'updateTeam') await editarEquipa(token, equipa, op);
  if (op.op === 'deleteTeam') await apiDeleteTeam(token, equipa);
}

/** Gives the teams with an operation that has to be tried again. */
async function despejarOpsDeEquipas(corrida: Corrida): Promise<Set<number>> {
  // An operation that has to be tried again holds up the later ones of its team: sent after them it would undo them.
  const emEspera = new Set<number>();
  await despejar(corrida, await opsEquipaPorEnviar(corrida.db), async (op) => {
    const equipa = await resolverServerTeamId(op.teamRef, corrida.db);
    if (equipa === null || emEspera.has(equipa)) return null;
    if (op.op === 'addMember' && !(await corrida.gravar((tx) => tentarAddMembro(op.id, tx)))) return null;
    await ouJaNaoExiste(operarNaEquipa(corrida.token, equipa, op)).catch(async (erro) => {
      if (recusouDeVez(erro)) await corrida.gravar((tx) => largarAdicaoSemAtleta(op.id, tx));
      else emEspera.add(equipa);
      throw erro;
    });
    return (tx) => marcarOpEquipaEnviada(op, tx);
  });
  return emEspera;
}

/** Fetches the list of teams: a coach who has left a team, or its staff, still has it on the phone until then. */
async function relerEquipas({ token, gravar }: Corrida): Promise<void> {
  const pedidaEm = nowIso();
  const { teams } = await apiListTeams(token);
  await gravar((tx) => guardarLista(tx, teams, pedidaEm));
}

/** A training goes to whoever is in the team at that moment, so it waits for members who are still on their way. */
async function despejarAtribuicoesDeEquipas(
  corrida: Corrida,
  entradas: readonly AtribuicaoEquipaPorEnviar[],
  emEspera: ReadonlySet<number>,
): Promise<void> {
  await despejar(corrida, entradas, async (entrada) => {
    const equipa = await resolverServerTeamId(entrada.teamRef, corrida.db);
    const treino = await treinoAEnviar(corrida, entrada);
    if (equipa === null || emEspera.has(equipa) || !treino) return null;
    const envio = apiAssignTeam(corrida.token, equipa, treino).catch(async (erro) => {
      if (semAcesso(erro)) await relerEquipas(corrida).catch(() => {});
      throw erro;
    });
    const entrega = await ouLargar(corrida, entrada, envio);
    await apagarSeRetirada(corrida, entrada);
    if (!entrega || entrada.retirada) return (tx) => marcarAtribuicaoEnviada(entrada, tx);
    if (entrega.skipped) corrida.recusou = true;
    return async (tx) => {
      await marcarAtribuicaoEnviada(entrada, tx);
      await guardarEntrega(entrada.id, entrega, tx);
    };
  });
}

/** Teams go before what names them, so that a team made offline has its id by then. */
export async function despejarFilas(corrida: Corrida): Promise<void> {
  await despejarRotinas(corrida);
  await despejarAtribuicoes(corrida);
  await despejarOpsDeAtribuicoes(corrida);
  await despejarEquipas(corrida);
  // The trainings are read before the operations on teams: one that is queued from here on may follow operations that
  // this run doesn't see.
  const treinos = await atribuicoesEquipaPorEnviar(corrida.db);
  await despejarAtribuicoesDeEquipas(corrida, treinos, await despejarOpsDeEquipas(corrida));
}
