import type { PoseAnalise } from '@/data/tipos';
import { comConsulta, del, get, type Id, post, rota } from './pedidos';

export interface Educando {
  atleta_id: string;
  nome: string;
  /** Who lets others read the data: from 18 on the athlete, and then no longer a guardian. */
  decide?: 'atleta' | 'encarregado';
}
/** A coach's suggestion that a clinician should see an analysis. */
export interface SugestaoClinica {
  id: number;
  treinador: string;
  vista: string;
  em?: string | null;
  atleta_id: string;
  atleta_nome: string;
}
/** What the guardian of the signed-in athlete has allowed. */
interface EstadoDoConsentimento {
  /**
   * `desconhecido`: whoever reads the address that was asked doesn't know the athlete. `declinado`: a no for which
   * nothing waited, since the athlete was 15 or more when asking.
   */
  status: 'nenhum' | 'pendente' | 'desconhecido' | 'declinado' | (string & {});
  guardian_email?: string | null;
  /** Who has allowed or refused the account, or the address that was wrong. */
  answered_by?: string | null;
  /**
   * What guardians' answers have settled. `birth_date`: no earlier birth date is taken any more. `guardian`: somebody
   * answers for the athlete, so it is also settled whom each request goes to. Absent from older servers.
   */
  settled?: 'birth_date' | 'guardian' | null;
  allow_ranking: boolean;
  ranking_status: 'nenhum' | 'pendente' | 'recusado' | 'desconhecido' | (string & {});
}

/** A coach linked to a child, read-only ones too. */
interface TreinadorDoEducando {
  id: number;
  nome: string;
  clube: string | null;
  desde: string | null;
}
/** A guardian's request to a physiotherapist, or the link that came of it. */
export interface FisioDoEducando {
  id: number;
  atleta_id: string;
  fisio_nome: string;
  /** The account is blocked, or its profession isn't proved: it reads nothing for now. */
  sem_acesso?: boolean;
  status: 'pendente' | 'aceite';
}
/** What a physiotherapist left the guardian with a note. */
interface ResumoDoFisio {
  id: number;
  fisio: string;
  resumo: string;
  em: string | null;
}
/** What a guardian allows of one child. */
export interface Autorizacoes {
  /** When the account itself was agreed to; null where no guardian was asked. */
  granted_at: string | null;
  allow_ranking: boolean;
  allow_pose: boolean;
  /**
   * There when no guardian's yes stands behind the account, so that nothing else is told of the child: whose no it was,
   * if anybody's, and when it came. With `pode_voltar` the caller may give a yes in the app.
   */
  fechada?: { sua: boolean; por: string | null; em: string | null; pode_voltar?: boolean };
}
export type MudancaDeAutorizacao = Pick<Autorizacoes, 'allow_ranking'> | Pick<Autorizacoes, 'allow_pose'>;
export type AnaliseEE = Pick<PoseAnalise, 'id' | 'vista' | 'avaliacao' | 'metricas' | 'status' | 'createdAt'>;
/** A club that reads an athlete's data, or asks to. */
export interface ClubeComAcesso {
  atleta_id: string;
  entidade_id: number;
  /** The direct link; null when the club reads only through a team. */
  ligacao_id?: number | null;
  clube: string;
  status: 'pendente' | 'aceite';
  via: 'treinador' | 'direta';
  pode_aceitar: boolean;
  pode_sair: boolean;
}
export type EstadoDoModulo = 'sem_texto' | 'por_responder' | 'aceite' | 'recusado' | 'revogado' | 'caducado';
/** An answer that was given, by whom and in which role. */
export interface DecisaoDoModulo {
  id: number;
  decisao: 'aceite' | 'recusado' | 'revogado';
  por: string | null;
  papel: 'encarregado' | 'atleta';
  versao: number | null;
  em: string;
}
/** Whether a kind of data, such as the school follow-up, may be kept of an athlete, as the signed-in person sees it. */
export interface ConsentimentoModulo {
  atleta_id: string;
  atleta_nome: string;
  modulo: 'escolar' | (string & {});
  modulo_nome: string;
  estado: EstadoDoModulo;
  texto: { id: number; versao: number; titulo: string; corpo: string } | null;
  /** The clubs that ask. */
  clubes: string[];
  pode_decidir: boolean;
  /** May take the answer back, and see who opened the data. */
  pode_revogar: boolean;
  decide: 'atleta' | 'encarregado';
  /** The athlete is the one to answer, but has no account yet. */
  atleta_sem_conta: boolean;
  historico: DecisaoDoModulo[];
}
export interface AcessoAoModulo {
  quem: string;
  em: string;
}
/** A height in centimetres or a weight in kilograms. */
export interface MedicaoEE {
  id: string;
  tipo: 'altura' | 'peso';
  valor: number;
  medido_em: string;
  /** Recorded by the guardian who asks; nobody else deletes it here. */
  meu: boolean;
}
export type EscopoDaPartilha = 'crescimento' | 'postura';
/** A link by which a professional without the app reads part of a child's data. */
export interface PartilhaEE {
  id: number;
  destinatario: string | null;
  escopo: EscopoDaPartilha[];
  expira_em: string;
  revogada_em: string | null;
  /** It still opens. */
  viva: boolean;
  aberturas: number;
  tentativas_falhadas: number;
}
/** The address to send, and the code that opens it, which no other reply holds. */
export interface PartilhaCriada {
  url: string;
  codigo: string;
}

export const apiEducandos = (token: string) => get<{ educandos: Educando[] }>(token, '/guardian/educandos');
export const apiGuardianClaim = (token: string, codigo: string) =>
  post<{ educando?: string }>(token, '/guardian/claim', { codigo });
export const apiEeSugestoes = (token: string, atletaId?: string) =>
  get<{ sugestoes: SugestaoClinica[] }>(token, comConsulta('/guardian/sugestoes', { atleta_id: atletaId }));
export const apiEeAceitarSugestao = (token: string, id: Id) => post(token, rota`/guardian/sugestoes/${id}/aceitar`);
export const apiEeDispensarSugestao = (token: string, id: Id) => post(token, rota`/guardian/sugestoes/${id}/dispensar`);

export const apiAnalisesEE = (token: string, atletaId: string) =>
  get<{ analises: AnaliseEE[]; desligado: boolean }>(token, rota`/guardian/analises?atleta_id=${atletaId}`);
export const apiMedicoesEE = (token: string, atletaId: string) =>
  get<{ medicoes: MedicaoEE[] }>(token, rota`/guardian/medicoes?atleta_id=${atletaId}`);
export const apiRegistarMedicaoEE = (
  token: string,
  medicao: { atletaId: string; medidoEm: string; client_op_id?: string } & Pick<MedicaoEE, 'tipo' | 'valor'>,
) =>
  post(token, '/guardian/medicoes', {
    atleta_id: medicao.atletaId,
    tipo: medicao.tipo,
    valor: medicao.valor,
    medido_em: medicao.medidoEm,
    client_op_id: medicao.client_op_id,
  });
export const apiApagarMedicaoEE = (token: string, medicaoId: Id) => del(token, rota`/guardian/medicoes/${medicaoId}`);

export const apiPartilhas = (token: string, atletaId: string) =>
  get<{ partilhas: PartilhaEE[] }>(token, rota`/guardian/partilhas?atleta_id=${atletaId}`);
export const apiCriarPartilha = (
  token: string,
  {
    atletaId: atleta_id,
    ...partilha
  }: {
    atletaId: string;
    destinatario: string;
    escopo: readonly EscopoDaPartilha[];
    dias: number;
    client_op_id?: string;
  },
) => post<{ partilha: PartilhaCriada }>(token, '/guardian/partilhas', { atleta_id, ...partilha });
export const apiRevogarPartilha = (token: string, id: Id) => post(token, rota`/guardian/partilhas/${id}/revogar`);
export const apiAcessosPartilha = (token: string, id: Id) =>
  get<unknown>(token, rota`/guardian/partilhas/${id}/acessos`);

/** `encarregados` are the names of the child's other guardians. */
export const apiTreinadoresEE = (token: string, atletaId: string) =>
  get<{
    treinadores: TreinadorDoEducando[];
    /** Whose access a guardian took back, and could give back. */
    retirados?: TreinadorDoEducando[];
    encarregados?: string[];
  }>(token, rota`/guardian/treinadores?atleta_id=${atletaId}`);
export const apiEeRetirarTreinador = (token: string, id: Id) => post(token, rota`/guardian/treinadores/${id}/retirar`);
export const apiEePermitirTreinador = (token: string, id: Id) =>
  post(token, rota`/guardian/treinadores/${id}/permitir`);
export const apiFisiosEE = (token: string) => get<{ fisios: FisioDoEducando[] }>(token, '/guardian/fisios');
export const apiLigarFisio = (token: string, atletaId: string, codigo: string) =>
  post(token, '/guardian/fisios', { atleta_id: atletaId, codigo });
export const apiRetirarFisio = (token: string, id: Id) => post(token, rota`/guardian/fisios/${id}/retirar`);
export const apiResumosFisio = (token: string, atletaId: string) =>
  get<{ resumos: ResumoDoFisio[] }>(token, rota`/guardian/resumos-fisio?atleta_id=${atletaId}`);
export const apiAutorizacoes = (token: string, atletaId: string) =>
  get<Autorizacoes>(token, rota`/guardian/autorizacoes?atleta_id=${atletaId}`);
export const apiAtualizarAutorizacoes = (token: string, atletaId: string, mudanca: MudancaDeAutorizacao) =>
  post<Omit<Autorizacoes, 'granted_at'>>(token, '/guardian/autorizacoes', { atleta_id: atletaId, ...mudanca });
export const apiVoltarAAutorizar = (token: string, atletaId: string) =>
  post(token, '/guardian/autorizacoes', { atleta_id: atletaId, allow_account: true });

export const apiMeusClubes = (token: string) => get<{ clubes: ClubeComAcesso[] }>(token, '/me/clubes');
/** The next three calls name the link between athlete and club (`ligacao_id`), not the club. */
export const apiAceitarClube = (token: string, ligacaoId: Id) => post(token, rota`/me/clubes/${ligacaoId}/aceitar`);
export const apiRecusarClube = (token: string, ligacaoId: Id) => post(token, rota`/me/clubes/${ligacaoId}/recusar`);
export const apiSairDoClube = (token: string, ligacaoId: Id) => post(token, rota`/me/clubes/${ligacaoId}/sair`);

export const apiConsentimentosModulos = (token: string) =>
  get<{ consentimentos: ConsentimentoModulo[] }>(token, '/me/consentimentos');
export const apiDecidirConsentimento = (
  token: string,
  atletaId: string,
  modulo: string,
  decisao: 'aceite' | 'recusado',
  textoId: number,
) => post(token, rota`/consentimentos/${atletaId}/${modulo}`, { decisao, texto_id: textoId });
export const apiRevogarConsentimento = (token: string, atletaId: string, modulo: string) =>
  post(token, rota`/consentimentos/${atletaId}/${modulo}/revogar`, {});
export const apiAcessosModulo = (token: string, atletaId: string, modulo: string) =>
  get<{ acessos: AcessoAoModulo[] }>(token, rota`/consentimentos/${atletaId}/${modulo}/acessos`);

export const apiRequestConsent = (token: string, atletaId: string, email: string, nome?: string | null) =>
  post(token, '/consents', {
    atleta_id: atletaId,
    guardian_email: email,
    ...(nome?.trim() && { guardian_name: nome.trim() }),
  });
export const apiRequestRankingConsent = (token: string, atletaId: string, email: string) =>
  post(token, '/consents/ranking', { atleta_id: atletaId, guardian_email: email });
export const apiPedirConsentimentoGerido = (token: string, atletaId: string, email: string) =>
  post(token, '/consents/managed', { atleta_id: atletaId, guardian_email: email });
export const apiConsentStatus = (token: string) => get<EstadoDoConsentimento>(token, '/consents/status');
