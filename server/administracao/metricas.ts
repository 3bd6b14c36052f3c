/*
 * Lets administrators approve or return the metrics that people have proposed. A proposal starts
 * as "pendente" and leaves that state once, for "aprovada" or "devolvida"; both routes go through
 * decidir, which checks the state, stores the new one and writes to the author. The author may be
 * missing, so the queries and the mail allow for a proposal that belongs to nobody.
 */
import type { apiAdminMetricasPend } from '@/data/api';
import type { Amostra } from '../amostra/amostra';
import { texto } from '../http/entrada';
import { naoEncontrado } from '../http/recusa';
import { rota } from '../http/rota';
import { escreverEmail } from '../nucleo/conta';
import { ADMINISTRADOR } from '../nucleo/direitos';
import type { Familia } from '../nucleo/familia';
import { inserir } from '../nucleo/inserir';
import type { Momento, Tabelas } from '../nucleo/tabela';
import { jaDecidido } from './jaDecidido';

const tabelas: Tabelas = {
  /** Metrics that people propose outside the app. One that was approved outlives its author's account. */
  propostas_de_metrica: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, nome TEXT NOT NULL, unidade TEXT NOT NULL,
      de INTEGER REFERENCES contas ON DELETE SET NULL, estado TEXT NOT NULL DEFAULT 'pendente', em TEXT NOT NULL`,
    // Removes what is still pending or was returned. An approved metric stays, and the reference
    // in de becomes null when the account's row goes.
    aoApagarConta: ({ db }, conta) =>
      db.run("DELETE FROM propostas_de_metrica WHERE de = ? AND estado <> 'aprovada'", [conta.id]),
  },
};

/**
 * The two routes differ only in the new state and in desfecho, the end of the sentence that the
 * author reads.
 */
async function decidir({ db, agora }: Momento, id: string, estado: 'aprovada' | 'devolvida', desfecho: string) {
  // The left join keeps a proposal without an author in the result, with email null; an inner join
  // would make it look as if it didn't exist.
  const proposta = await db.first<{ nome: string; estado: string; email: string | null }>(
    'SELECT p.nome, p.estado, c.email FROM propostas_de_metrica p LEFT JOIN contas c ON c.id = p.de WHERE p.id = ?',
    [id],
  );
  if (!proposta) throw naoEncontrado('Esta proposta já não existe.');
  // Checked before the update, so a second decision neither changes the state nor sends another
  // mail.
  if (proposta.estado !== 'pendente') throw jaDecidido();
  await db.run('UPDATE propostas_de_metrica SET estado = ? WHERE id = ?', [estado, id]);
  const { nome, email } = proposta;
  // For a metric named "Alcance" that is approved, the text is "«Alcance» foi aprovada.". Without
  // an author the decision stands and no mail is written.
  if (email) await escreverEmail(db, email, 'A métrica que propuseste', `«${nome}» ${desfecho}`, agora);
}

const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/admin/metricas/pendentes',
    quem: ADMINISTRADOR,
    async faz({ db }): ReturnType<typeof apiAdminMetricasPend> {
      // Oldest first, and by id within the same moment. proposta_por is null where there is no
      // author.
      const metricas = await db.all<Awaited<ReturnType<typeof apiAdminMetricasPend>>['metricas'][number]>(
        `SELECT p.id, p.nome AS label, p.unidade AS unit, c.nome AS proposta_por
         FROM propostas_de_metrica p LEFT JOIN contas c ON c.id = p.de WHERE p.estado = 'pendente' ORDER BY p.em, p.id`,
      );
      return { metricas };
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/admin/metricas/:id/aprovar',
    quem: ADMINISTRADOR,
    faz: (pedido) => decidir(pedido, pedido.params.id, 'aprovada', 'foi aprovada.'),
  }),
  rota({
    metodo: 'POST',
    caminho: '/admin/metricas/:id/devolver',
    quem: ADMINISTRADOR,
    entrada: { nota: texto({ min: 1, max: 500 }) },
    // The note goes into the mail only; the table has no column for it, so it can't be read again
    // here later.
    faz: (pedido) => decidir(pedido, pedido.params.id, 'devolvida', `foi devolvida: «${pedido.corpo.nota}»`),
  }),
];

async function amostra({ db, conta, instante }: Amostra): Promise<void> {
  const propostas = [
    ['Tempo de reação ao remate a curta distância', 'ms', 'rui', -9],
    ['Alcance em salto com um braço', 'cm', null, -6],
    ['Distância média do lançamento longo com a mão, em apoio e em corrida', 'm', 'bartolomeu', -2],
  ] as const;
  for (const [nome, unidade, quem, dias] of propostas) {
    // A null author stays null and conta isn't called for it.
    const de = quem && conta(quem).id;
    // The days are negative, so the moments lie in the past: -9 is the oldest and heads the list.
    await inserir(db, 'propostas_de_metrica', { nome, unidade, de, em: instante(dias) });
  }
}

export const METRICAS: Familia = { tabelas, rotas, amostra };
