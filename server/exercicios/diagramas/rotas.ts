import { desserializar } from '@/catalogue/diagrama';
import type { apiDiagramaPut, apiDiagramasLista, DiagramaGuardado, SemDiagrama } from '@/data/api';
import { ouNulo, texto } from '../../http/entrada';
import { naoEncontrado, Recusa } from '../../http/recusa';
import { type Autor, CONTA, rota } from '../../http/rota';
import { exigirAutorizacao } from '../../nucleo/acessos';
import { lerLinha } from '../../nucleo/linhas';
import { partilharPrimeiroDesenho } from '../decidirProposta';
import { desenhoPartilhado } from './desenhoDoAutor';

/** The length of a drawing of some ten thousand elements. */
const MAXIMO_DE_LETRAS = 1_000_000;

const copiaDe = ({ db, conta }: Autor, exercicio: string) =>
  db.first<DiagramaGuardado>('SELECT diagrama, updated_at FROM diagramas WHERE conta = ? AND exercicio_id = ?', [
    conta.id,
    exercicio,
  ]);

/** Always later than the stamp before, also within one millisecond or after the clock was set back. */
const novoCarimbo = (agora: string, anterior?: string) =>
  anterior && anterior >= agora ? new Date(Date.parse(anterior) + 1).toISOString() : agora;

export const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/diagramas',
    quem: CONTA,
    faz: async ({ db, conta }): Promise<{ diagramas: Awaited<ReturnType<typeof apiDiagramasLista>> }> => ({
      diagramas: await db.all('SELECT exercicio_id FROM diagramas WHERE conta = ? ORDER BY exercicio_id', [conta.id]),
    }),
  }),
  rota({
    metodo: 'GET',
    caminho: '/diagramas/:exercicio',
    quem: CONTA,
    async faz(pedido): Promise<DiagramaGuardado | SemDiagrama> {
      const copia = await copiaDe(pedido, pedido.params.exercicio);
      if (copia) return copia;
      // A browser writes each 404 into its console, and most exercises have no drawing of one's own.
      if (pedido.consulta.get('se_houver') === '1') {
        const { db, conta, params } = pedido;
        return { diagrama: null, do_autor: await desenhoPartilhado(db, conta.id, params.exercicio) };
      }
      throw naoEncontrado('Sem diagrama guardado.');
    },
  }),
  rota({
    metodo: 'PUT',
    caminho: '/diagramas/:exercicio',
    quem: CONTA,
    entrada: { diagrama: texto({ max: MAXIMO_DE_LETRAS }), updated_at_esperado: ouNulo(texto()) },
    async faz(pedido): ReturnType<typeof apiDiagramaPut> {
      const { db, conta, corpo, params, agora } = pedido;
      await exigirAutorizacao(pedido);
      // A drawing of a deleted exercise would be out of reach: on this answer the board makes the exercise anew.
      const exercicio = await lerLinha(db, 'exercicios', conta.id, params.exercicio);
      if (exercicio?.apagada) throw naoEncontrado('Este exercício já não existe.');
      const leitura = desserializar(corpo.diagrama);
      if (!leitura.ok) throw new Recusa(422, leitura.motivo);
      const atual = await copiaDe(pedido, params.exercicio);
      // A phone that sends no stamp saw no copy: it must not write over one that has come since.
      if (atual && atual.updated_at !== corpo.updated_at_esperado) {
        throw new Recusa(409, 'O diagrama foi alterado noutro sítio depois de o teres aberto.', { atual });
      }
      const updated_at = novoCarimbo(agora, atual?.updated_at);
      await db.run('INSERT OR REPLACE INTO diagramas (conta, exercicio_id, diagrama, updated_at) VALUES (?, ?, ?, ?)', [
        conta.id,
        params.exercicio,
        corpo.diagrama,
        updated_at,
      ]);
      await partilharPrimeiroDesenho(pedido, params.exercicio);
      return { updated_at };
    },
  }),
  rota({
    metodo: 'DELETE',
    caminho: '/diagramas/:exercicio',
    quem: CONTA,
    async faz({ db, conta, params }) {
      await db.run('DELETE FROM diagramas WHERE conta = ? AND exercicio_id = ?', [conta.id, params.exercicio]);
    },
  }),
];
