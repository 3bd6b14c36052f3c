import { comConsulta, del, get, type Id, patch, post, rota } from './pedidos';
import type { TreinoProativo } from './treinos';

type EstadoDaLigacao = 'pendente' | 'aceite' | 'rejeitado' | (string & {});
/** A link as the coach sees it. */
export interface LigacaoDoTreinador {
  id: number;
  status: EstadoDaLigacao;
  athlete_nome: string;
  atleta_id: string | null;
}
/** A link as the athlete sees it. */
export interface LigacaoDoAtleta {
  id: number;
  coach_nome: string;
  status: EstadoDaLigacao;
}

export const apiCoachCode = (token: string) => get<{ coach_code: string }>(token, '/coach/code');
export const apiCoachLinks = (token: string) => get<{ links: LigacaoDoTreinador[] }>(token, '/coach-links');
export const apiMyCoachLinks = (token: string) => get<{ links: LigacaoDoAtleta[] }>(token, '/me/coach-links');
export const apiRequestCoachLink = (token: string, codigo: string) =>
  post(token, '/coach-links', { coach_code: codigo });
export const apiAcceptLink = (token: string, linkId: Id) => post(token, rota`/coach-links/${linkId}/accept`);
export const apiRejectLink = (token: string, linkId: Id) => post(token, rota`/coach-links/${linkId}/reject`);
export const apiRevokeLink = (token: string, linkId: Id) => post(token, rota`/coach-links/${linkId}/revoke`);
/** Moves all that belongs to one athlete record into another; the first one goes. */
export const apiMergeAtletas = (token: string, origemId: string, destinoId: string) =>
  post(token, rota`/atletas/${origemId}/merge-into/${destinoId}`);

export interface AssessmentProtocol {
  label: string;
  unit: string;
  direction: 'higher_better' | 'lower_better';
  /** The ways of measuring that it offers, such as "cronometro". */
  metodos?: string[];
}
export interface AssessmentProgress {
  band: 'elite' | 'proficient' | 'competent' | 'developing' | (string & {});
  trend: 'improving' | 'declining' | 'flat' | (string & {});
  baseline: number;
  latest: number;
  /** Positive when better, whichever way that is. */
  improvement_pct: number;
  samples: number;
}
export interface AssessmentRecord {
  id: number;
  value: number;
  recorded_at: string;
  metodo?: string | null;
  context?: string | null;
}
export interface NovaAvaliacao {
  atleta_id: string;
  /** The server's id of the team in which it is recorded; it is what lets an assistant record. */
  team_id: number | null;
  protocol_key: string;
  value: number;
  metodo: string | null;
  recorded_at: string;
  /** The same when it is sent again for want of an answer. */
  client_op_id?: string;
}
/** An athlete's own latest result on one protocol. */
export interface MinhaAvaliacao {
  protocol_key: string;
  label: string;
  band: AssessmentProgress['band'];
  recorded_at: string;
  context: string | null;
}
/** One athlete on one protocol. */
export interface ProgressoDoAtleta {
  protocol: AssessmentProtocol;
  progress: AssessmentProgress | null;
  history: AssessmentRecord[];
}

export const apiAssessProtocols = (token: string) =>
  get<{ protocols: Record<string, AssessmentProtocol> }>(token, '/assessments/protocols');
export const apiCreateAssessment = (token: string, avaliacao: NovaAvaliacao) =>
  post<{ assessment?: AssessmentRecord }>(token, '/assessments', avaliacao);
export const apiUpdateAssessment = (
  token: string,
  id: Id,
  campos: Partial<Pick<AssessmentRecord, 'value' | 'recorded_at'>>,
) => patch<{ assessment?: AssessmentRecord }>(token, rota`/assessments/${id}`, campos);
export const apiDeleteAssessment = (token: string, id: Id) => del(token, rota`/assessments/${id}`);
export const apiAthleteProgress = (token: string, atletaId: string, protocolKey: string) =>
  get<ProgressoDoAtleta>(token, rota`/atletas/${atletaId}/assessments/${protocolKey}`);
export const apiMyAssessments = (token: string) => get<{ assessments: MinhaAvaliacao[] }>(token, '/me/assessments');

export interface NotaDoDiario {
  id: number;
  texto: string;
  created_at: string;
  session_label: string | null;
  rever: boolean;
}
export const apiNotasDoAtleta = (token: string, atletaId: string) =>
  get<{ notas: NotaDoDiario[] }>(token, rota`/atletas/${atletaId}/notas`);
export const apiCriarNota = (
  token: string,
  nota: { texto: string; atleta_ids: string[]; rever: boolean; session_label?: string; client_op_id?: string },
) => post(token, '/notas', nota);
export const apiAtualizarNota = (token: string, notaId: Id, campos: Partial<Pick<NotaDoDiario, 'texto' | 'rever'>>) =>
  patch(token, rota`/notas/${notaId}`, campos);
export const apiApagarNota = (token: string, notaId: Id) => del(token, rota`/notas/${notaId}`);
export const apiNotasARever = (token: string) => get<unknown>(token, '/notas/a-rever');

/** A free routine as the server tells it. */
export type RotinaFeita = Omit<TreinoProativo, 'atleta_id' | 'routine_key'> &
  Partial<Pick<TreinoProativo, 'routine_key'>>;
export const apiAtletaProactive = (token: string, atletaId: string) =>
  get<{ workouts: RotinaFeita[] }>(token, rota`/atletas/${atletaId}/proactive-workouts`);

/** Minutes, and minutes times effort in arbitrary units. */
export interface ParteDaCarga {
  au: number;
  minutos: number;
}
export type GeneroDeCarga = 'treino' | 'fisio' | 'jogos';
export interface CargaSemanal extends Record<GeneroDeCarga | 'total', ParteDaCarga> {
  semana: { inicio: string; fim: string };
  /** Against the week before, as a fraction: 0.25 is a quarter more. */
  variacao: number | null;
  sem_comparacao: 'inicio_dos_dados' | 'semana_vazia' | null;
  pico: boolean;
}
export const apiCargaSemanal = (token: string, atletaId: string, dia?: string) =>
  get<{ carga: CargaSemanal }>(token, comConsulta(rota`/atletas/${atletaId}/carga`, { dia }));
