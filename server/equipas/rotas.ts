import type { Db } from '@/data/db';
import type { Conta } from '../esquema';
import { inteiro, ouNulo, texto } from '../http/entrada';
import { naoEncontrado, Recusa, semDireito } from '../http/recusa';
import { type Autor, CONTA, type Direito, rota } from '../http/rota';
import { umaVez } from '../http/umaVez';
import { atletasLigados, VISIVEL } from '../nucleo/acessos';
import { acessoDe, contaDoCodigo } from '../nucleo/conta';
import { so } from '../nucleo/direitos';
import { guardarImagem, imagem, lerImagem, refDaImagem } from '../nucleo/imagens';
import { lerLinha } from '../nucleo/linhas';

export interface Equipa {
  id: number;
  treinador: number;
  nome: string;
  descricao: string | null;
  clube: number | null;
}
export type Papel = 'treinador' | 'adjunto' | 'administrativo' | 'clube';

/** The teams on which an account has a role, with the strongest of its roles. */
const COM_PAPEL = `
SELECT e.*, CASE
  WHEN e.treinador = :c THEN 'treinador'
  WHEN EXISTS (SELECT 1 FROM adjuntos j WHERE j.equipa = e.id AND j.conta = :c) THEN 'adjunto'
  WHEN EXISTS (SELECT 1 FROM papeis p WHERE p.clube = e.clube AND p.conta = :c AND p.papel = 'administrativo')
    THEN 'administrativo'
  WHEN EXISTS (SELECT 1 FROM papeis p WHERE p.clube = e.clube AND p.conta = :c AND p.papel IN ('dirigente', 'coordenador'))
    THEN 'clube' END AS papel
FROM equipas e WHERE e.apagada = 0 AND papel IS NOT NULL`;

type ComPapel = Equipa & { papel: Papel };

const equipasDe = (db: Db, conta: Conta, id: string | number | null = null) =>
  db.all<ComPapel>(`${COM_PAPEL.replaceAll(':c', String(conta.id))} AND (? IS NULL OR e.id = ?) ORDER BY e.nome`, [
    id,
    id,
  ]);

/** The team of the request and the caller's role on it. */
export async function equipaDoPedido({ db, conta, params }: Autor & { params: object }): Promise<ComPapel> {
  const { equipa: id = '' } = params as { equipa?: string };
  const [equipa] = await equipasDe(db, conta, id);
  if (equipa) return equipa;
  // The app takes 404 as done, so a stranger's team and one that is gone have to be told apart.
  const existe = await db.first('SELECT 1 FROM equipas WHERE id = ? AND apagada = 0', [id]);
  throw existe ? semDireito() : naoEncontrado('Esta equipa já não existe.');
}

const comPapel = (nome: string, ...papeis: Papel[]): Direito => ({
  nome,
  pode: async (pedido) => papeis.includes((await equipaDoPedido(pedido)).papel),
});
export const VER_EQUIPA = comPapel('quem tem um papel na equipa', 'treinador', 'adjunto', 'administrativo', 'clube');
export const REGISTAR_NA_EQUIPA = comPapel('o treinador da equipa e os adjuntos', 'treinador', 'adjunto');
export const EDITAR_EQUIPA = comPapel('o treinador da equipa', 'treinador');
const NOMEAR = comPapel('o treinador da equipa e a direção do clube', 'treinador', 'clube');

const clubeDe = (db: Db, id: number | null) =>
  id
    ? db.first<{ id: number; nome: string; tipo: string }>('SELECT id, nome, tipo FROM clubes WHERE id = ?', [id])
    : null;

const adjuntosDe = async (db: Db, equipa: number) => ({
  adjuntos: await db.all(
    'SELECT j.id, j.conta AS user_id, c.nome FROM adjuntos j JOIN contas c ON c.id = j.conta WHERE j.equipa = ? ORDER BY c.nome',
    [equipa],
  ),
});

const campos = {
  name: texto({ min: 1, max: 120 }),
  description: ouNulo(texto({ max: 500 })),
  clube_id: ouNulo(inteiro),
};

interface Membro {
  id: number;
  atleta_id: string;
  position_label: string | null;
  nome: string;
  user_id: number | null;
}

/** The members of a team whom the caller may see, by the name that the athlete's record has now. */
export const membrosDe = ({ db, conta, agora }: Autor, equipa: number) =>
  db.all<Membro>(
    `SELECT m.id, m.atleta AS atleta_id, m.posicao AS position_label, json_extract(l.dados, '$.nome') AS nome, l.user_id
     FROM membros m JOIN linhas l ON l.tabela = 'atletas' AND l.espaco = 0 AND l.id = m.atleta AND l.apagada = 0
     WHERE m.equipa = ? AND ${VISIVEL} ORDER BY nome`,
    [equipa, acessoDe(conta, agora)],
  );

export const EQUIPAS = [
  rota({
    metodo: 'GET',
    caminho: '/teams',
    quem: CONTA,
    async faz(pedido) {
      const { db, conta } = pedido;
      const equipas = await equipasDe(db, conta);
      const teams = equipas.map(async (e) => ({
        id: e.id,
        name: e.nome,
        description: e.descricao,
        clube: await clubeDe(db, e.clube),
        members_count: (await membrosDe(pedido, e.id)).length,
        tem_emblema: (await refDaImagem(db, `equipa:${e.id}`)) !== null,
        meu_papel: e.papel,
      }));
      return { teams: await Promise.all(teams) };
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/teams',
    quem: so('treinador'),
    entrada: { ...campos, client_op_id: texto({ min: 1, max: 100 }) },
    faz: (pedido) =>
      umaVez(pedido, pedido.corpo.client_op_id, async () => {
        const { db, conta, corpo } = pedido;
        const valores = [conta.id, corpo.name.trim(), corpo.description, corpo.clube_id];
        await db.run('INSERT INTO equipas (treinador, nome, descricao, clube) VALUES (?, ?, ?, ?)', valores);
        const nova = await db.first<{ id: number }>('SELECT last_insert_rowid() AS id');
        return { team: { id: nova?.id, name: corpo.name.trim() } };
      }),
  }),
  rota({
    metodo: 'GET',
    caminho: '/teams/:equipa',
    quem: VER_EQUIPA,
    async faz(pedido) {
      const e = await equipaDoPedido(pedido);
      const membros = await membrosDe(pedido, e.id);
      const team = {
        id: e.id,
        name: e.nome,
        description: e.descricao,
        clube_id: e.clube,
        clube: await clubeDe(pedido.db, e.clube),
        tem_emblema: (await refDaImagem(pedido.db, `equipa:${e.id}`)) !== null,
        members: membros.map(({ nome, user_id, ...m }) => ({ ...m, atleta: { nome } })),
      };
      return { team, meu_papel: e.papel };
    },
  }),
  rota({
    metodo: 'PATCH',
    caminho: '/teams/:equipa',
    quem: EDITAR_EQUIPA,
    entrada: campos,
    async faz({ db, corpo, params }) {
      const valores = [corpo.name.trim(), corpo.description, corpo.clube_id, params.equipa];
      await db.run('UPDATE equipas SET nome = ?, descricao = ?, clube = ? WHERE id = ?', valores);
    },
  }),
  rota({
    metodo: 'DELETE',
    caminho: '/teams/:equipa',
    quem: EDITAR_EQUIPA,
    faz: async ({ db, params }) => void (await db.run('UPDATE equipas SET apagada = 1 WHERE id = ?', [params.equipa])),
  }),
  rota({
    metodo: 'POST',
    caminho: '/teams/:equipa/members',
    quem: EDITAR_EQUIPA,
    entrada: { atleta_id: texto({ min: 1, max: 100 }), position_label: ouNulo(texto({ max: 60 })) },
    async faz(pedido) {
      const { db, corpo, params } = pedido;
      const atleta = await atletaConhecido(pedido, corpo.atleta_id);
      await db.run('INSERT OR IGNORE INTO membros (equipa, atleta, posicao) VALUES (?, ?, ?)', [
        params.equipa,
        atleta,
        corpo.position_label,
      ]);
    },
  }),
  rota({
    metodo: 'DELETE',
    caminho: '/teams/:equipa/members/:membro',
    quem: EDITAR_EQUIPA,
    async faz({ db, params }) {
      const { changes } = await db.run('DELETE FROM membros WHERE id = ? AND equipa = ?', [
        params.membro,
        params.equipa,
      ]);
      if (!changes) throw naoEncontrado('Este atleta já não está na equipa.');
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/teams/:equipa/staff',
    quem: VER_EQUIPA,
    async faz(pedido) {
      const { id, papel } = await equipaDoPedido(pedido);
      const pode_nomear = papel === 'treinador' || papel === 'clube';
      return { meu_papel: papel, pode_nomear, ...(await adjuntosDe(pedido.db, id)) };
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/teams/:equipa/staff',
    quem: NOMEAR,
    entrada: { codigo: texto({ min: 1, max: 40 }) },
    async faz(pedido) {
      const { db, conta, corpo, agora, confirmar } = pedido;
      const { id, treinador } = await equipaDoPedido(pedido);
      const nomeado = await confirmar(agora, `nomear ${conta.id}`, 'Não há nenhum treinador com este código.', () =>
        contaDoCodigo(db, corpo.codigo).then((c) => c?.tipo === 'treinador' && c),
      );
      if (nomeado.id === treinador) throw new Recusa(422, 'Este é o treinador da equipa.');
      await db.run('INSERT OR IGNORE INTO adjuntos (equipa, conta) VALUES (?, ?)', [id, nomeado.id]);
      return adjuntosDe(db, id);
    },
  }),
  rota({
    metodo: 'DELETE',
    caminho: '/teams/:equipa/staff/:adjunto',
    quem: {
      nome: 'o treinador da equipa, a direção do clube, e o próprio adjunto',
      async pode(pedido) {
        const entrada = 'SELECT 1 FROM adjuntos WHERE id = ? AND conta = ?';
        const seu = await pedido.db.first(entrada, [pedido.params.adjunto ?? '', pedido.conta.id]);
        return !!seu || NOMEAR.pode(pedido);
      },
    },
    async faz({ db, params }) {
      await db.run('DELETE FROM adjuntos WHERE id = ? AND equipa = ?', [params.adjunto, params.equipa]);
      return adjuntosDe(db, Number(params.equipa));
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/teams/:equipa/emblema',
    quem: EDITAR_EQUIPA,
    entrada: { emblema: imagem },
    async faz({ db, corpo, params }) {
      await guardarImagem(db, `equipa:${Number(params.equipa)}`, corpo.emblema);
      return { ok: true };
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/teams/:equipa/emblema',
    quem: VER_EQUIPA,
    faz: ({ db, params }) => lerImagem(db, `equipa:${Number(params.equipa)}`),
  }),
];

/** The athlete whom a team operation names, under the id of today; the phone keeps the operation while it is unknown. */
export async function atletaConhecido(autor: Autor, pedido: string): Promise<string> {
  const fusao = await autor.db.first<{ destino: string }>('SELECT destino FROM fusoes WHERE origem = ?', [pedido]);
  const linha = await lerLinha(autor.db, 'atletas', 0, fusao?.destino ?? pedido);
  if (!linha || linha.apagada) throw new Recusa(422, 'O servidor ainda não conhece este atleta.');
  const treina =
    linha.dono === autor.conta.id ||
    (await atletasLigados(autor.db, autor.conta, autor.agora)).some((a) => a.atleta === linha.id);
  if (!treina) throw semDireito('Este atleta não está ligado a ti.');
  return linha.id;
}
