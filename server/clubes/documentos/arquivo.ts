import type { Documento } from '@/data/api';
import type { Db } from '@/data/db';
import type { Ficheiro } from '../../http/entrada';
import { naoEncontrado } from '../../http/recusa';
import { inserir } from '../../nucleo/inserir';

const SEM_FICHEIRO = 'id, tipo, nome_original, mime, estado, validade, motivo, enviado_papel, enviado_em';

export interface DocumentoArquivado extends Documento {
  clube: number;
  atleta: string;
}

/** An athlete's documents at a club, the newest first. */
export const documentosDe = (db: Db, clube: number, atleta: string) =>
  db.all<Documento>(
    `SELECT ${SEM_FICHEIRO} FROM documentos WHERE clube = ? AND atleta = ? ORDER BY enviado_em DESC, id DESC`,
    [clube, atleta],
  );

/** The document that a route's address names as `:documento`. */
export async function documentoDoPedido({ db, params }: { db: Db; params: { documento?: string } }) {
  const documento = await db.first<DocumentoArquivado>(
    `SELECT clube, atleta, ${SEM_FICHEIRO} FROM documentos WHERE id = ?`,
    [params.documento ?? ''],
  );
  if (!documento) throw naoEncontrado('Este documento não existe.');
  return documento;
}

export const arquivar = (
  db: Db,
  documento: Omit<DocumentoArquivado, 'id' | 'nome_original' | 'mime'>,
  { nome, tipo, base64 }: Ficheiro,
) => inserir(db, 'documentos', { ...documento, nome_original: nome || 'documento', mime: tipo, base64 });
