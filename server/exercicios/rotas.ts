/*
 * Serves a coach's exercise folders, the shared library, the catalogue's overrides and the
 * proposals for new exercises. A route that names a folder leaves the question of ownership to
 * `DONO_DA_PASTA`, so its handler works with the folder's id alone. Every change to folders ends
 * by reading the whole list anew through `pastasDe`, which makes the reply the stored state and
 * not a guess from the request. Creating a folder, filing an exercise and proposing one can each
 * be repeated after a lost reply without leaving a second row.
 */
import type {
  apiApagarPasta,
  apiCatalogoAlteracoes,
  apiCriarPasta,
  apiGlobalLibrary,
  apiGlobalLibraryStatus,
  apiGuardarNaPasta,
  apiPastas,
  apiProporExercicio,
  apiTirarDaPasta,
} from '@/data/api';
import type { Db } from '@/data/db';
import type { AlteracaoDoCatalogo } from '@/data/tipos';
import { comRecusa, opcional, texto } from '../http/entrada';
import { COM_SESSAO, CONTA, type Direito, rota } from '../http/rota';
import { propor } from './propor';

/**
 * Compares by Portuguese rules: "Água" comes before "Bola", where SQLite's default order by bytes
 * would put it after "Zona".
 */
const { compare } = new Intl.Collator('pt');

async function pastasDe(db: Db, conta: number) {
  const pastas = await db.all<{ id: number; nome: string }>('SELECT id, nome FROM pastas WHERE conta = ?', [conta]);
  pastas.sort((a, b) => compare(a.nome, b.nome));
  const comExercicios = pastas.map(async (pasta) => {
    const dentro = await db.all<{ exercicio: string }>('SELECT exercicio FROM pastas_exercicios WHERE pasta = ?', [
      pasta.id,
    ]);
    return { ...pasta, exercicios: dentro.map((e) => e.exercicio) };
  });
  // `Promise.all` keeps the order of its input, so the folders stay sorted by name whichever query
  // finishes first.
  return { pastas: await Promise.all(comExercicios) };
}

const DONO_DA_PASTA: Direito = {
  nome: 'o dono da pasta',
  // Matches id and account in one query, so a folder of somebody else and one that doesn't exist
  // give the same answer.
  pode: async ({ db, conta, params }) =>
    !!(await db.first('SELECT 1 FROM pastas WHERE id = ? AND conta = ?', [params.pasta ?? '', conta.id])),
};

/** The catalogue's overrides, in one order, since the phone compares the text of the whole list. */
export async function alteracoesDoCatalogo(db: Db): Promise<AlteracaoDoCatalogo[]> {
  const linhas = await db.all<{ exercicio: string; campos: string; publico: string | null; oculto: number }>(
    'SELECT * FROM catalogo ORDER BY exercicio',
  );
  // `campos` is stored as JSON text and `oculto` as a number, since SQLite has no booleans: 0
  // becomes false here.
  return linhas.map(({ exercicio, campos, publico, oculto }) => ({
    exercicio_id: exercicio,
    campos: JSON.parse(campos),
    publico: publico as AlteracaoDoCatalogo['publico'],
    oculto: !!oculto,
  }));
}

const escalao = opcional(comRecusa(texto({ max: 20 }), 'Um escalão tem 20 letras no máximo.'));

export const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/exercicio-pastas',
    quem: CONTA,
    faz: ({ db, conta }): ReturnType<typeof apiPastas> => pastasDe(db, conta.id),
  }),
  rota({
    metodo: 'POST',
    caminho: '/exercicio-pastas',
    quem: CONTA,
    entrada: { nome: texto({ min: 1, max: 60 }) },
    async faz({ db, conta, corpo }): ReturnType<typeof apiCriarPasta> {
      // Trimmed before both the lookup and the insert, so " Remates " finds the folder "Remates"
      // and makes no second one.
      const nome = corpo.nome.trim();
      // The same name again is a folder whose reply was lost.
      const feita = await db.first('SELECT 1 FROM pastas WHERE conta = ? AND nome = ?', [conta.id, nome]);
      if (!feita) await db.run('INSERT INTO pastas (conta, nome) VALUES (?, ?)', [conta.id, nome]);
      return pastasDe(db, conta.id);
    },
  }),
  rota({
    metodo: 'DELETE',
    caminho: '/exercicio-pastas/:pasta',
    quem: DONO_DA_PASTA,
    async faz({ db, conta, params }): ReturnType<typeof apiApagarPasta> {
      // The folder's entries go with it through `ON DELETE CASCADE`, which SQLite follows only
      // while foreign keys are switched on. The exercises themselves stay, as an entry holds no
      // more than their id.
      await db.run('DELETE FROM pastas WHERE id = ?', [params.pasta]);
      return pastasDe(db, conta.id);
    },
  }),
  rota({
    metodo: 'PUT',
    caminho: '/exercicio-pastas/:pasta/exercicios/:exercicio',
    quem: DONO_DA_PASTA,
    async faz({ db, conta, params }): ReturnType<typeof apiGuardarNaPasta> {
      const valores = [params.pasta, params.exercicio];
      // The primary key is the pair of folder and exercise, so filing the same exercise twice is
      // ignored instead of failing.
      await db.run('INSERT OR IGNORE INTO pastas_exercicios (pasta, exercicio) VALUES (?, ?)', valores);
      return pastasDe(db, conta.id);
    },
  }),
  rota({
    metodo: 'DELETE',
    caminho: '/exercicio-pastas/:pasta/exercicios/:exercicio',
    quem: DONO_DA_PASTA,
    async faz({ db, conta, params }): ReturnType<typeof apiTirarDaPasta> {
      const valores = [params.pasta, params.exercicio];
      await db.run('DELETE FROM pastas_exercicios WHERE pasta = ? AND exercicio = ?', valores);
      return pastasDe(db, conta.id);
    },
  }),
  // The caller's own exercises stay out: on that phone they would turn into rows of the catalogue.
  rota({
    metodo: 'GET',
    caminho: '/library/global/status',
    quem: COM_SESSAO,
    // `IS NOT` matters here: `de` turns null when the author's account is deleted, and `de <> 7`
    // would then be null and drop the row, while `de IS NOT 7` is true. `MAX` over no rows still
    // returns one row, with null in it, which becomes `latest: null`.
    async faz({ db, conta }): ReturnType<typeof apiGlobalLibraryStatus> {
      const ultima = await db.first<{ mudou: string | null }>(
        'SELECT MAX(mudou) AS mudou FROM biblioteca WHERE de IS NOT ?',
        [conta.id],
      );
      return { latest: ultima?.mudou ?? null };
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/library/global',
    quem: COM_SESSAO,
    async faz({ db, conta, consulta, agora }): ReturnType<typeof apiGlobalLibrary> {
      // A hidden exercise is still sent, with `oculto` in its data, but without its drawing. Where
      // `dados` has no `oculto`, `->>` gives null, `NULL IS 1` is false and the drawing stays. The
      // bound is inclusive: a change stamped exactly at `since` comes again rather than being
      // missed.
      const linhas = await db.all<{ dados: string; diagrama: string | null }>(
        `SELECT dados, iif(dados ->> 'oculto' IS 1, NULL, diagrama) AS diagrama FROM biblioteca
         WHERE de IS NOT ? AND mudou >= ? ORDER BY mudou`,
        [conta.id, consulta.get('since') ?? ''],
      );
      // The drawing comes along, so that the exercise opens whole on a pitch without network.
      const exercicios = linhas.map(({ dados, diagrama }) => ({ ...JSON.parse(dados), diagrama }));
      return { exercicios, serverTime: agora };
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/catalogo/alteracoes',
    quem: COM_SESSAO,
    faz: async ({ db }): ReturnType<typeof apiCatalogoAlteracoes> => ({ alteracoes: await alteracoesDoCatalogo(db) }),
  }),
  rota({
    metodo: 'POST',
    caminho: '/exercicios',
    quem: CONTA,
    entrada: {
      nome: comRecusa(texto({ min: 1, max: 200 }), 'Escreve um nome, com 200 letras no máximo.'),
      categoria: texto({ min: 1, max: 60 }),
      escalaoMin: escalao,
      escalaoMax: escalao,
      descricao: opcional(comRecusa(texto({ max: 5000 }), 'As instruções têm 5000 letras no máximo.')),
    },
    async faz(pedido): ReturnType<typeof apiProporExercicio> {
      const { db, conta, corpo } = pedido;
      // An equal proposal that is still undecided is the same one, sent again after a lost reply.
      const feita = await db.first("SELECT 1 FROM propostas WHERE de = ? AND dados = ? AND estado = 'pending'", [
        conta.id,
        JSON.stringify(corpo),
      ]);
      // `propor` stores `JSON.stringify` of this same object, and the lookup above compares that
      // text letter by letter. Adding a field to only one of the two would let repeated proposals
      // through. Once a proposal is decided, an equal one counts as new.
      if (!feita) await propor(pedido, corpo);
      return { proposal_status: 'pending' };
    },
  }),
];
