import type { Documento } from '@/data/api';
import type { Autor, Direito } from '../../http/rota';
import { atletasDoClube, clubesDoAtleta } from '../atletasDoClube';
import { atletasDaFamilia } from '../clubesDaFamilia';
import { clubeDoPedido, SECRETARIA } from '../direitos';
import { type DocumentoArquivado, documentoDoPedido } from './arquivo';

type Pasta = Pick<DocumentoArquivado, 'clube' | 'atleta'>;

/** The office sees the papers of whoever is the club's athlete now, and of nobody whose name is kept from the caller. */
const daSecretaria = async (autor: Autor, { clube, atleta }: Pasta) =>
  (await SECRETARIA.podeEm(autor, clube)) &&
  (await atletasDoClube(autor.db, clube, autor)).some(({ atleta_id }) => atleta_id === atleta);

const daFamilia = async ({ db, conta }: Autor, { atleta }: Pasta) =>
  (await atletasDaFamilia(db, conta)).some(({ atleta_id }) => atleta_id === atleta);

/** The club and the athlete that a route's address names. */
export const pastaDoPedido = async (pedido: Autor & { params: { clube?: string; atleta?: string } }) => ({
  clube: (await clubeDoPedido(pedido)).id,
  atleta: pedido.params.atleta ?? '',
});

/** As what somebody sends a document; null for whoever may not. */
export async function papelDeQuemEnvia(autor: Autor, pasta: Pasta): Promise<Documento['enviado_papel'] | null> {
  if (!(await daFamilia(autor, pasta))) return (await daSecretaria(autor, pasta)) ? 'clube' : null;
  const clubes = await clubesDoAtleta(autor.db, pasta.atleta);
  if (!clubes.some(({ entidade_id }) => entidade_id === pasta.clube)) return null;
  return autor.conta.tipo === 'atleta' ? 'atleta' : 'encarregado';
}

const A_SECRETARIA = 'a secretaria do clube, enquanto o atleta for do clube';

export const VER_PASTA: Direito = {
  nome: A_SECRETARIA,
  pode: async (pedido) => daSecretaria(pedido, await pastaDoPedido(pedido)),
};

export const ENVIAR_DOCUMENTO: Direito = {
  nome: 'a secretaria, o atleta e os seus encarregados, enquanto o atleta for do clube',
  pode: async (pedido) => !!(await papelDeQuemEnvia(pedido, await pastaDoPedido(pedido))),
};

/** A right to the address's `:documento`: the office's, and the family's where `tambemAFamilia` says so. */
const noDocumento = (nome: string, tambemAFamilia: (documento: Documento) => boolean): Direito => ({
  nome,
  async pode(pedido) {
    const documento = await documentoDoPedido(pedido);
    return (tambemAFamilia(documento) && (await daFamilia(pedido, documento))) || daSecretaria(pedido, documento);
  },
});

export const DECIDIR_DOCUMENTO = noDocumento(A_SECRETARIA, () => false);
export const LER_DOCUMENTO = noDocumento(`${A_SECRETARIA}; o atleta e os seus encarregados`, () => true);
export const APAGAR_DOCUMENTO = noDocumento(
  `${A_SECRETARIA}; o atleta e os seus encarregados, se a família o enviou e não está validado`,
  ({ enviado_papel, estado }) => enviado_papel !== 'clube' && estado !== 'validado',
);
