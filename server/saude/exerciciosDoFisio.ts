/*
 * Keeps a physiotherapist's own exercises, which are listed to their writer alone. A new one is
 * usable at once, since it is stored first, and is then also handed to `propor` as a proposal.
 * Sending the same exercise again gives back the row that exists and proposes nothing.
 */
import type { apiCriarExercicioFisio, apiExerciciosFisio } from '@/data/api';
import type { Amostra } from '../amostra/amostra';
import { propor } from '../exercicios/propor';
import { opcional, texto, umDe } from '../http/entrada';
import { rota } from '../http/rota';
import { so } from '../nucleo/direitos';
import type { Familia } from '../nucleo/familia';
import { inserir, inserirUmaVez } from '../nucleo/inserir';
import type { Tabelas } from '../nucleo/tabela';

/** What a physiotherapist's exercise can be for. */
export const CATEGORIA = umDe('mobilidade', 'forca', 'pliometria');

const tabelas: Tabelas = {
  exercicios_fisio: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, fisio INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE,
      nome TEXT NOT NULL, categoria TEXT NOT NULL, descricao TEXT`,
  },
};

const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/fisio/exercicios',
    quem: so('fisio'),
    // `NOCASE` in SQLite treats only the letters A to Z alike, so a name that begins with an
    // accented letter comes after the others. The id settles equal names.
    faz: async ({ db, conta }): ReturnType<typeof apiExerciciosFisio> => ({
      exercicios: await db.all(
        'SELECT id, nome, categoria FROM exercicios_fisio WHERE fisio = ? ORDER BY nome COLLATE NOCASE, id',
        [conta.id],
      ),
    }),
  }),
  rota({
    metodo: 'POST',
    caminho: '/fisio/exercicios',
    quem: so('fisio'),
    entrada: {
      nome: texto({ min: 1, max: 200 }),
      categoria: CATEGORIA,
      descricao: opcional(texto({ max: 5000 })),
    },
    async faz(pedido): ReturnType<typeof apiCriarExercicioFisio> {
      const { db, conta, corpo } = pedido;
      // Cleaned before it is stored, so that the row, the proposal and the answer agree: ' Ponte '
      // becomes 'Ponte', and a blank description null.
      const novo = { nome: corpo.nome.trim(), categoria: corpo.categoria, descricao: corpo.descricao?.trim() || null };
      const { id, nova } = await inserirUmaVez(db, 'exercicios_fisio', { fisio: conta.id, ...novo });
      // `nova` is false for a repeated request, and without this check each retry would add a
      // proposal. The table wants null for a missing description, `propor` undefined.
      if (nova) await propor(pedido, { ...novo, descricao: novo.descricao ?? undefined });
      return { exercicio: { id, nome: novo.nome, categoria: novo.categoria } };
    },
  }),
];

async function amostra(a: Amostra): Promise<void> {
  await inserir(a.db, 'exercicios_fisio', {
    fisio: a.conta('filipa').id,
    nome: 'Agachamento isométrico na parede',
    categoria: 'forca',
    descricao: 'Costas na parede, joelhos a 60 graus, peso igual nas duas pernas.',
  });
}

/** The exercises that a physiotherapist writes while prescribing. */
export const EXERCICIOS_DO_FISIO: Familia = { tabelas, rotas, amostra };
