export type OrigemDoDocumento = 'camara' | 'galeria' | 'pdf';

/** What became of picking a document. `uri` is a copy of the app's own; only a PDF has a name. */
export type DocumentoEscolhido =
  { tipo: 'escolhido'; uri: string; nome: string | null } | { tipo: 'cancelado' } | { tipo: 'semPermissao' };
