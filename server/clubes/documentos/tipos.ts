import type { apiTiposDocumento, TipoDocumento } from '@/data/api';
import type { Db } from '@/data/db';
import { logico, texto } from '../../http/entrada';
import { naoEncontrado, Recusa } from '../../http/recusa';
import { rota } from '../../http/rota';
import { inserir } from '../../nucleo/inserir';
import { clubeDoPedido, SECRETARIA } from '../direitos';

/** Every club asks for the identity document, so it has no row that could be changed. */
const IDENTIFICACAO: TipoDocumento = {
  id: null,
  chave: 'identificacao',
  nome: 'Documento de identificação',
  tem_validade: true,
  obrigatorio: true,
  ativo: true,
  fabrica: true,
};

const DAR_OS_DE_FABRICA = `
INSERT OR IGNORE INTO tipos_de_documento (clube, chave, nome, tem_validade, obrigatorio, fabrica)
VALUES (?, 'exame_medico', 'Exame médico-desportivo', 1, 1, 1), (?, 'fotografia', 'Fotografia', 0, 0, 1)`;

/** A validated club's types. It gets the default ones when they are first asked for, however it came to be validated. */
export async function tiposDoClube(db: Db, clube: number): Promise<TipoDocumento[]> {
  const linhas = await db.all<TipoDocumento>('SELECT * FROM tipos_de_documento WHERE clube = ? ORDER BY id', [clube]);
  if (!linhas.length) {
    await db.run(DAR_OS_DE_FABRICA, [clube, clube]);
    return tiposDoClube(db, clube);
  }
  const seus = linhas.map(({ id, chave, nome, tem_validade, obrigatorio, ativo, fabrica }) => ({
    id,
    chave,
    nome,
    tem_validade: !!tem_validade,
    obrigatorio: !!obrigatorio,
    ativo: !!ativo,
    fabrica: !!fabrica,
  }));
  return [IDENTIFICACAO, ...seus];
}

export const tiposAtivos = async (db: Db, clube: number) =>
  (await tiposDoClube(db, clube)).filter(({ ativo }) => ativo);

/**
 * The key of a new type, made from its name. It stays readable, since the office sees it in place of the name once the
 * type is switched off.
 */
function chaveLivre(nome: string, tipos: readonly TipoDocumento[]): string {
  const semAcentos = nome.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();
  const base = semAcentos.match(/[a-z0-9]+/g)?.join('_') ?? 'documento';
  let livre = base;
  for (let n = 2; tipos.some(({ chave }) => chave === livre); n++) livre = `${base}_${n}`;
  return livre;
}

const TIPOS = '/entidades/:clube/documentos/tipos';

export const rotasDosTipos = [
  rota({
    metodo: 'GET',
    caminho: TIPOS,
    quem: SECRETARIA,
    async faz(pedido): ReturnType<typeof apiTiposDocumento> {
      const ler = pedido.consulta.get('todos') === '1' ? tiposDoClube : tiposAtivos;
      return { tipos: await ler(pedido.db, (await clubeDoPedido(pedido)).id) };
    },
  }),
  rota({
    metodo: 'POST',
    caminho: TIPOS,
    quem: SECRETARIA,
    entrada: { nome: texto({ min: 2, max: 120 }), tem_validade: logico, obrigatorio: logico },
    async faz(pedido) {
      const { db, corpo } = pedido;
      const { id: clube } = await clubeDoPedido(pedido);
      const nome = corpo.nome.trim();
      const tipos = await tiposDoClube(db, clube);
      // A repeat after a lost reply would ask every family for the same paper twice.
      if (tipos.some((tipo) => tipo.nome.toLowerCase() === nome.toLowerCase())) {
        throw new Recusa(422, 'O clube já tem um tipo de documento com este nome.');
      }
      await inserir(db, 'tipos_de_documento', {
        clube,
        chave: chaveLivre(nome, tipos),
        nome,
        tem_validade: Number(corpo.tem_validade),
        obrigatorio: Number(corpo.obrigatorio),
      });
    },
  }),
  rota({
    metodo: 'PATCH',
    caminho: `${TIPOS}/:tipo`,
    quem: SECRETARIA,
    entrada: { ativo: logico },
    async faz({ db, params, corpo }) {
      const { changes } = await db.run('UPDATE tipos_de_documento SET ativo = ? WHERE clube = ? AND id = ?', [
        Number(corpo.ativo),
        params.clube,
        params.tipo,
      ]);
      if (!changes) throw naoEncontrado('Este tipo de documento não existe.');
    },
  }),
];
