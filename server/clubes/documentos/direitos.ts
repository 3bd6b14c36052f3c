import type { Documento } from '@/data/api';
import type { Autor, Direito } from '../../http/rota';
import { atletasDaFamilia, comConta, fez18 } from '../../nucleo/educandos';
import { atletasDoClube, clubesDoAtleta } from '../atletasDoClube';
import { clubeDoPedido, SECRETARIA } from '../direitos';
import { type DocumentoArquivado, documentoDoPedido } from './arquivo';

type Pasta = Pick<DocumentoArquivado, 'clube' | 'atleta'>;

const temConta = ({ db }: Autor, atleta: string) =>
  db.first("SELECT 1 FROM linhas WHERE tabela = 'atletas' AND espaco = 0 AND id = ? AND user_id IS NOT NULL", [atleta]);

/**
 * The office sees the papers of whoever is the club's athlete now, and of nobody whose name is kept from the caller.
 * Those of an athlete without an account stay the club's: nobody else could ever delete them.
 */
const daSecretaria = async (autor: Autor, { clube, atleta }: Pasta) =>
  (await SECRETARIA.podeEm(autor, clube)) &&
  ((await atletasDoClube(autor.db, clube, autor)).some(({ atleta_id }) => atleta_id === atleta) ||
    !(await temConta(autor, atleta)));

const daFamilia = async ({ db, conta }: Autor, { atleta }: Pasta) =>
  (await atletasDaFamilia(db, conta)).some(({ atleta_id }) => atleta_id === atleta);

/** The club and the athlete that a route's address names. */
export const pastaDoPedido = async (pedido: Autor & { params: { clube?: string; atleta?: string } }) => ({
  clube: (await clubeDoPedido(pedido)).id,
  atleta: pedido.params.atleta ?? '',
});

/** The role in which somebody sends a document; null for whoever may not send one. */
export async function papelDeQuemEnvia(autor: Autor, pasta: Pasta): Promise<Documento['enviado_papel'] | null> {
  const clubes = await clubesDoAtleta(autor.db, pasta.atleta);
  if (!clubes.some(({ entidade_id }) => entidade_id === pasta.clube)) return null;
  if (!(await daFamilia(autor, pasta))) return (await daSecretaria(autor, pasta)) ? 'clube' : null;
  return autor.conta.tipo === 'atleta' ? 'atleta' : 'encarregado';
}

const A_SECRETARIA = 'a secretaria do clube, enquanto o atleta for do clube ou se não tiver conta';

export const VER_PASTA: Direito = {
  nome: A_SECRETARIA,
  pode: async (pedido) => daSecretaria(pedido, await pastaDoPedido(pedido)),
};

export const ENVIAR_DOCUMENTO: Direito = {
  nome: 'a secretaria, o atleta e os seus encarregados, enquanto o atleta for do clube',
  pode: async (pedido) => !!(await papelDeQuemEnvia(pedido, await pastaDoPedido(pedido))),
};

/**
 * Which of an athlete's papers somebody of the family reaches. Those that the office stored aren't among them: a coach
 * may have merged another child into this account. What an athlete of 18 sends is no guardian's, whenever it was sent.
 */
export async function aoAlcanceDaFamilia({ db, conta, agora }: Autor, atleta: string) {
  const dono = (await comConta(db, atleta))?.atleta;
  const fechados = !dono || (dono.id !== conta.id && fez18(dono, agora));
  return ({ enviado_papel }: Pick<Documento, 'enviado_papel'>): boolean =>
    enviado_papel === 'encarregado' || (enviado_papel === 'atleta' && !fechados);
}

/** A right to the address's `:documento`: the office's, and the family's where `tambemAFamilia` says so. */
const noDocumento = (nome: string, tambemAFamilia: (documento: Documento) => boolean): Direito => ({
  nome,
  async pode(pedido) {
    const documento = await documentoDoPedido(pedido);
    const daSua = tambemAFamilia(documento) && (await daFamilia(pedido, documento));
    if (daSua && (await aoAlcanceDaFamilia(pedido, documento.atleta))(documento)) return true;
    return daSecretaria(pedido, documento);
  },
});

export const DECIDIR_DOCUMENTO = noDocumento(A_SECRETARIA, () => false);
export const LER_DOCUMENTO = noDocumento(
  `${A_SECRETARIA}; o atleta e os seus encarregados, se a família o enviou; aos 18 anos, só o atleta o que ele enviou`,
  () => true,
);
export const APAGAR_DOCUMENTO = noDocumento(
  `${LER_DOCUMENTO.nome}; a família, enquanto não estiver validado`,
  ({ estado }) => estado !== 'validado',
);
