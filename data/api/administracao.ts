import type { Publico, Tipo } from '@/data/produto';
import type { Clube } from './equipas';
import { del, get, type Id, patch, post, rota } from './pedidos';

/** A request to prove a profile, with the document that its sender waits to have looked at. */
export interface VerificacaoPendente {
  id: number;
  nome: string | null;
  email: string | null;
  perfil: string | null;
  tipoDocumento: string;
  /** Otherwise the document is an image. */
  ehPdf: boolean;
}

export interface ExercicioProposto {
  id: string;
  nome: string;
  categoria: string;
  descricao?: string | null;
  autor: string;
  publico?: Publico | null;
}

export interface MetricaProposta {
  id: number;
  label: string;
  unit: string;
  proposta_por?: string | null;
}

export interface PropostaDeClube {
  id: number;
  nome: string;
  tipo: string;
  localidade: string | null;
  proposto_por?: string | null;
}

export interface MensagemDeContacto {
  id: number;
  nome: string;
  email: string;
  assunto?: string | null;
  mensagem: string;
  createdAt?: string | null;
  /** `replied` once it has an answer. */
  status: string;
  reply?: string | null;
}

export interface ContaAdmin {
  id: number;
  nome: string;
  email: string;
  tipo: string;
  is_admin: boolean;
  blocked: boolean;
}
/** The types of account that an administrator can make. */
export type TipoDeConta = Extract<Tipo, 'treinador' | 'atleta' | 'encarregado' | 'fisio'>;
export interface NovaContaAdmin {
  nome: string;
  email: string;
  password: string;
  tipo: TipoDeConta;
}

export interface ClubeAdmin extends Clube {
  localidade: string | null;
  proposal_status: string;
  is_global: boolean;
  /** Each coach and each athlete counts once, also in several teams. */
  membros: { equipas: number; treinadores: number; atletas: number };
}
export interface ClubeEditado {
  nome: string;
  tipo: string;
  localidade: string | null;
}

export interface EstadoDoSistema {
  baseDados: { ok: boolean; latenciaMs: number };
  email: { ok: boolean; latenciaMs: number | null };
  importador: { ativo: boolean; ultimaSync: string | null; jogos: number };
  armazenamento: { usadoBytes: number | null; totalBytes: number | null };
  backup?: { em: string; ok: boolean } | null;
  versoes: { api: string | null; consola: string | null; app: string | null };
}
export interface NumerosDoSistema {
  contas: number;
  clubes: number;
  atletas: number;
  metricas: number;
  exercicios: number;
  treinos: number;
}

export interface RegistoDeImpressao {
  id: number;
  /** "analise", "ficha" or another text. */
  tipo: string;
  atleta?: string | null;
  por?: string | null;
  em: string;
}
/** An administrator's look into somebody's account, as the administration lists it. */
export interface AcessoDeSuporteRegistado {
  id: number;
  utilizador?: string | null;
  email?: string | null;
  admin?: string | null;
  em: string;
  motivo: string;
}
export interface RegistoDeConsentimento {
  id: number;
  atleta: string;
  guardianName: string | null;
  guardianEmail: string | null;
  status: string;
  allowApp: boolean;
  allowRanking: boolean;
  emRisco: boolean;
  method: string | null;
  grantedAt: string | null;
  requestedAt: string | null;
}

export const apiAdminStats = (token: string) => get<NumerosDoSistema>(token, '/admin/stats');
export const apiAdminStatus = (token: string) => get<EstadoDoSistema>(token, '/admin/status');

export const apiAdminUsers = (token: string) => get<ContaAdmin[]>(token, '/admin/users');
export const apiAdminCreateUser = (token: string, conta: NovaContaAdmin) => post(token, '/admin/users', conta);
export const apiAdminDeleteUser = (token: string, userId: Id) => del(token, rota`/admin/users/${userId}`);
export const apiAdminSetPassword = (token: string, userId: Id, password: string) =>
  post(token, rota`/admin/users/${userId}/password`, { password });
/** Blocks the account, or lets it in again. */
export const apiAdminToggleBlock = (token: string, userId: Id) => post(token, rota`/admin/users/${userId}/block`, {});

export const apiAdminVerificacoesPend = (token: string) =>
  get<VerificacaoPendente[]>(token, '/admin/verificacoes/pending');
export const apiAdminApproveVerificacao = (token: string, id: Id) =>
  post(token, rota`/admin/verificacoes/${id}/approve`, {});
export const apiAdminRejectVerificacao = (token: string, id: Id, motivo?: string | null) =>
  post(token, rota`/admin/verificacoes/${id}/reject`, { motivo: motivo || null });
export const apiAdminExerciciosPend = (token: string) => get<ExercicioProposto[]>(token, '/admin/exercicios/pending');
export const apiAdminApproveExercicio = (token: string, exercicioId: Id, publico?: Publico | null) =>
  post(token, rota`/admin/exercicios/${exercicioId}/approve`, publico ? { publico } : {});
export const apiAdminRejectExercicio = (token: string, exercicioId: Id) =>
  post(token, rota`/admin/exercicios/${exercicioId}/reject`, {});
export const apiAdminMetricasPend = (token: string) =>
  get<{ metricas: MetricaProposta[] }>(token, '/admin/metricas/pendentes');
export const apiAdminAprovarMetrica = (token: string, id: Id) => post(token, rota`/admin/metricas/${id}/aprovar`, {});
export const apiAdminDevolverMetrica = (token: string, id: Id, nota: string) =>
  post(token, rota`/admin/metricas/${id}/devolver`, { nota });

export const apiAdminClubes = (token: string) => get<{ clubes: ClubeAdmin[] }>(token, '/admin/clubes');
export const apiAdminClubesPendentes = (token: string) =>
  get<{ clubes: PropostaDeClube[] }>(token, '/admin/clubes/pendentes');
export const apiAdminCriarClube = (token: string, clube: ClubeEditado) => post(token, '/admin/clubes', clube);
export const apiAdminAtualizarClube = (token: string, clubeId: Id, clube: ClubeEditado) =>
  patch(token, rota`/admin/clubes/${clubeId}`, clube);
export const apiAdminAprovarClube = (token: string, clubeId: Id) =>
  post(token, rota`/admin/clubes/${clubeId}/aprovar`, {});
export const apiAdminDevolverClube = (token: string, clubeId: Id, nota: string) =>
  post(token, rota`/admin/clubes/${clubeId}/devolver`, { nota });
export const apiAdminEliminarClube = (token: string, clubeId: Id) => del(token, rota`/admin/clubes/${clubeId}`);

export const apiAdminConsents = (token: string) => get<RegistoDeConsentimento[]>(token, '/admin/consents');
export const apiAdminMessages = (token: string) => get<MensagemDeContacto[]>(token, '/admin/messages');
export const apiAdminReplyMessage = (token: string, messageId: Id, reply: string) =>
  post(token, rota`/admin/messages/${messageId}/reply`, { reply });
export const apiAdminDeleteMessage = (token: string, messageId: Id) => del(token, rota`/admin/messages/${messageId}`);
export const apiPrintLogs = (token: string) => get<{ logs: RegistoDeImpressao[] }>(token, '/admin/print-logs');
export const apiSupportLogs = (token: string) =>
  get<{ logs: AcessoDeSuporteRegistado[] }>(token, '/admin/support/logs');
