export type OrigemDoDocumento = 'camara' | 'galeria' | 'pdf' | 'ficheiro' | 'pdfOuImagem';

/** What the phone's files are searched for. */
export const TIPOS_ACEITES = {
  pdf: ['application/pdf'],
  ficheiro: ['application/pdf', 'image/jpeg', 'image/png'],
  pdfOuImagem: ['application/pdf', 'image/*'],
};

/** `uri` is a copy of the app's own. A photo has neither name nor media type, and a file may lack them too. */
export interface CopiaDoDocumento {
  uri: string;
  nome: string | null;
  mime: string | null;
}

/** What became of picking a document. */
export type DocumentoEscolhido =
  ({ tipo: 'escolhido' } & CopiaDoDocumento) | { tipo: 'cancelado' } | { tipo: 'semPermissao' };
