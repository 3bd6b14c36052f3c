import { enviar } from './cliente';
import { primeiroErro } from './ficheiros';
import { comConsulta, del, get, type Id, patch, post, rota } from './pedidos';

/** A document that a club asks of its athletes. */
export interface TipoDocumento {
  /** Null for a type that the club can't change. */
  id: number | null;
  /** The key by which a document names its type. */
  chave: string;
  nome: string;
  tem_validade: boolean;
  obrigatorio: boolean;
  ativo: boolean;
  /** One of those that every club starts with. */
  fabrica: boolean;
}
export type NovoTipoDocumento = Pick<TipoDocumento, 'nome' | 'tem_validade' | 'obrigatorio'>;

/** One file sent for an athlete. */
export interface Documento {
  id: number;
  /** The `chave` of its type. */
  tipo: string;
  nome_original: string;
  mime: string;
  estado: 'pendente' | 'validado' | 'recusado';
  /** Its last day; none for one that never expires. */
  validade?: string | null;
  /** Why it was refused. */
  motivo?: string | null;
  enviado_papel: 'clube' | 'encarregado' | 'atleta';
  enviado_em: string;
}

export type FiltroDeDocumentos = 'em_falta' | 'a_caducar' | 'por_validar';

/** How all of an athlete's documents of one type stand. */
export interface SituacaoDoTipo
  extends Pick<TipoDocumento, 'nome' | 'tem_validade'>,
    Pick<Documento, 'tipo' | 'validade' | 'motivo'> {
  estado: FiltroDeDocumentos | 'em_dia' | 'recusado' | 'caducado';
  /** Not every service tells it to the family. */
  obrigatorio?: boolean;
}

export interface SituacaoDoAtleta {
  atleta_id: string;
  /** Children of the club with one name have the day of birth behind it. */
  atleta_nome: string;
  /** Every required type has a validated document in date. */
  em_dia: boolean;
  /** Empty for somebody who has left the club, which still holds their papers. */
  tipos: SituacaoDoTipo[];
}

/** What one club asks of a family's athlete, and what it has been sent. */
export interface DocumentosNoClube {
  entidade_id: number;
  nome: string;
  tipos: SituacaoDoTipo[];
  documentos: Documento[];
}

export const apiTiposDocumento = (token: string, entidadeId: Id, todos = false) =>
  get<{ tipos: TipoDocumento[] }>(
    token,
    comConsulta(rota`/entidades/${entidadeId}/documentos/tipos`, { todos: todos ? 1 : null }),
  );
export const apiCriarTipoDocumento = (token: string, entidadeId: Id, tipo: NovoTipoDocumento) =>
  post(token, rota`/entidades/${entidadeId}/documentos/tipos`, tipo);
export const apiAtualizarTipoDocumento = (token: string, entidadeId: Id, tipoId: Id, campos: { ativo: boolean }) =>
  patch(token, rota`/entidades/${entidadeId}/documentos/tipos/${tipoId}`, campos);
export const apiDocumentosDoClube = (token: string, entidadeId: Id, filtro?: FiltroDeDocumentos | null) =>
  get<{ atletas: SituacaoDoAtleta[] }>(token, comConsulta(rota`/entidades/${entidadeId}/documentos`, { filtro }));
export const apiDocumentosDoAtleta = (token: string, entidadeId: Id, atletaId: string) =>
  get<{ documentos: Documento[] }>(token, rota`/entidades/${entidadeId}/atletas/${atletaId}/documentos`);
export const apiEnviarDocumento = (
  token: string,
  entidadeId: Id,
  atletaId: string,
  documento: { tipo: string; validade?: string | null; uri: string; nome: string; mime: string },
) =>
  enviar(
    token,
    rota`/entidades/${entidadeId}/atletas/${atletaId}/documentos`,
    [
      ['tipo', documento.tipo],
      ...(documento.validade ? [['validade', documento.validade] as const] : []),
      ['ficheiro', { uri: documento.uri, nome: documento.nome, tipo: documento.mime }],
    ],
    { recusa: primeiroErro, comProduto: true },
  );
/** `estado` is the one that the person saw: where a colleague has decided since, the server refuses. */
export const apiValidarDocumento = (
  token: string,
  { id, estado }: Pick<Documento, 'id' | 'estado'>,
  validade?: string | null,
) => post(token, rota`/documentos/${id}/validar`, { estado, ...(validade && { validade }) });
export const apiRecusarDocumento = (token: string, documentoId: Id, motivo: string) =>
  post(token, rota`/documentos/${documentoId}/recusar`, { motivo });
export const apiApagarDocumento = (token: string, documentoId: Id) => del(token, rota`/documentos/${documentoId}`);
export const apiMeusDocumentos = (token: string) =>
  get<{ atletas: { atleta_id: string; atleta_nome: string; clubes: DocumentosNoClube[] }[] }>(token, '/me/documentos');
