import type { apiMeusClubes, ClubeComAcesso } from '@/data/api';
import type { Amostra } from '../amostra/amostra';
import { botoes, type Decisao, quadro } from '../dev/formularios';
import { html } from '../dev/html';
import { dizer } from '../dev/lingua';
import { pessoa } from '../dev/pessoa';
import { texto } from '../http/entrada';
import { Recusa, semDireito } from '../http/recusa';
import { type Autor, CONTA, rota, TODOS } from '../http/rota';
import { AUTORIZADA } from '../nucleo/acessos';
import { contaDe } from '../nucleo/conta';
import { diaLocal } from '../nucleo/diaLocal';
import { atletasDaFamilia, exigirEducando, exigirQueDecida, FEZ_18, fez18, quemDecide } from '../nucleo/educandos';
import type { Familia } from '../nucleo/familia';
import { inserir } from '../nucleo/inserir';
import type { Tabelas } from '../nucleo/tabela';
import { clubeDaAmostra } from './amostra';
import { clubesDoAtleta } from './atletasDoClube';
import { lerClube } from './direitos';

type Estado = 'pendente' | 'aceite' | 'recusada' | 'terminada';

const tabelas: Tabelas = {
  /** A club asks whoever decides for an athlete to read that one's data; accepted, the child is one of the club's athletes. */
  ligacoes_a_clubes: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, clube INTEGER NOT NULL REFERENCES clubes ON DELETE CASCADE,
      atleta INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE, estado TEXT NOT NULL, em TEXT NOT NULL,
      UNIQUE (clube, atleta)`,
  },
};

/**
 * The clubs that read an athlete's data, or ask to. One that has a direct link and also the athlete in a team is listed
 * by its link; while it only asks for one, it is listed twice, since it reads already.
 */
async function clubesComAcesso(
  { db, conta, agora }: Autor,
  quem: number,
  atleta_id: string,
): Promise<ClubeComAcesso[]> {
  const atleta = conta.id === quem ? conta : await contaDe(db, quem);
  const decide = !!atleta && (quemDecide(atleta, agora) === 'atleta') === (conta.id === quem);
  // Guardians of somebody who is 18 see who reads, and answer nothing.
  const responde = decide || conta.id === quem;
  const diretas = await db.all<Pick<ClubeComAcesso, 'entidade_id' | 'ligacao_id' | 'clube' | 'status'>>(
    `SELECT k.id AS entidade_id, d.id AS ligacao_id, k.nome AS clube, d.estado AS status
     FROM ligacoes_a_clubes d JOIN clubes k ON k.id = d.clube AND k.validacao = 'validada'
     WHERE d.atleta = ? AND d.estado IN ('pendente', 'aceite') ORDER BY d.estado = 'pendente' DESC, k.nome`,
    [quem],
  );
  const porEquipa = (await clubesDoAtleta(db, atleta_id)).filter(
    ({ entidade_id }) => !diretas.some((direta) => direta.entidade_id === entidade_id && direta.status === 'aceite'),
  );
  return [
    ...diretas
      .filter(({ status }) => responde || status === 'aceite')
      .map((direta) => ({
        atleta_id,
        ...direta,
        via: 'direta' as const,
        pode_aceitar: direta.status === 'pendente' && decide,
        pode_sair: direta.status === 'aceite' && responde,
      })),
    ...porEquipa.map(({ entidade_id, nome: clube }) => ({
      atleta_id,
      entidade_id,
      clube,
      ligacao_id: null,
      status: 'aceite' as const,
      via: 'treinador' as const,
      pode_aceitar: false,
      pode_sair: false,
    })),
  ];
}

/** An answer of the family. The same one again is one whose reply was lost. */
const responder = (verbo: 'aceitar' | 'recusar' | 'sair', de: Estado, para: Estado) =>
  rota({
    metodo: 'POST',
    caminho: `/me/clubes/:id/${verbo}`,
    quem: {
      nome:
        verbo === 'aceitar'
          ? 'os encarregados do atleta, e o próprio a partir dos 18 anos'
          : 'o atleta, e os seus encarregados até aos 18 anos',
      async pode(pedido) {
        const ligacao = await pedido.db.first<{ atleta: number }>('SELECT atleta FROM ligacoes_a_clubes WHERE id = ?', [
          pedido.params.id ?? '',
        ]);
        if (!ligacao) return false;
        if (ligacao.atleta === pedido.conta.id) return verbo !== 'aceitar' || fez18(pedido.conta, pedido.agora);
        exigirQueDecida(pedido, (await exigirEducando(pedido, ligacao.atleta)).atleta, 403);
        return true;
      },
    },
    async faz({ db, params, agora }) {
      const { id } = params as { id: string };
      const ligacao = await db.first<{ estado: Estado }>('SELECT estado FROM ligacoes_a_clubes WHERE id = ?', [id]);
      if (ligacao?.estado === para) return;
      if (ligacao?.estado !== de) throw new Recusa(422, 'Entretanto houve outra resposta. Abre o ecrã de novo.');
      await db.run('UPDATE ligacoes_a_clubes SET estado = ?, em = ? WHERE id = ?', [para, agora, id]);
    },
  });

const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/me/clubes',
    quem: CONTA,
    async faz(pedido): ReturnType<typeof apiMeusClubes> {
      const atletas = await atletasDaFamilia(pedido.db, pedido.conta);
      const clubes = await Promise.all(atletas.map((a) => clubesComAcesso(pedido, a.conta, a.atleta_id)));
      return { clubes: clubes.flat() };
    },
  }),
  responder('aceitar', 'pendente', 'aceite'),
  responder('recusar', 'pendente', 'recusada'),
  responder('sair', 'aceite', 'terminada'),
];

/** The athletes of whom a club may ask: somebody has to be there who can answer. The parameter is today. */
const COM_QUEM_RESPONDA = `contas c WHERE c.tipo = 'atleta' AND ${AUTORIZADA}
  AND (${FEZ_18} OR EXISTS (SELECT 1 FROM educandos e WHERE e.atleta = c.id))`;

const acoes = [
  rota({
    metodo: 'POST',
    caminho: '/_dev/ligacoes-a-clubes',
    quem: TODOS,
    entrada: { atleta: texto(), clube: texto() },
    async faz({ db, corpo, agora }) {
      const { id, validacao } = await lerClube(db, corpo.clube);
      if (validacao !== 'validada') throw semDireito('O clube ainda não está validado.');
      const atleta = await pessoa(db, corpo.atleta);
      if (!(await db.first(`SELECT 1 FROM ${COM_QUEM_RESPONDA} AND c.id = ?`, [diaLocal(agora), atleta.id]))) {
        throw new Recusa(422, `${atleta.nome} não tem um encarregado que possa responder.`);
      }
      await db.run(
        `INSERT INTO ligacoes_a_clubes (clube, atleta, estado, em) VALUES (?, ?, 'pendente', ?)
         ON CONFLICT (clube, atleta) DO UPDATE SET estado = 'pendente', em = excluded.em WHERE estado <> 'aceite'`,
        [id, atleta.id, agora],
      );
    },
  }),
];

const decisao: Decisao = async (db) => {
  const clubes = await db.all<{ id: number; nome: string }>(
    "SELECT id, nome FROM clubes WHERE validacao = 'validada' ORDER BY nome",
  );
  const atletas = await db.all<{ id: number; nome: string; ligacoes: string | null }>(
    `SELECT c.id, c.nome, (SELECT group_concat(k.nome || ': ' || d.estado, ' · ') FROM ligacoes_a_clubes d
       JOIN clubes k ON k.id = d.clube WHERE d.atleta = c.id) AS ligacoes FROM ${COM_QUEM_RESPONDA} ORDER BY c.nome`,
    [diaLocal(new Date().toISOString())],
  );
  const pedir = Object.fromEntries(clubes.map(({ id, nome }) => [id, dizer(`Pede ${nome}`, `${nome} asks`)]));
  return quadro(
    dizer('Clubes que pedem para ver os dados de um atleta', "Clubs that ask to see an athlete's data"),
    atletas.map(
      ({ id, nome, ligacoes }) => html`<tr><td>${nome}</td><td>${ligacoes ?? dizer('nenhum pedido', 'no request')}</td>
        <td>${botoes('ligacoes-a-clubes', { atleta: id }, 'clube', pedir)}</td></tr>`,
    ),
  );
};

async function amostra(a: Amostra): Promise<void> {
  for (const clube of ['União do Vale', 'Escola de Guarda-Redes da Serra'] as const) {
    await inserir(a.db, 'ligacoes_a_clubes', {
      clube: await clubeDaAmostra(a, clube),
      atleta: a.conta('ines').id,
      estado: 'pendente',
      em: a.instante(-1),
    });
  }
}

/** The clubs that read an athlete's data with the family's leave, beside those that have the athlete in a team. */
export const LIGACOES_DIRETAS: Familia = { tabelas, rotas, acoes, decisoes: [decisao], amostra };
