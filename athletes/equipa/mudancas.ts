/** What a coach changes in a team. All of it is written on the phone, and a sync run takes it to the server. */
import type { Clube, DadosDaEquipa } from '@/data/api';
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
  /** The club once it was chosen here. */
  clube: Clube | null;
}
type Qual = Pick<LinhaDeEquipa, 'routeId' | 'teamId'>;

export async function criarEquipa({ name, description, clubeId, clube }: CamposDaEquipa): Promise<string> {
  if (clube) await lembrarClube(clube);
  return criarEquipaLocal(name.trim(), description.trim() || null, clubeId);
}

/** Takes what the coach has changed: what else the form shows may be old by now. */
export async function editarEquipa({ routeId, teamId }: Qual, mudados: Partial<CamposDaEquipa>): Promise<void> {
  const { name, description, clubeId, clube } = mudados;
  if (clube) await lembrarClube(clube);
  const mudancas: Partial<DadosDaEquipa> = {
    ...(name !== undefined && { name: name.trim() }),
    ...(description !== undefined && { description: description.trim() || null }),
    ...(clubeId !== undefined && { clubeId }),
  };
  if (!Object.keys(mudancas).length) return;
  if (teamId === null) await atualizarEquipaLocal(routeId, mudancas);
  else await enfileirarOpEquipa({ op: 'updateTeam', teamRef: routeId, mudancas });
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
