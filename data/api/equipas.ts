import type { Assignment } from '@/data/tipos';
import type { AssessmentProgress } from './atletas';
import { enviarImagem } from './ficheiros';
import { del, get, type Id, patch, post, rota } from './pedidos';

/** The strongest of the caller's roles on a team; "clube" is the club's direction. */
export type PapelNaEquipa = 'treinador' | 'adjunto' | 'administrativo' | 'clube';
export interface Clube {
  id: number;
  nome: string;
  tipo: string;
}
/** A club as its teams name it. */
export type ClubeDaEquipa = Pick<Clube, 'nome'> & Partial<Clube>;
interface Equipa {
  id: number;
  name: string;
  description: string | null;
  clube: ClubeDaEquipa | null;
  tem_emblema: boolean;
}
export interface EquipaDaLista extends Equipa {
  members_count: number;
  meu_papel: PapelNaEquipa;
  /** For its own coach: the id under which the phone asked for its creation. */
  client_op_id?: string | null;
}
export interface MembroDaEquipa {
  id: number;
  atleta_id: string;
  position_label: string | null;
  atleta: { nome: string };
}
export interface EquipaComMembros extends Equipa {
  clube_id: number | null;
  members: MembroDaEquipa[];
}
export interface Adjunto {
  /** Of the appointment, not of the account. */
  id: number;
  user_id: number;
  nome: string;
}
export interface PessoalDaEquipa {
  meu_papel: PapelNaEquipa;
  pode_nomear: boolean;
  adjuntos: Adjunto[];
}
export interface SessaoDaLista {
  id: string;
  nome: string;
  date: string;
  hora: string | null;
  treinador: string | null;
  /** The caller's own: its id is that of the session on the phone. */
  minha: boolean;
}

/** What a coach types of a team. */
export interface DadosDaEquipa {
  name: string;
  description: string | null;
  clubeId: number | null;
}
const corpoDaEquipa = ({ name, description, clubeId }: Partial<DadosDaEquipa>) => ({
  name,
  description,
  clube_id: clubeId,
});

export const apiListTeams = (token: string) => get<{ teams: EquipaDaLista[] }>(token, '/teams');
export const apiGetTeam = (token: string, teamId: Id) =>
  get<{ team?: Omit<EquipaComMembros, 'id'>; meu_papel: PapelNaEquipa }>(token, rota`/teams/${teamId}`);
/** The server applies one `clientOpId` once, here, in `apiUpdateTeam` and in `apiAddTeamMember`. */
export const apiCreateTeam = (token: string, equipa: DadosDaEquipa, clientOpId: string) =>
  post<{ team?: { id?: number } }>(token, '/teams', { ...corpoDaEquipa(equipa), client_op_id: clientOpId });
/** Name the whole team: a service may refuse, or empty, what is left out. */
export const apiUpdateTeam = (token: string, teamId: Id, mudancas: Partial<DadosDaEquipa>, clientOpId?: string) =>
  patch(token, rota`/teams/${teamId}`, { ...corpoDaEquipa(mudancas), client_op_id: clientOpId });
/** For the club's own people; the coach chooses a club by `apiUpdateTeam`. */
export async function apiRetirarDoClube(token: string, teamId: Id): Promise<void> {
  const { team } = await apiGetTeam(token, teamId);
  const { name, description } = team ?? {};
  await patch(token, rota`/teams/${teamId}`, corpoDaEquipa({ name, description, clubeId: null }));
}
export const apiDeleteTeam = (token: string, teamId: Id) => del(token, rota`/teams/${teamId}`);
export const apiUploadTeamEmblema = (token: string, teamId: Id, uri: string) =>
  enviarImagem(token, rota`/teams/${teamId}/emblema`, 'emblema', uri, 'emblema.jpg');

export const apiAddTeamMember = (token: string, teamId: Id, atletaId: string, clientOpId?: string) =>
  post(token, rota`/teams/${teamId}/members`, {
    atleta_id: atletaId,
    position_label: null,
    client_op_id: clientOpId,
  });
export const apiRemoveTeamMember = (token: string, teamId: Id, memberId: Id) =>
  del(token, rota`/teams/${teamId}/members/${memberId}`);
export const apiTeamStaff = (token: string, teamId: Id) => get<PessoalDaEquipa>(token, rota`/teams/${teamId}/staff`);
export const apiNomearAdjunto = (token: string, teamId: Id, codigo: string) =>
  post<{ adjuntos: Adjunto[] }>(token, rota`/teams/${teamId}/staff`, { codigo });
export const apiRetirarAdjunto = (token: string, teamId: Id, staffId: Id) =>
  del<{ adjuntos: Adjunto[] }>(token, rota`/teams/${teamId}/staff/${staffId}`);

/** How each member stands on one protocol; `progress` is null without a record. */
export interface TeamBenchmark {
  athletes: {
    athlete: { id: string; name: string | null };
    progress: Omit<AssessmentProgress, 'improvement_pct'> | null;
  }[];
}
export const apiTeamBenchmark = (token: string, teamId: Id, protocolKey: string) =>
  get<TeamBenchmark>(token, rota`/teams/${teamId}/benchmark/${protocolKey}`);
export const apiSessoesDaEquipa = (token: string, teamId: Id) =>
  get<{ sessoes: SessaoDaLista[] }>(token, rota`/teams/${teamId}/sessoes`);
/** A training as its team lists it. */
export type TreinoDaEquipa = Pick<Assignment, 'id' | 'title' | 'status' | 'atleta_id' | 'scheduled_for'> &
  Partial<Assignment>;
export const apiTeamAssignments = (token: string, teamId: Id) =>
  get<{ assignments: TreinoDaEquipa[] }>(token, rota`/teams/${teamId}/assignments`);

export const apiListClubes = (token: string) =>
  get<{ clubes: (Clube & { proposal_status: string })[] }>(token, '/clubes');
export const apiProporClube = (token: string, clube: { nome: string; tipo: 'clube' | 'escola' }) =>
  post<{ clube: Pick<Clube, 'id'> }>(token, '/clubes', clube);

/** What a club's office lets the coach know of an athlete. */
export interface SinaisDoClube {
  entidade_id: number;
  nome: string;
  documentos_em_dia: boolean;
  em_falta: string[];
  a_caducar: { nome: string }[];
  /** Absent where the club charges no fees. */
  quotas_em_dia?: boolean | null;
}
export const apiClubeResumoTreinador = (token: string) =>
  get<{ atletas: { atleta_id: string; clubes: SinaisDoClube[] }[] }>(token, '/treinador/clube-resumo');
