import type { Db } from '@/data/db';
import type { Autor } from '../../http/rota';
import { avisar } from '../../nucleo/avisar';
import { diaLocal } from '../../nucleo/diaLocal';
import { inserir } from '../../nucleo/inserir';
import { contasComPapel, lerClube } from '../direitos';
import type { DocumentoArquivado } from './arquivo';
import { tiposDoClube } from './tipos';

/** Tells a club's director and office staff of a new document, also those who aren't verified yet. */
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

const familiaDe = (db: Db, atleta: string) =>
  db.all<{ conta: number }>(
    `SELECT c.id AS conta FROM linhas l JOIN contas c
     ON c.id = l.user_id OR c.id IN (SELECT encarregado FROM educandos WHERE atleta = l.user_id)
     WHERE l.tabela = 'atletas' AND l.espaco = 0 AND l.id = ?`,
    [atleta],
  );

async function nomesDe(db: Db, { clube, tipo }: DocumentoArquivado) {
  const seu = (await tiposDoClube(db, clube)).find(({ chave }) => chave === tipo);
  return { clube: (await lerClube(db, clube)).nome, tipo: seu?.nome ?? tipo };
}

/** Tells the athlete and the guardians what the office decided. */
export async function avisarFamilia(autor: Autor, documento: DocumentoArquivado, titulo: string): Promise<void> {
  const { clube, tipo } = await nomesDe(autor.db, documento);
  for (const { conta } of await familiaDe(autor.db, documento.atleta)) {
    await avisar(autor, conta, { titulo, corpo: `${clube}: «${tipo}».`, data: { screen: 'documentos' } });
  }
}

/** Leaves a line on the family's homes: the service's support has opened a paper, which it may do in every club. */
export async function registarSuporte({ db, conta, agora }: Autor, documento: DocumentoArquivado): Promise<void> {
  const ultimo = await db.first<{ em: string | null }>(
    'SELECT max(em) AS em FROM acessos_de_suporte WHERE documento = ? AND por = ?',
    [documento.id, conta.nome],
  );
  if (ultimo?.em && diaLocal(ultimo.em) === diaLocal(agora)) return;
  const { clube, tipo } = await nomesDe(db, documento);
  const acesso = { por: conta.nome, motivo: `${tipo}, ${clube}`, em: agora, documento: documento.id };
  for (const { conta: conta_id } of await familiaDe(db, documento.atleta)) {
    await inserir(db, 'acessos_de_suporte', { conta_id, ...acesso });
  }
}
