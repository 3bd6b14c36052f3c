import type { Autor } from '../../http/rota';
import { avisar } from '../../nucleo/avisar';
import { contasComPapel, lerClube } from '../direitos';
import type { DocumentoArquivado } from './arquivo';
import { tiposDoClube } from './tipos';

/** It also reaches staff who aren't verified yet. */
export async function avisarSecretaria(autor: Autor, clube: number, nomeDoTipo: string): Promise<void> {
  const { nome } = await lerClube(autor.db, clube);
  for (const { id } of await contasComPapel(autor.db, clube, 'dirigente', 'administrativo')) {
    await avisar(autor, id, {
      titulo: 'Documento por validar',
      corpo: `${nome}: uma família enviou «${nomeDoTipo}».`,
      data: { screen: 'clube-documentos', entidadeId: clube },
    });
  }
}

/** Tells the athlete and the guardians what the office decided. */
export async function avisarFamilia(autor: Autor, documento: DocumentoArquivado, titulo: string): Promise<void> {
  const { db } = autor;
  const { nome: clube } = await lerClube(db, documento.clube);
  const tipo = (await tiposDoClube(db, documento.clube)).find(({ chave }) => chave === documento.tipo);
  const familia = await db.all<{ conta: number }>(
    `SELECT c.id AS conta FROM linhas l JOIN contas c
     ON c.id = l.user_id OR c.id IN (SELECT encarregado FROM educandos WHERE atleta = l.user_id)
     WHERE l.tabela = 'atletas' AND l.espaco = 0 AND l.id = ?`,
    [documento.atleta],
  );
  const corpo = `${clube}: «${tipo?.nome ?? documento.tipo}».`;
  for (const { conta } of familia) {
    await avisar(autor, conta, { titulo, corpo, data: { screen: 'documentos' } });
  }
}
