import type { apiNotasFisio } from '@/data/api';
import type { Db } from '@/data/db';
import type { Amostra } from '../amostra/amostra';
import { comRecusa, opcional, ouNulo, texto } from '../http/entrada';
import { naoEncontrado, Recusa } from '../http/recusa';
import { type Direito, rota } from '../http/rota';
import { so } from '../nucleo/direitos';
import { exigirPaciente, fez18 } from '../nucleo/educandos';
import type { Familia } from '../nucleo/familia';
import { guardarFormulario, ID_DO_FORMULARIO } from '../nucleo/guardarFormulario';
import { haPouco, inserir } from '../nucleo/inserir';
import { ficaONumero } from '../nucleo/oQueFica';
import type { Tabelas } from '../nucleo/tabela';

const tabelas: Tabelas = {
  /**
   * A physiotherapist's own notes about an athlete. `resumo` is for the guardian; nothing else of them leaves. It
   * outlives the account, with the name in `fisio_nome`.
   */
  notas_fisio: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, atleta TEXT NOT NULL,
      fisio INTEGER NOT NULL, fisio_nome TEXT, nota TEXT NOT NULL, resumo TEXT, em TEXT NOT NULL`,
    indices: ['atleta'],
    atleta: ['atleta'],
    async aoApagarConta({ db }, { id, nome }) {
      await db.run('DELETE FROM notas_fisio WHERE fisio = ? AND resumo IS NULL', [id]);
      await db.run("UPDATE notas_fisio SET nota = '', fisio_nome = ? WHERE fisio = ?", [nome, id]);
    },
    fica: ficaONumero('fisio', 'fisio_nome', 'resumo'),
  },
};

/** What physiotherapists left for an athlete's guardians, newest first; it stays when they no longer follow the athlete. */
export const resumosDe = (
  db: Db,
  atleta: string,
): Promise<{ id: number; fisio: string; resumo: string; em: string }[]> =>
  db.all(
    `SELECT n.id, coalesce(c.nome, n.fisio_nome) AS fisio, n.resumo, n.em FROM notas_fisio n LEFT JOIN contas c ON c.id = n.fisio
     WHERE n.atleta = ? AND n.resumo IS NOT NULL ORDER BY n.em DESC, n.id DESC`,
    [atleta],
  );

const QUEM_A_ESCREVEU: Direito = {
  nome: 'o fisioterapeuta que a escreveu, enquanto acompanhar o atleta',
  async pode(pedido) {
    const { db, conta, params } = pedido;
    const nota = await db.first<{ fisio: number; atleta: string }>(
      'SELECT fisio, atleta FROM notas_fisio WHERE id = ?',
      [params.id ?? ''],
    );
    if (!nota) throw naoEncontrado('Esta nota já não existe.');
    return nota.fisio === conta.id && !!(await exigirPaciente(pedido, nota.atleta));
  },
};

const ESCRITA = comRecusa(texto(), 'Esta nota é demasiado longa.');

const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/fisio/notas',
    quem: so('fisio'),
    async faz(pedido): ReturnType<typeof apiNotasFisio> {
      const { db, conta, consulta } = pedido;
      const { linha } = await exigirPaciente(pedido, consulta.get('atleta_id'));
      return {
        notas: await db.all(
          'SELECT id, em, nota, resumo FROM notas_fisio WHERE atleta = ? AND fisio = ? ORDER BY em DESC, id DESC',
          [linha.id, conta.id],
        ),
      };
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/fisio/notas',
    quem: so('fisio'),
    entrada: {
      atleta_id: texto({ min: 1, max: 100 }),
      nota: ESCRITA,
      resumo: ouNulo(ESCRITA),
      client_op_id: opcional(ID_DO_FORMULARIO),
    },
    async faz(pedido) {
      const { conta, corpo, agora } = pedido;
      const { linha, atleta } = await exigirPaciente(pedido, corpo.atleta_id);
      if (!corpo.nota.trim()) throw new Recusa(422, 'Escreve uma nota.');
      if (corpo.resumo?.trim() && fez18(atleta, agora)) {
        throw new Recusa(
          422,
          `${atleta.nome} já fez 18 anos, e os encarregados já não leem resumos. Guarda só a nota.`,
        );
      }
      const nota = {
        atleta: linha.id,
        fisio: conta.id,
        nota: corpo.nota.trim(),
        resumo: corpo.resumo?.trim() || null,
      };
      await guardarFormulario(pedido, corpo.client_op_id, 'notas_fisio', nota, {
        resto: { em: agora },
        igual: haPouco('em', agora),
      });
    },
  }),
  rota({
    metodo: 'DELETE',
    caminho: '/fisio/notas/:id',
    quem: QUEM_A_ESCREVEU,
    faz: async ({ db, params }) => void (await db.run('DELETE FROM notas_fisio WHERE id = ?', [params.id])),
  }),
];

const AMOSTRA: readonly [fisio: string, atleta: string, dias: number, nota: string, resumo: string | null][] = [
  [
    'filipa',
    'tomas',
    -12,
    'Dor na inserção do tendão rotuliano esquerdo, 4 em 10 a descer escadas. Confirmar se melhora com o isométrico.',
    'O Tomás tem uma sobrecarga no joelho esquerdo. Pode treinar, mas sem saltos durante duas semanas.',
  ],
  ['filipa', 'tomas', -5, 'Dor 2 em 10. Ainda compensa com a anca direita ao agachar.', null],
  [
    'nuno',
    'ines',
    -9,
    'Cresceu 5 cm em dez meses. Joelho esquerdo roda para dentro na receção; repetir a análise daqui a um mês.',
    'A Inês está a crescer depressa e é normal que ande mais descoordenada. Voltamos a ver daqui a um mês.',
  ],
];

async function amostra(a: Amostra): Promise<void> {
  for (const [fisio, atleta, dias, nota, resumo] of AMOSTRA) {
    const deQuem = { atleta: a.atleta(atleta), fisio: a.conta(fisio).id };
    await inserir(a.db, 'notas_fisio', { ...deQuem, nota, resumo, em: a.instante(dias) });
  }
}

export const NOTAS_DO_FISIO: Familia = { tabelas, rotas, amostra };
