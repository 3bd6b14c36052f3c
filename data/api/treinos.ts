import type { Assignment, ItemDoTreino } from '@/data/tipos';
import { comConsulta, del, get, type Id, patch, post, rota } from './pedidos';

/** A training for one athlete; the server applies one `client_op_id` once. */
interface NovaAtribuicao {
  atleta_id: string;
  title: string;
  session_id?: string;
  scheduled_for?: string;
  client_op_id: string;
  /** Only when the plan was removed before the training could be sent. */
  items?: ItemDoTreino[];
}
export type NovaAtribuicaoDeEquipa = Omit<NovaAtribuicao, 'atleta_id'>;
/** A free routine that an athlete did; the server keeps one `id` once. */
export interface TreinoProativo {
  id: string;
  atleta_id: string;
  routine_key: string;
  routine_name: string;
  category: string | null;
  rpe: string | null;
  note: string | null;
  exercises_total: number;
  exercises_done: number;
  done_at: string;
}
/** A session as all who may open it get it; its owner also gets the fields of the phone's own rows. */
export interface SessaoPartilhada {
  id: string;
  nome: string;
  treinador: string | null;
  date: string;
  hora: string | null;
  duracaoMin: number | null;
  local: string | null;
  objetivo: string | null;
  fases?: { nome: string; minutos: number }[];
  itens: {
    id: string;
    ordem?: number;
    exerciseNome?: string;
    /** An index into `fases`. */
    fase: number | null;
    sets: number | null;
    durationSec: number | null;
  }[];
}
/** One of the caller's own sessions, as the calendar lists it. */
export interface SessaoDoCalendario {
  id: string;
  /** YYYY-MM-DD. */
  data: string;
  nome: string | null;
  hora: string | null;
}
/** An exercise that joins a session; `fase` is an index into the session's phases. */
export interface NovoItemDaSessao {
  exerciseId: string;
  exerciseNome: string;
  exerciseCategoria?: string;
  fase: number | null;
  durationSec?: number;
}
/** A match of a team that the caller coaches or assists. */
export interface JogoDoTreinador {
  data: string;
  hora: string | null;
  em_casa: boolean;
  adversario: string | null;
  team_id: number;
  team_nome: string | null;
}

export const apiCreateAssignment = (token: string, atribuicao: NovaAtribuicao) =>
  post<{ created?: number }>(token, '/assignments', atribuicao);
export const apiDeleteAssignment = (token: string, assignmentId: Id) => del(token, rota`/assignments/${assignmentId}`);
/** `completed_at` is when it was ticked off. */
export const apiCompleteAssignment = (token: string, assignmentId: Id, completed_at?: string) =>
  patch(token, rota`/assignments/${assignmentId}/complete`, { completed_at });
export const apiAssignTeam = (token: string, teamId: Id, atribuicao: NovaAtribuicaoDeEquipa) =>
  post<{ created: number; total: number; skipped: number }>(token, rota`/teams/${teamId}/assign`, atribuicao);
export const apiRescheduleAssignments = (
  token: string,
  mudanca: { title: string; from: string; to: string; team_id: number | null; atleta_id: string | null },
) => post<{ movidos: number }>(token, '/coach/assignments/reschedule', mudanca);
export const apiCoachAssignments = (token: string) => get<{ assignments: Assignment[] }>(token, '/coach/assignments');
export const apiMyAssignments = (token: string) =>
  get<{ assignments: Assignment[]; deleted_op_ids?: string[] }>(token, '/me/assignments');

export const apiSubmitProactive = (token: string, treino: TreinoProativo) =>
  post(token, '/me/proactive-workouts', treino);

/** `mes` is YYYY-MM. */
export const apiCoachCalendario = (token: string, mes?: string) =>
  get<{ sessoes?: SessaoDoCalendario[] }>(token, comConsulta('/coach/calendario', { mes }));
export const apiCoachJogos = (token: string) => get<{ jogos: JogoDoTreinador[] }>(token, '/coach/jogos');

export const apiSessaoGet = (token: string, sessaoId: string) =>
  get<{ sessao: SessaoPartilhada; pode_editar?: boolean }>(token, rota`/sessoes/${sessaoId}`);
export const apiSessaoAcrescentarItem = (token: string, sessaoId: string, item: NovoItemDaSessao) =>
  post<{ ja_estava?: boolean }>(token, rota`/sessoes/${sessaoId}/itens`, item);
export const apiExercicioSessoes = (token: string, exercicioId: string) =>
  get<{ sessoes?: string[] }>(token, rota`/exercicios/${exercicioId}/sessoes`);
