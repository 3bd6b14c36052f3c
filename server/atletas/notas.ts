import type { apiNotasDoAtleta, NotaDoDiario } from '@/data/api';
import type { Amostra } from '../amostra/amostra';
import { lista, logico, opcional, ouNulo, texto } from '../http/entrada';
import { naoEncontrado, Recusa } from '../http/recusa';
import { type Direito, rota } from '../http/rota';
import { atletaConhecido } from '../nucleo/atletaConhecido';
import { ehTreinadorDe, SEU_TREINADOR, so } from '../nucleo/direitos';
import type { Familia } from '../nucleo/familia';
import { guardarFormulario, ID_DO_FORMULARIO } from '../nucleo/guardarFormulario';
import { haPouco, inserir } from '../nucleo/inserir';

const QUEM_A_ESCREVEU: Direito = {
  nome: 'quem escreveu a nota, enquanto for treinador do atleta',
  async pode(pedido) {
    const nota = await pedido.db.first<{ treinador: number; atleta: string }>(
      'SELECT treinador, atleta FROM notas WHERE id = ?',
      [pedido.params.id ?? ''],
    );
    if (!nota) throw naoEncontrado('Esta nota já não existe.');
    return nota.treinador === pedido.conta.id && ehTreinadorDe(pedido, nota.atleta);
  },
};

const SAIDAS = 'Bom treino de saídas a cruzamentos. Falta chamar a bola mais cedo.';
const AMOSTRA: readonly [quem: string, dias: number, texto: string, sessao: string | null, rever: 0 | 1][] = [
  ['tomas', -20, 'Cai melhor para a direita do que para a esquerda. Filmar quando voltar aos mergulhos.', null, 1],
  ['tomas', -11, SAIDAS, 'Guarda-redes seniores', 0],
  ['Mafalda Rosa', -11, SAIDAS, 'Guarda-redes seniores', 0],
  ['tomas', -3, 'Impaciente por estar condicionado. Dei-lhe o aquecimento dos mais novos.', null, 0],
  ['ines', -6, 'Cresceu muito e anda descoordenada. Menos saltos, mais pega.', null, 0],
];

async function amostra(a: Amostra): Promise<void> {
  for (const [quem, dias, escrito, session_label, rever] of AMOSTRA) {
    const deQuem = { treinador: a.conta('ana').id, atleta: a.atleta(quem) };
    await inserir(a.db, 'notas', { ...deQuem, texto: escrito, session_label, rever, created_at: a.instante(dias) });
  }
}

/** The diary that a coach keeps of each athlete. Only the writer ever reads a note. */
export const NOTAS: Familia = {
  tabelas: {
    /** A note to several athletes is one row for each. */
    notas: {
      colunas: `
        id INTEGER PRIMARY KEY AUTOINCREMENT, treinador INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE,
        atleta TEXT NOT NULL, texto TEXT NOT NULL, session_label TEXT, rever INTEGER NOT NULL DEFAULT 0,
        created_at TEXT NOT NULL`,
      indices: ['atleta'],
      atleta: ['atleta'],
    },
  },
  rotas: [
    rota({
      metodo: 'POST',
      caminho: '/notas',
      quem: so('treinador'),
      entrada: {
        texto: texto({ min: 1 }),
        atleta_ids: lista(texto({ min: 1, max: 100 })),
        session_label: ouNulo(texto({ max: 200 })),
        rever: opcional(logico),
        client_op_id: opcional(ID_DO_FORMULARIO),
      },
      async faz(pedido) {
        const { conta, corpo, agora } = pedido;
        // Two ids may have become one athlete by a merge.
        const atletas = new Set<string>();
        for (const id of corpo.atleta_ids) atletas.add(await atletaConhecido(pedido, id));
        if (!atletas.size) throw new Recusa(422, 'Escolhe pelo menos um atleta.');
        for (const atleta of atletas) {
          const nota = {
            treinador: conta.id,
            atleta,
            texto: corpo.texto.trim(),
            session_label: corpo.session_label,
            rever: Number(corpo.rever ?? false),
          };
          await guardarFormulario(pedido, corpo.client_op_id && `${corpo.client_op_id}:${atleta}`, 'notas', nota, {
            resto: { created_at: agora },
            igual: haPouco('created_at', agora),
          });
        }
      },
    }),
    rota({
      metodo: 'GET',
      caminho: '/atletas/:atletaId/notas',
      quem: SEU_TREINADOR,
      async faz({ db, conta, params }): ReturnType<typeof apiNotasDoAtleta> {
        const notas = await db.all<Omit<NotaDoDiario, 'rever'> & { rever: number }>(
          `SELECT id, texto, created_at, session_label, rever FROM notas WHERE atleta = ? AND treinador = ?
           ORDER BY rever DESC, created_at DESC, id DESC`,
          [params.atletaId, conta.id],
        );
        return { notas: notas.map((nota) => ({ ...nota, rever: !!nota.rever })) };
      },
    }),
    rota({
      metodo: 'DELETE',
      caminho: '/notas/:id',
      quem: QUEM_A_ESCREVEU,
      faz: async ({ db, params }) => void (await db.run('DELETE FROM notas WHERE id = ?', [params.id])),
    }),
  ],
  amostra,
};
