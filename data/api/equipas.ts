import { enviarImagem } from './ficheiros';
import { type Corpo, del, get, type Id, patch, post, rota } from './pedidos';

const corpoDaEquipa = (name: string, description?: string | null, clubeId?: number | null) => ({
  name,
  description: description || null,
  clube_id: clubeId ?? null,
});

export const apiListTeams = (token: string) => get(token, '/teams');
export const apiGetTeam = (token: string, teamId: Id) =>
  get<{ team?: { members?: { id: number; atleta_id: string }[] } }>(token, rota`/teams/${teamId}`);
export const apiCreateTeam = (
  token: string,
  name: string,
  description: string | null,
  clientOpId: string,
  clubeId?: number | null,
) =>
  post<{ team?: { id?: number } }>(token, '/teams', {
    ...corpoDaEquipa(name, description, clubeId),
    client_op_id: clientOpId,
  });
export const apiUpdateTeam = (
  token: string,
  teamId: Id,
  name: string,
  description?: string | null,
  clubeId?: number | null,
) => patch(token, rota`/teams/${teamId}`, corpoDaEquipa(name, description, clubeId));
export const apiDeleteTeam = (token: string, teamId: Id) => del(token, rota`/teams/${teamId}`);
export const apiUploadTeamEmblema = (token: string, teamId: Id, uri: string) =>
  enviarImagem(token, rota`/teams/${teamId}/emblema`, 'emblema', uri, 'emblema.jpg');

export const apiAddTeamMember = (token: string, teamId: Id, atletaId: string, position?: string | null) =>
  post(token, rota`/teams/${teamId}/members`, { atleta_id: atletaId, position_label: position || null });
export const apiRemoveTeamMember = (token: string, teamId: Id, memberId: Id) =>
  del(token, rota`/teams/${teamId}/members/${memberId}`);
export const apiTeamStaff = (token: string, teamId: Id) => get(token, rota`/teams/${teamId}/staff`);
export const apiNomearAdjunto = (token: string, teamId: Id, codigo: string) =>
  post(token, rota`/teams/${teamId}/staff`, { codigo });
export const apiRetirarAdjunto = (token: string, teamId: Id, staffId: Id) =>
  del(token, rota`/teams/${teamId}/staff/${staffId}`);

export const apiTeamBenchmark = (token: string, teamId: Id, protocolKey: string) =>
  get(token, rota`/teams/${teamId}/benchmark/${protocolKey}`);
export const apiSessoesDaEquipa = (token: string, teamId: Id) => get(token, rota`/teams/${teamId}/sessoes`);
export const apiTeamAssignments = (token: string, teamId: Id) => get(token, rota`/teams/${teamId}/assignments`);

export const apiListClubes = (token: string) => get(token, '/clubes');
export const apiProporClube = (token: string, clube: Corpo) => post(token, '/clubes', clube);
export const apiClubeResumoTreinador = (token: string) => get(token, '/treinador/clube-resumo');
