import { type Corpo, comConsulta, del, get, type Id, post, rota } from './pedidos';

export interface Educando {
  atleta_id: string;
  nome: string;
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
export interface EstadoDoConsentimento {
  status: 'nenhum' | 'pendente' | (string & {});
  guardian_email?: string | null;
  allow_ranking: boolean;
  ranking_status: 'nenhum' | 'pendente' | 'recusado' | (string & {});
}

export const apiEducandos = (token: string) => get<{ educandos: Educando[] }>(token, '/guardian/educandos');
export const apiGuardianClaim = (token: string, codigo: string) =>
  post<{ educando?: string }>(token, '/guardian/claim', { codigo });
export const apiEeSugestoes = (token: string, atletaId?: string) =>
  get<{ sugestoes: SugestaoClinica[] }>(token, comConsulta('/guardian/sugestoes', { atleta_id: atletaId }));
export const apiEeAceitarSugestao = (token: string, id: Id) => post(token, rota`/guardian/sugestoes/${id}/aceitar`);
export const apiEeDispensarSugestao = (token: string, id: Id) => post(token, rota`/guardian/sugestoes/${id}/dispensar`);

export const apiAnalisesEE = (token: string, atletaId: string) =>
  get(token, rota`/guardian/analises?atleta_id=${atletaId}`);
export const apiMedicoesEE = (token: string, atletaId: string) =>
  get(token, rota`/guardian/medicoes?atleta_id=${atletaId}`);
export const apiRegistarMedicaoEE = (
  token: string,
  medicao: { atletaId: string; tipo: 'altura' | 'peso'; valor: number; medidoEm: string },
) =>
  post(token, '/guardian/medicoes', {
    atleta_id: medicao.atletaId,
    tipo: medicao.tipo,
    valor: medicao.valor,
    medido_em: medicao.medidoEm,
  });
export const apiApagarMedicaoEE = (token: string, medicaoId: Id) => del(token, rota`/guardian/medicoes/${medicaoId}`);

export const apiPartilhas = (token: string, atletaId: string) =>
  get(token, rota`/guardian/partilhas?atleta_id=${atletaId}`);
export const apiCriarPartilha = (
  token: string,
  partilha: { atletaId: string; destinatario: string; escopo: unknown; dias: number },
) =>
  post(token, '/guardian/partilhas', {
    atleta_id: partilha.atletaId,
    destinatario: partilha.destinatario,
    escopo: partilha.escopo,
    dias: partilha.dias,
  });
export const apiRevogarPartilha = (token: string, id: Id) => post(token, rota`/guardian/partilhas/${id}/revogar`);
export const apiAcessosPartilha = (token: string, id: Id) => get(token, rota`/guardian/partilhas/${id}/acessos`);

export const apiTreinadoresEE = (token: string, atletaId: string) =>
  get(token, rota`/guardian/treinadores?atleta_id=${atletaId}`);
export const apiEeRetirarTreinador = (token: string, id: Id) => post(token, rota`/guardian/treinadores/${id}/retirar`);
export const apiFisiosEE = (token: string) => get(token, '/guardian/fisios');
export const apiLigarFisio = (token: string, atletaId: string, codigo: string) =>
  post(token, '/guardian/fisios', { atleta_id: atletaId, codigo });
export const apiRetirarFisio = (token: string, id: Id) => post(token, rota`/guardian/fisios/${id}/retirar`);
export const apiResumosFisio = (token: string, atletaId: string) =>
  get(token, rota`/guardian/resumos-fisio?atleta_id=${atletaId}`);
export const apiAutorizacoes = (token: string, atletaId: string) =>
  get(token, rota`/guardian/autorizacoes?atleta_id=${atletaId}`);
export const apiAtualizarAutorizacoes = (token: string, atletaId: string, mudancas: Corpo) =>
  post(token, '/guardian/autorizacoes', { atleta_id: atletaId, ...mudancas });

export const apiMeusClubes = (token: string) => get(token, '/me/clubes');
/** These three name the link between athlete and club (`ligacao_id`), not the club. */
export const apiAceitarClube = (token: string, ligacaoId: Id) => post(token, rota`/me/clubes/${ligacaoId}/aceitar`);
export const apiRecusarClube = (token: string, ligacaoId: Id) => post(token, rota`/me/clubes/${ligacaoId}/recusar`);
export const apiSairDoClube = (token: string, ligacaoId: Id) => post(token, rota`/me/clubes/${ligacaoId}/sair`);

export const apiConsentimentosModulos = (token: string) => get(token, '/me/consentimentos');
export const apiDecidirConsentimento = (
  token: string,
  atletaId: string,
  modulo: string,
  decisao: string,
  textoId: Id,
) => post(token, rota`/consentimentos/${atletaId}/${modulo}`, { decisao, texto_id: textoId });
export const apiRevogarConsentimento = (token: string, atletaId: string, modulo: string) =>
  post(token, rota`/consentimentos/${atletaId}/${modulo}/revogar`, {});
export const apiAcessosModulo = (token: string, atletaId: string, modulo: string) =>
  get(token, rota`/consentimentos/${atletaId}/${modulo}/acessos`);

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
