import { API_BASE } from './ambiente';
import { enviar } from './cliente';
import { type Id, rota } from './pedidos';

const extensao = (nome: string) => nome.slice(nome.lastIndexOf('.') + 1).toLowerCase();

/** The last part of a file's address, or another name when it ends in a slash. */
export const nomeDoUri = (uri: string, semNome: string): string => uri.slice(uri.lastIndexOf('/') + 1) || semNome;

/** A sent file's name as it was given: Android sends it percent-encoded, and a service may keep it so. */
export function nomeDado(nome: string): string {
  try {
    return decodeURIComponent(nome);
  } catch {
    return nome;
  }
}

const TIPOS_DE_IMAGEM: Record<string, string> = { png: 'image/png', heic: 'image/heic' };
const TIPOS_DE_DOCUMENTO: Record<string, string> = { pdf: 'application/pdf', png: 'image/png' };
const tipoDeImagem = (nome: string): string => TIPOS_DE_IMAGEM[extensao(nome)] ?? 'image/jpeg';
export const tipoDeDocumento = (nome: string): string => TIPOS_DE_DOCUMENTO[extensao(nome)] ?? 'image/jpeg';

/** Posts one picture as the form's only part. */
export function enviarImagem(token: string, path: string, campo: string, uri: string, semNome: string) {
  const nome = nomeDoUri(uri, semNome);
  return enviar(token, path, [[campo, { uri, nome, tipo: tipoDeImagem(nome) }]]);
}

/** A refused document names its fault in `errors`: the first text of the first field. */
export function primeiroErro(status: number, corpo: unknown): string {
  const { errors } = (corpo ?? {}) as { errors?: Record<string, unknown> };
  const [primeiro] = errors && typeof errors === 'object' ? Object.values(errors) : [];
  const texto = Array.isArray(primeiro) ? primeiro[0] : primeiro;
  return typeof texto === 'string' && texto ? texto : `Erro ${status}`;
}

/** Addresses of pictures and files; they are loaded with the sign-in's token in the header `Authorization`. */
export const photoUrl = (atletaId: string) => API_BASE + rota`/athlete/${atletaId}/photo`;
export const photoPublicUrl = (atletaId: string) => API_BASE + rota`/athlete/${atletaId}/photo-public`;
export const emblemaUrl = (atletaId: string) => API_BASE + rota`/athlete/${atletaId}/emblema`;
/** The version makes a new address for a new photo. */
export const myPhotoUrl = (userId: Id, versao: Id) => API_BASE + rota`/me/photo?u=${userId}&v=${versao}`;
export const teamEmblemaUrl = (teamId: Id) => API_BASE + rota`/teams/${teamId}/emblema`;
export const rankingPhotoUrl = (ref: string) => API_BASE + rota`/r/${ref}/photo`;
export const rankingEmblemaUrl = (ref: string) => API_BASE + rota`/r/${ref}/emblema`;
export const snapshotUrl = (id: Id) => API_BASE + rota`/pose/snapshot/${id}`;
export const anexoClinicoUrl = (id: Id, copiaDoTreinador = false) =>
  API_BASE + rota`/clinical-messages/${id}/${copiaDoTreinador ? 'anexo-treinador' : 'anexo'}`;
export const verificacaoDocumentoUrl = (id: Id) => API_BASE + rota`/admin/verificacoes/${id}/documento`;
export const documentoFicheiroUrl = (id: Id) => API_BASE + rota`/documentos/${id}/ficheiro`;
