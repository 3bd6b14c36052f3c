/*
 * Keeps what people wrote to the service and lets administrators read, answer and delete it. All
 * of it lives in one table, where the answer is a column of the message: answering fills it in and
 * writes a mail to the sender, and the list derives the status from it. There is one answer for
 * each message, and a later one replaces it.
 */
import type { apiAdminMessages } from '@/data/api';
import type { Amostra } from '../amostra/amostra';
import { comRecusa, texto } from '../http/entrada';
import { naoEncontrado } from '../http/recusa';
import { rota } from '../http/rota';
import { escreverEmail } from '../nucleo/conta';
import { ADMINISTRADOR } from '../nucleo/direitos';
import type { Familia } from '../nucleo/familia';
import { inserir } from '../nucleo/inserir';
import type { Tabelas } from '../nucleo/tabela';
import { MENSAGENS } from './mensagens.dados';

const tabelas: Tabelas = {
  /** What people wrote to the service, with or without an account. */
  mensagens_de_contacto: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, nome TEXT NOT NULL, email TEXT NOT NULL, assunto TEXT,
      mensagem TEXT NOT NULL, em TEXT NOT NULL, resposta TEXT`,
    // The table has no reference to an account, only the address that was written down. Deleting
    // an account therefore also removes messages sent from that address without signing in.
    aoApagarConta: ({ db }, { email }) => db.run('DELETE FROM mensagens_de_contacto WHERE email = ?', [email]),
  },
};

const JA_NAO_HA = 'Esta mensagem já não existe.';

const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/admin/messages',
    quem: ADMINISTRADOR,
    // Newest first, with the higher id first among messages of the same moment. The status isn't
    // stored but follows from the answer, so the two can't disagree.
    faz: ({ db }): ReturnType<typeof apiAdminMessages> =>
      db.all(
        `SELECT id, nome, email, assunto, mensagem, em AS createdAt, iif(resposta IS NULL, 'new', 'replied') AS status,
           resposta AS reply
         FROM mensagens_de_contacto ORDER BY em DESC, id DESC`,
      ),
  }),
  rota({
    metodo: 'POST',
    caminho: '/admin/messages/:mensagem/reply',
    quem: ADMINISTRADOR,
    entrada: {
      reply: comRecusa(texto({ min: 1, max: 20_000 }), 'Escreve uma resposta, com 20 000 letras no máximo.'),
    },
    async faz({ db, params, corpo, agora }) {
      const mensagem = await db.first<{ id: number; email: string; assunto: string | null; resposta: string | null }>(
        'SELECT id, email, assunto, resposta FROM mensagens_de_contacto WHERE id = ?',
        [params.mensagem],
      );
      if (!mensagem) throw naoEncontrado(JA_NAO_HA);
      // Trimmed before it is compared and stored, so " Podes. " and then "Podes." count as the
      // same answer.
      const resposta = corpo.reply.trim();
      // The same answer again was mailed the first time: only the reply to that request was lost.
      if (resposta === mensagem.resposta) return;
      // Reached by a first answer and by a corrected one: the new text replaces the old and is
      // mailed as well.
      await db.run('UPDATE mensagens_de_contacto SET resposta = ? WHERE id = ?', [resposta, mensagem.id]);
      await escreverEmail(db, mensagem.email, `Re: ${mensagem.assunto ?? 'a tua mensagem'}`, resposta, agora);
    },
  }),
  rota({
    metodo: 'DELETE',
    caminho: '/admin/messages/:mensagem',
    quem: ADMINISTRADOR,
    async faz({ db, params }) {
      // The number of deleted rows tells whether the message existed, so no query is needed
      // beforehand. Deleting twice gives 404 the second time.
      const { changes } = await db.run('DELETE FROM mensagens_de_contacto WHERE id = ?', [params.mensagem]);
      if (!changes) throw naoEncontrado(JA_NAO_HA);
    },
  }),
];

async function amostra(a: Amostra): Promise<void> {
  for (const { dias, ...mensagem } of MENSAGENS) {
    // A message with dias 1 gets the moment one day back; dias itself has no column and is left
    // out.
    await inserir(a.db, 'mensagens_de_contacto', { ...mensagem, em: a.instante(-dias) });
  }
}

/** Contact messages and their answers. */
export const MENSAGENS_DE_CONTACTO: Familia = { tabelas, rotas, amostra };
