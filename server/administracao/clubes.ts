import type { apiAdminClubes, apiAdminClubesPendentes, ClubeAdmin, ClubeEditado } from '@/data/api';
import { MAXIMOS_DO_CLUBE } from '@/data/api/maximos';
import type { Db } from '@/data/db';
import { type Clube, lerClube } from '../clubes/direitos';
import { eliminarClube } from '../clubes/eliminarClube';
import { aprovadoComo, decidirClube } from '../clubes/propostas';
import { comRecusa, opcional, ouNulo, texto } from '../http/entrada';
import { Recusa } from '../http/recusa';
import { rota } from '../http/rota';
import { ADMINISTRADOR } from '../nucleo/direitos';
import type { Familia } from '../nucleo/familia';
import { inserir } from '../nucleo/inserir';
import { mudar } from '../nucleo/mudar';

const { compare } = new Intl.Collator('pt');
const TIPOS = ['clube', 'escola'];

const campos = {
  nome: comRecusa(
    texto({ min: 1, max: MAXIMOS_DO_CLUBE.nome }),
    `Escreve um nome, com ${MAXIMOS_DO_CLUBE.nome} letras no máximo.`,
  ),
  tipo: texto({ max: 40 }),
  localidade: ouNulo(
    comRecusa(
      texto({ max: MAXIMOS_DO_CLUBE.localidade }),
      `A localidade tem ${MAXIMOS_DO_CLUBE.localidade} letras no máximo.`,
    ),
  ),
};

/** What was typed, ready to keep. An edited club may keep a type that no form offers, and its name. */
async function conferir(db: Db, escrito: ClubeEditado, antes?: Clube) {
  const { tipo } = escrito;
  if (!TIPOS.includes(tipo) && tipo !== antes?.tipo) throw new Recusa(422, 'Escolhe clube ou escola.');
  const clube = { nome: escrito.nome.trim(), tipo, localidade: escrito.localidade?.trim() || null };
  const aEscolher = !antes || (antes.estado === 'approved' && (antes.nome !== clube.nome || antes.tipo !== tipo));
  if (aEscolher && (await aprovadoComo(db, clube, antes?.id))) {
    throw new Recusa(422, `Já há «${clube.nome}», do mesmo tipo.`);
  }
  return clube;
}

/** The people of each club's teams: `quem` gives one of them and the team. */
const contar = (quem: string) =>
  `(SELECT count(DISTINCT x.quem) FROM equipas e JOIN (${quem}) x ON x.equipa = e.id WHERE e.clube = k.id AND e.apagada = 0)`;

const CLUBES = `
SELECT k.id, k.nome, k.tipo, k.localidade, k.estado AS proposal_status,
  (SELECT count(*) FROM equipas e WHERE e.clube = k.id AND e.apagada = 0) AS equipas,
  ${contar(`SELECT t.equipa, t.quem FROM contas c JOIN (
              SELECT id AS equipa, treinador AS quem FROM equipas UNION ALL SELECT equipa, conta FROM adjuntos) t ON t.quem = c.id`)} AS treinadores,
  ${contar(`SELECT m.equipa, m.atleta AS quem FROM membros m
            JOIN linhas l ON l.tabela = 'atletas' AND l.espaco = 0 AND l.id = m.atleta AND l.apagada = 0`)} AS atletas
FROM clubes k ORDER BY k.id`;

const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/admin/clubes',
    quem: ADMINISTRADOR,
    async faz({ db }): ReturnType<typeof apiAdminClubes> {
      const clubes = await db.all<ClubeAdmin & ClubeAdmin['membros']>(CLUBES);
      return {
        clubes: clubes
          .sort((a, b) => compare(a.nome, b.nome))
          .map(({ equipas, treinadores, atletas, ...clube }) => ({
            ...clube,
            is_global: clube.proposal_status === 'approved',
            membros: { equipas, treinadores, atletas },
          })),
      };
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/admin/clubes/pendentes',
    quem: ADMINISTRADOR,
    faz: async ({ db }): ReturnType<typeof apiAdminClubesPendentes> => ({
      clubes: await db.all(
        `SELECT k.id, k.nome, k.tipo, k.localidade, c.nome AS proposto_por FROM clubes k LEFT JOIN contas c ON c.id = k.de
         WHERE k.estado = 'pending' ORDER BY k.proposto_em, k.id`,
      ),
    }),
  }),
  rota({
    metodo: 'POST',
    caminho: '/admin/clubes',
    quem: ADMINISTRADOR,
    entrada: campos,
    async faz({ db, corpo }) {
      await inserir(db, 'clubes', { ...(await conferir(db, corpo)), estado: 'approved' });
    },
  }),
  rota({
    metodo: 'PATCH',
    caminho: '/admin/clubes/:clube',
    quem: ADMINISTRADOR,
    // What isn't sent stays as it is.
    entrada: {
      nome: opcional(campos.nome),
      tipo: opcional(campos.tipo),
      localidade: opcional(campos.localidade),
    },
    async faz({ db, params, corpo }) {
      const antes = await lerClube(db, params.clube);
      const { nome = antes.nome, tipo = antes.tipo, localidade = antes.localidade } = corpo;
      await mudar(db, 'clubes', { id: antes.id }, await conferir(db, { nome, tipo, localidade }, antes));
    },
  }),
  rota({
    metodo: 'DELETE',
    caminho: '/admin/clubes/:clube',
    quem: ADMINISTRADOR,
    faz: async ({ db, params }) => eliminarClube(db, (await lerClube(db, params.clube)).id),
  }),
  rota({
    metodo: 'POST',
    caminho: '/admin/clubes/:clube/aprovar',
    quem: ADMINISTRADOR,
    faz: (pedido) => decidirClube(pedido, pedido.params.clube, 'approved'),
  }),
  rota({
    metodo: 'POST',
    caminho: '/admin/clubes/:clube/devolver',
    quem: ADMINISTRADOR,
    entrada: { nota: comRecusa(texto({ max: 500 }), 'O motivo tem 500 letras no máximo.') },
    faz: (pedido) => decidirClube(pedido, pedido.params.clube, 'rejected', pedido.corpo.nota.trim()),
  }),
];

/** Every club and school, and the proposed ones. */
export const CLUBES_DE_TODOS: Familia = { rotas };
