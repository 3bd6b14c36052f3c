/** What a coach changes in a team. All of it is written on the phone, and a sync run takes it to the server. */
import type { Clube } from '@/data/api';
import {
  apagarEquipaLocal,
  aplicarConclusaoCache,
  atualizarEquipaLocal,
  cancelarAddMembroPendente,
  criarEquipaLocal,
  enfileirarOpAtribuicao,
  enfileirarOpEquipa,
  esquecerEquipa,
  getDb,
  lembrarClube,
  removerAtribuicaoCache,
} from '@/data/store';
import type { LinhaDeEquipa } from './leituras';
import type { LinhaDeMembro } from './membros';

/** A team's form, as typed. */
export interface CamposDaEquipa {
  name: string;
  description: string;
  clubeId: number | null;
  clube: Clube | null;
}
type Qual = Pick<LinhaDeEquipa, 'routeId' | 'teamId'>;

async function paraGuardar({ name, description, clubeId, clube }: CamposDaEquipa) {
  if (clube) await lembrarClube(clube);
  return { name: name.trim(), description: description.trim() || null, clubeId };
}

export async function criarEquipa(campos: CamposDaEquipa): Promise<string> {
  const { name, description, clubeId } = await paraGuardar(campos);
  return criarEquipaLocal(name, description, clubeId);
}

export async function editarEquipa({ routeId, teamId }: Qual, campos: CamposDaEquipa): Promise<void> {
  const novos = await paraGuardar(campos);
  if (teamId === null) await atualizarEquipaLocal(routeId, novos.name, novos.description, novos.clubeId);
  else await enfileirarOpEquipa({ op: 'updateTeam', teamRef: routeId, ...novos });
}

export async function removerEquipa({ routeId, teamId }: Qual): Promise<void> {
  if (teamId === null) return apagarEquipaLocal(routeId);
  await enfileirarOpEquipa({ op: 'deleteTeam', teamRef: routeId });
  await esquecerEquipa(await getDb(), teamId);
}

export const adicionarMembro = (teamRef: string, atletaId: string) =>
  enfileirarOpEquipa({ op: 'addMember', teamRef, atletaId });

export async function removerMembro(teamRef: string, { id, atleta_id: atletaId }: LinhaDeMembro): Promise<void> {
  if (id >= 0) {
    await enfileirarOpEquipa({ op: 'removeMember', teamRef, memberId: id });
    return;
  }
  // Nothing left to withdraw: the addition was sent since the row was drawn.
  const retirada = await cancelarAddMembroPendente(teamRef, atletaId);
  if (!retirada) await enfileirarOpEquipa({ op: 'undoAddMember', teamRef, atletaId });
}

export async function concluirTreino(id: number): Promise<void> {
  await enfileirarOpAtribuicao('complete', id);
  await aplicarConclusaoCache(id, 'treinador');
}

export async function apagarTreino(id: number): Promise<void> {
  await enfileirarOpAtribuicao('delete', id);
  await removerAtribuicaoCache(id);
}
