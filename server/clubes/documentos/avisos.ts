import type { Db } from '@/data/db';
import type { Autor, Direito, Pedido } from '../../http/rota';
import { avisar } from '../../nucleo/avisar';
import { contasComPapel, lerClube } from '../direitos';
import { familiaDe, registarSuporte } from '../registarSuporte';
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

type Papel = Pick<DocumentoArquivado, 'id' | 'clube' | 'atleta' | 'tipo'>;

async function nomesDe(db: Db, { clube, tipo }: Papel) {
  const seu = (await tiposDoClube(db, clube)).find(({ chave }) => chave === tipo);
  return { clube: (await lerClube(db, clube)).nome, tipo: seu?.nome ?? tipo };
}

/** Tells the athlete and the guardians what the office decided. */
export async function avisarFamilia(autor: Autor, documento: Papel, titulo: string): Promise<void> {
  const { clube, tipo } = await nomesDe(autor.db, documento);
  for (const { conta } of await familiaDe(autor.db, documento.atleta)) {
    await avisar(autor, conta, { titulo, corpo: `${clube}: «${tipo}».`, data: { screen: 'documentos' } });
  }
}

/** Notes what the service's support did with a paper; without `feito` it has opened it. */
export async function registarNoPapel(pedido: Pedido, quem: Direito, papel: Papel, feito?: string) {
  const { clube, tipo } = await nomesDe(pedido.db, papel);
  const motivo = [feito, `${tipo}, ${clube}`].filter(Boolean).join(': ');
  await registarSuporte(pedido, quem, { atleta: papel.atleta, motivo, documento: papel.id });
}
