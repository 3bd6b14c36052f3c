import { enviar } from './cliente';
import { tipoDeDocumento } from './ficheiros';
import { type Corpo, del, get, type Id, patch, post, rota } from './pedidos';

/** A physiotherapist's link to an athlete, asked for by the guardian. */
export interface VinculoDoFisio {
  id: number;
  status: 'pendente' | 'aceite' | (string & {});
  atleta_id: string;
  atleta_nome: string;
}
export interface EstadoClinico {
  estado: 'alta' | (string & {});
  label: string;
  nota?: string | null;
}

export const apiEscolarTreinador = (token: string) => get(token, '/escolar');
export const apiEscolar = (token: string, atletaId: string) => get(token, rota`/escolar/${atletaId}`);
export const apiEscolarResumo = (token: string, atletaId: string) => get(token, rota`/escolar/${atletaId}?resumo=1`);
export const apiCriarTesteEscolar = (token: string, atletaId: string, teste: Corpo) =>
  post(token, rota`/escolar/${atletaId}/testes`, teste);
export const apiAtualizarTesteEscolar = (token: string, testeId: Id, campos: Corpo) =>
  patch(token, rota`/escolar/testes/${testeId}`, campos);
export const apiApagarTesteEscolar = (token: string, testeId: Id) => del(token, rota`/escolar/testes/${testeId}`);

export const apiFisioVinculos = (token: string) => get<{ links: VinculoDoFisio[] }>(token, '/fisio/vinculos');
export const apiFisioDecidir = (token: string, vinculoId: Id, decisao: 'accept' | 'reject') =>
  post(token, rota`/fisio/vinculos/${vinculoId}/${decisao}`);
export const apiFichaFisio = (token: string, atletaId: string) => get(token, rota`/fisio/ficha?atleta_id=${atletaId}`);
export const apiNotasFisio = (token: string, atletaId: string) => get(token, rota`/fisio/notas?atleta_id=${atletaId}`);
export const apiGuardarNotaFisio = (token: string, nota: { atletaId: string; nota: string; resumo?: string | null }) =>
  post(token, '/fisio/notas', { atleta_id: nota.atletaId, nota: nota.nota, resumo: nota.resumo ?? null });
export const apiApagarNotaFisio = (token: string, notaId: Id) => del(token, rota`/fisio/notas/${notaId}`);
export const apiPlanosFisio = (token: string, atletaId: string) =>
  get(token, rota`/fisio/planos?atleta_id=${atletaId}`);
export const apiCriarPlanoFisio = (
  token: string,
  plano: { atletaId: string; titulo: string; objetivo: string | null; inicio: string; itens: unknown[] },
) =>
  post(token, '/fisio/planos', {
    atleta_id: plano.atletaId,
    titulo: plano.titulo,
    objetivo: plano.objetivo,
    inicio: plano.inicio,
    itens: plano.itens,
  });
export const apiArquivarPlanoFisio = (token: string, planoId: Id) =>
  post(token, rota`/fisio/planos/${planoId}/arquivar`);
export const apiExerciciosFisio = (token: string) => get(token, '/fisio/exercicios');
export const apiCriarExercicioFisio = (token: string, exercicio: Corpo) => post(token, '/fisio/exercicios', exercicio);
export const apiMeusPlanosFisio = (token: string) => get(token, '/me/fisio-planos');
export const apiPlanosFisioDoAtleta = (token: string, atletaId: string) =>
  get(token, rota`/atletas/${atletaId}/fisio-planos`);

export const apiNotasClinicasTreinador = (token: string, atletaId: string) =>
  get(token, rota`/atletas/${atletaId}/notas-clinicas`);
export const apiEstadoClinico = (token: string, atletaId: string) =>
  get<{ atual: EstadoClinico | null; historico?: EstadoClinico[] }>(token, rota`/atletas/${atletaId}/estado-clinico`);
export const apiEstadosClinicosDoTreinador = (token: string) => get(token, '/coach/estado-clinico');
export const apiChatClinico = (token: string, atletaId: string) => get(token, rota`/atletas/${atletaId}/chat-clinico`);
export const apiEnviarMensagemClinica = (token: string, atletaId: string, mensagem: { texto: string; tipo: string }) =>
  post(token, rota`/atletas/${atletaId}/chat-clinico`, mensagem);
export const apiEnviarMensagemClinicaAnexo = (
  token: string,
  atletaId: string,
  uri: string,
  nome: string,
  texto?: string | null,
) =>
  enviar(token, rota`/atletas/${atletaId}/chat-clinico`, [
    ['anexo', { uri, nome, tipo: tipoDeDocumento(nome) }],
    ...(texto ? [['texto', texto] as const] : []),
  ]);
export const apiMarcarPartilhavel = (token: string, id: Id) => post(token, rota`/clinical-messages/${id}/partilhavel`);
export const apiPartilharMensagem = (token: string, id: Id) => post(token, rota`/clinical-messages/${id}/partilhar`);
export const apiRecomendacaoFeita = (token: string, id: Id) =>
  post(token, rota`/clinical-messages/${id}/recomendacao-feita`);
